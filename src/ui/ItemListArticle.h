#pragma once

#include "data/ItemContext.h"
#include "platform/drawing/Image.h"
#include "ui/BitmapText.h"
#include "ui/EmbedFontMultiLineText.h"
#include "ui/LightSpriteBalloonButton.h"

// One item in a row: its picture and how many there are. Chosen, it is green and checked, and a balloon tells what it
// does.
class ItemListArticle : public LightSpriteBalloonButton {
public:
    ItemListArticle(const ItemContext& item, bool isShop);

    static std::string iconOf(int itemId);  // the name of its picture

    void setBalloonVisible(bool isVisible);

protected:
    void _implTouch() override;
    void _implTouchableEffect(bool, bool) override {}
    void _implSelectEffect(bool isSelected, bool useTransition) override;

private:
    Image& addImage(std::string_view texture, double x, double y, double scale = 1);
    void addCount(const ItemContext& item, bool isShop);
    void addBalloon(const std::vector<std::string>& lines);
    void swing(Image& icon);

    Image *_chosenBase = nullptr, *_check = nullptr;
    Owned<Sprite> _balloon;
    Owned<Image> _balloonBody;
    Owned<EmbedFontMultiLineText> _balloonText;
    Owned<BitmapText> _number;
    TweenPtr _pop;
};
