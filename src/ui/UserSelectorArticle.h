#pragma once

#include "data/IPersonContext.h"
#include "media/ImageLoader.h"
#include "ui/EmbedFontText.h"
#include "ui/LightSpriteBalloonButton.h"

// A friend in a `UserSelector`: picture, name and a check box. A tap anywhere on it chooses him or not.
class UserSelectorArticle : public LightSpriteBalloonButton {
public:
    UserSelectorArticle(const IPersonContext& person, Point place);

    // From where it comes and whereto it goes: from above, or from one side when pages are turned.
    enum class Side { ABOVE, LEFT, RIGHT };
    void enter(bool isFromAbove, double delay, bool useTransition);
    void leave(Side side, bool useTransition);

protected:
    void _implDispose() override;
    void _implTap() override { toggleSelected(); }
    void _implSelectEffect(bool isSelected, bool useTransition = true) override;
    void _implTouchableEffect(bool, bool) override {}

private:
    void play(TweenPtr motion);

    Owned<Image> _base, _checkbox;
    Owned<ImageLoader> _userIcon;
    EmbedFontText _userName;
    const Point _place;
    TweenPtr _motion;
};
