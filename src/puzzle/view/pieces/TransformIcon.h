#pragma once

#include <functional>
#include <vector>

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

class AbstractResourceFactory;

// The pictures that flicker by while a change piece decides what it becomes.
class TransformIcon : public Sprite {
public:
    explicit TransformIcon(AbstractResourceFactory& factory);

    void run(Owner& owner, std::function<void()> onComplete);
    bool isRunning() const { return _flicker && _flicker->isPlaying(); }
    void stop();

private:
    std::vector<Image*> _images;  // in the order in which they show, which stays the same for life
    TweenPtr _flicker;
};
