#pragma once

#include "platform/drawing/Image.h"
#include "ui/BaseSprite.h"
#include "ui/BitmapText.h"
#include "ui/EmbedFontText.h"
#include "ui/StarLevelStar.h"

// The player's rank at the left edge of the map, and how many stars the next one still needs.
class StarLevelBanner : public BaseSprite {
public:
    StarLevelBanner();

    void updateStarLevel();

protected:
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    CommandPtr slideTo(double x);

    Owned<Image> _background;
    StarLevelStar _star;
    BitmapText _level;
    EmbedFontText _missing;
};
