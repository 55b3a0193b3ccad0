#pragma once

#include "media/ImageLoader.h"
#include "platform/drawing/Sprite.h"

// Shows how far the player has got, with his picture when he has linked a network. It stands on its tip.
class MapPlayerIcon : public Sprite {
public:
    MapPlayerIcon();

private:
    void showPicture();
    void removePicture() { _picture.reset(); }

    Owned<Image> _frame;
    Owned<ImageLoader> _picture;
};
