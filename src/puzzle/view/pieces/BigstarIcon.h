#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// A star that turns slowly behind something special. It shows nothing until a motion grows it.
class BigstarIcon : public Sprite {
public:
    explicit BigstarIcon(TexturePtr star);

    void show(double maxScale = 0.7);  // one flash
    void startLoop();                  // an endless pulse
    void stopLoop();
    void dispose() override;

private:
    TweenPtr turning(double scale, double seconds);

    Image _star;
    TweenPtr _loop;
};
