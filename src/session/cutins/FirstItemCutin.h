#pragma once

#include "session/cutins/Backdrop.h"
#include "session/cutins/CutinBase.h"
#include "ui/EmbedFontText.h"

// An item that was chosen for the start of a play takes effect. Made for one showing, around the middle of the screen.
class FirstItemCutin : public CutinBase {
public:
    FirstItemCutin(int itemId, int personIndex);
    TweenPtr show() override;

    static std::string caption(int itemId);

private:
    static TweenPtr turn(Sprite& ring, double seconds, double speed);

    int _itemId;
    int _personIndex;
    Backdrop _bg;
    Sprite _rotateBase, _rotateBase2;
    FrameClip& _base = addAround("item_base", {});
    Owned<Image> _icon;
    EmbedFontText _shadow, _caption;
};
