/*
 * Puts a tile together from a base, an icon and a count; outside the shop also a green base, a
 * check mark and a balloon. The constructor builds the parts and then initialises the button.
 * Later the selection hook switches the green base and the check together, while
 * setBalloonVisible() runs apart from the selection.
 */
#include "ui/ItemListArticle.h"

#include <algorithm>

#include "data/Param.h"
#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"
#include "media/texts/Items.h"
#include "puzzle/model/FirstItem.h"

namespace {

constexpr double BALLOON_MARGIN = 116;  // of its middle, from the edge of the screen

constexpr std::string_view BASES = "window_game_start_item_base_";

}  // namespace

std::string ItemListArticle::iconOf(int itemId) {
    // Items may share a picture: with picture 3, item 12 uses item_icon_3; with 0 it uses
    // item_icon_12.
    const int shared = FirstItem::find(itemId).picture;
    return "item_icon_" + std::to_string(shared > 0 ? shared : itemId);
}

ItemListArticle::ItemListArticle(const ItemContext& item, bool isShop) {
    if (isShop) {
        addImage("window_common_itemlist_article_base", 0, 64.5, 0.65);
    } else {
        addImage(std::string(BASES) + (FirstItem::find(item.id).isPrize ? "silver" : "yellow"), 0, 41.5);
        _chosenBase = &addImage(std::string(BASES) + "green", 0, 41.5);
    }
    Image& icon = addImage(iconOf(item.id), 0, 33.5, isShop ? 0.47 : 0.4);
    // Half the height of the unscaled icon texture. ItemList adds this pivot to its top, so the
    // upper edge of the tile's own coordinates lands there.
    setPivotY(icon.texture()->height() / 2);
    addCount(item, isShop);
    if (!isShop) {
        swing(icon);
        _check = &addImage("window_game_start_item_check", 0, 25);
        addBalloon(StringBuilder::gameItemDescription(&item, 1, item.freeUse));
    }
    initialize();
    setTouchable(!isShop);
    setVisible(!isShop || item.totalCount > 0);
    tapSoundId = "effect_submit_0";
}

Image& ItemListArticle::addImage(std::string_view texture, double x, double y, double scale) {
    auto image = TextureManager::instance().createImage(texture, true);
    // Taken before the move below, which leaves the local pointer empty.
    Image& reference = *image;
    reference.setTouchable(true);
    reference.setScale(scale);
    DisplayObjectUtil::moveToPixel(reference, x, y);
    keep(std::move(image));
    return reference;
}

// Larger counts are written smaller, in the middle of the same place; on a start window a little lower.
void ItemListArticle::addCount(const ItemContext& item, bool isShop) {
    constexpr double WIDTH = 150, HEIGHT = 50;
    const double top = isShop ? 54 : 40;
    if (item.freeUse) {
        auto free = TextureManager::instance().createImage("window_game_start_free_text");
        free->moveTo(isShop ? -35 : -32, isShop ? 64 : 50);
        return keep(std::move(free));
    }
    // Neither a free item nor a special one gets a number, so _number stays empty for both.
    if (item.itemType == "special") return;
    const double scale = item.totalCount >= 100 ? 0.6 : item.totalCount >= 10 ? 0.8 : 1;
    const double lower = isShop || scale == 1 ? 0 : 5;
    _number = make<BitmapText>("itemFont", "x" + std::to_string(item.totalCount), WIDTH, HEIGHT);
    _number->setTouchable(false);
    _number->setScale(scale);
    // Twelve items on a start window have scale 0.8: x is -74 + 15 = -59 and y is 40 + 5 + 5 = 50.
    // The middle stays at x = 1, as at full size.
    _number->moveTo(-74 + WIDTH * (1 - scale) / 2, top + HEIGHT * (1 - scale) / 2 + lower);
    addChild(*_number);
}

void ItemListArticle::swing(Image& icon) {
    constexpr double REST = 0.404, TURN = 0.3, ANGLE = 0.2;
    const auto turn = [&icon](double angle) {
        return tween::to(icon, {tween::rotation(angle)}, TURN, easing::sineOut);
    };
    // One round takes 4 * 0.404 + 4 * 0.3 = 2.816 and ends upright, so the next one starts without
    // a jump.
    tween::repeat(0, tween::serial({tween::wait(REST), turn(ANGLE), tween::wait(REST), turn(0), tween::wait(REST),
                                    turn(-ANGLE), tween::wait(REST), turn(0)}))
        ->play();
}

void ItemListArticle::addBalloon(const std::vector<std::string>& lines) {
    _balloon = make<Sprite>();
    _balloon->moveTo(0, 2);
    _balloonBody = TextureManager::instance().createImage("window_game_start_item_balloon", true);
    // Body and tail stand on their lower edge, so the balloon grows and turns about the point
    // where it meets the tile.
    _balloonBody->setPivotY(_balloonBody->height());
    auto tail = TextureManager::instance().createImage("window_game_start_item_balloon_tail", true);
    tail->setPivotY(tail->height());
    _balloonText = make<EmbedFontMultiLineText>(lines, 200, 0.91, 18);
    _balloonText->setY(-50);
    _balloonText->setTouchable(false);
    _balloon->addChild(*_balloonBody);
    _balloon->keep(std::move(tail));
    // Added last, so the text lies over the body and the tail.
    _balloon->addChild(*_balloonText);
    addChild(*_balloon);
    setBalloonVisible(false);
}

void ItemListArticle::_implTouch() {
    // The balloon text is 200 wide while tiles stand at most 91 apart, so later neighbours would
    // cover it.
    if (parent()) parent()->addChild(*this);  // over its neighbours
}

void ItemListArticle::_implSelectEffect(bool isSelected, bool) {
    // A shop tile has neither the check nor the green base. Both are made together, so one test
    // does for both.
    if (!_check) return;
    _check->setVisible(isSelected);
    _chosenBase->setVisible(isSelected);
}

void ItemListArticle::setBalloonVisible(bool isVisible) {
    if (!_balloon) return;
    // Otherwise the delayed call of an earlier pop could show the text again after the balloon was
    // hidden.
    if (_pop) _pop->stop();
    // The tail stays over the tile.
    const double inside = std::clamp(x(), BALLOON_MARGIN, Param::CONTENT_W - BALLOON_MARGIN) - x();
    // A tile at x = 60 moves the body and text 56 to the right, to 116. This is worked out at
    // every call, because the tile gets its place after it is built.
    _balloonBody->setX(inside);
    _balloonText->setX(inside);
    _balloon->setVisible(isVisible);
    // Hidden until the balloon has its full size; the delay below equals the 0.12 of the scaling.
    _balloonText->setVisible(false);
    if (!isVisible) return;
    _balloon->setScale(0);
    _balloon->setRotation(20);
    _pop = tween::parallel({tween::to(*_balloon, {tween::scale(1)}, 0.12, easing::backOut),
                            tween::to(*_balloon, {tween::rotation(0)}, 0.16, easing::elasticOut(600, 10)),
                            tween::delay(0.12, tween::call(*this, [this] { _balloonText->setVisible(true); }))});
    _pop->play();
}
