/*
 * Turns elapsed seconds into a position counted in frames, kept in _time, and shows the picture
 * that this position falls on. Playing and pausing only switch whether time counts, while a jump
 * to a frame puts the position at that frame's start.
 */
#include "platform/drawing/FrameClip.h"

#include <algorithm>
#include <cmath>

#include "platform/data/Numbers.h"

FrameClip::FrameClip(std::vector<TexturePtr> textures, double framesPerSecond)
    : Image(textures.empty() ? nullptr : textures.front()), _textures(std::move(textures)),
      _framesPerSecond(framesPerSecond) {}

void FrameClip::advanceTime(double seconds) {
    if (!_playing || _textures.empty() || _framesPerSecond <= 0) return;
    constexpr double ROUNDING = 1e-6;  // sums of 1/60 s fall a little short of a frame's end
    _time += seconds * _framesPerSecond;
    if (_time >= numFrames()) _time = std::fmod(_time, numFrames());
    // With 3 frames, a position of 2.9999999 is lifted past 3, and the remainder makes that frame
    // 0.
    _currentFrame = toInt(_time + ROUNDING) % numFrames();
    const TexturePtr& picture = _textures[static_cast<std::size_t>(_currentFrame)];
    if (texture() != picture) setTexture(picture);
}

void FrameClip::play() {
    _playing = true;
}

void FrameClip::pause() {
    _playing = false;
}

void FrameClip::stop() {
    _playing = false;
    setCurrentFrame(0);
}

void FrameClip::setCurrentFrame(int frame) {
    if (_textures.empty()) return;
    _currentFrame = std::clamp(frame, 0, numFrames() - 1);
    _time = _currentFrame;
    setTexture(_textures[static_cast<std::size_t>(_currentFrame)]);
}

void FrameClip::setTextures(std::vector<TexturePtr> textures) {
    _textures = std::move(textures);
    // An empty list leaves the picture shown before in place, since setCurrentFrame then returns
    // at once.
    setCurrentFrame(std::min(_currentFrame, std::max(0, numFrames() - 1)));
}
