#pragma once

#include <vector>

#include "platform/drawing/Image.h"

// An image with several pictures, at least one. It has no clock: `advanceTime` moves it at its frame rate, and after
// the last picture comes the first. It plays from the start.
class FrameClip : public Image {
public:
    explicit FrameClip(std::vector<TexturePtr> textures, double framesPerSecond = 12);

    virtual void advanceTime(double seconds);
    void play();
    void pause();  // holds the frame
    void stop();   // goes to frame 0
    bool isPlaying() const { return _playing; }

    int currentFrame() const { return _currentFrame; }
    void setCurrentFrame(int frame);  // to its start
    int numFrames() const { return static_cast<int>(_textures.size()); }
    double fps() const { return _framesPerSecond; }
    void setTextures(std::vector<TexturePtr> textures);
    const std::vector<TexturePtr>& textures() const { return _textures; }

private:
    std::vector<TexturePtr> _textures;
    double _framesPerSecond;
    double _time = 0;
    int _currentFrame = 0;
    bool _playing = true;
};
