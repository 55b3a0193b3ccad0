/*
 * Builds the rows of the shop's list: headings, offers, the offerwall button and what stands below
 * them. Every row gets its top from the caller, lays out its parts downwards from its own upper
 * edge and calls initialize once they are in place. An offer also runs an endless movement of its
 * icon, which has to stop before the row is disposed of.
 */
#include "windows/ShopWindowArticles.h"

#include <cmath>

#include "media/StringBuilder.h"
#include "media/TextureManager.h"
#include "social/QarvelAdController.h"
#include "ui/EmbedFontText.h"
#include "ui/WindowType.h"

namespace {

constexpr std::string_view SUBMIT_SOUND = "effect_submit_0", BUTTON_FONT = "buttonFont", FRAME_A = "A";
constexpr double ICON_SIZE = 134, ICON_X = -215;
constexpr double TEXT_LEFT = -130, TEXT_WIDTH = 400, TEXT_SIZE = 19, TEXT_GAP = 10, PICTURE_GAP = 16, LINE_GAP = 11;

// Hung by the middle of its upper edge.
Owned<Image> picture(std::string_view name, double x = 0, double top = 0) {
    Owned<Image> image = TextureManager::instance().createImage(name, true);
    // moveTo sets the middle of the image, so half the height is added: 40 high with top 100 goes
    // to 120.
    image->moveTo(x, top + image->height() / 2);
    return image;
}

TweenPtr rockForever(Image& icon) {
    const auto turn = [&icon](double angle) {
        return tween::delay(0.404, tween::to(icon, {tween::rotation(angle)}, 0.3, easing::sineOut));
    };
    // The four turns end upright where they began, so the rounds join without a jump. Each waits
    // 0.404 and moves for 0.3, which makes 2.816 a round. The icon is held by reference and must
    // outlive the tween.
    return tween::repeat(0, tween::serial({turn(0.2), turn(0), turn(-0.2), turn(0)}));
}

}  // namespace

ShopWindowLabel::ShopWindowLabel(double top, std::string_view itemType) : ScrollListArticle(top) {
    // The type is part of the picture's name, so a new type of item needs a heading picture named
    // after it.
    keep(picture("window_shop_root_label_category_" + std::string(itemType)));
    initialize();
}

ShopWindowArticle::ShopWindowArticle(double top, const ItemContext& item, std::function<void(const ItemContext&)> onBuy)
    : ScrollListArticle(top), _item(item),
      _buyButton(WindowButtonType::LONG, BUTTON_FONT, StringBuilder::itemPurchaseButton(item)) {
    const std::string id = std::to_string(item.id);
    _icon = TextureManager::instance().createImage("item_icon_" + id, true);
    _icon->setWidth(ICON_SIZE);
    _icon->setHeight(ICON_SIZE);
    _icon->moveTo(ICON_X, ICON_SIZE / 2);
    addChild(*_icon);

    double bottom;
    // An item without a text has its description as a picture named by its id. Either way bottom
    // becomes the height at which the button may begin.
    if (item.description.empty()) {
        Owned<Image> description =
            picture("window_shop_root_article_label_description_" + id, TEXT_LEFT + TEXT_WIDTH / 2);
        bottom = description->height() + PICTURE_GAP;
        keep(std::move(description));
    } else {
        auto description = make<EmbedFontText>(item.description, TEXT_WIDTH, 0, false, TEXT_SIZE);
        description->setHAlign(HAlign::LEFT);
        description->setX(TEXT_LEFT);
        // Rounded up to whole pixels: a text 45.2 high gives 46 + 10 = 56.
        bottom = std::ceil(description->height()) + TEXT_GAP;
        keep(std::move(description));
    }
    // The middle of the text column, -130 + 400 / 2 = 70.
    _buyButton.moveTo(TEXT_LEFT + TEXT_WIDTH / 2, bottom + _buyButton.height() / 2);
    _buyButton.tapSoundId = SUBMIT_SOUND;
    _buyButton.setVisible(item.canBuy);
    _buyButton.setTouchable(true);
    // Hands out a reference to this row's own copy of the item, which is valid only as long as the
    // row.
    _buyButton.addEventListener(ButtonEvent::TAP, *this,
                                [this, onBuy = std::move(onBuy)](const Event&) { onBuy(_item); });
    // A row is at least as high as its icon. Text and button down to 106 still give 134, and the
    // line is hung at 145.
    bottom = std::max(ICON_SIZE, bottom + _buyButton.height());
    addChild(_buyButton);

    _line = picture("window_shop_root_list_line", 0, bottom + LINE_GAP);
    addChild(*_line);
    setTouchable(true);
    initialize();
    _rocking = rockForever(*_icon);
    _rocking->play();
}

void ShopWindowArticle::visibleBuyButton(const ItemContext& held) {
    if (held.id == _item.id) _buyButton.setVisible(held.canBuy);
}

void ShopWindowArticle::_implDispose() {
    // The tween turns _icon, so it is stopped before the base class disposes of the row.
    _rocking->stop();
    ScrollListArticle::_implDispose();
}

ShopWindowOfferwall::ShopWindowOfferwall(double top) : ScrollListArticle(top) {
    _button.simpleSetup("window_shop_root_button_offerwall", 0, 0, this, true, SUBMIT_SOUND);
    // Half its height down, the button's upper edge meets the top of the row.
    _button.setY(_button.height() / 2);
    _button.addEventListener(ButtonEvent::TAP, *this,
                             [](const Event&) { QarvelAdController::initialize().loadOfferwall(FRAME_A); });
    setTouchable(true);
    initialize();
}

ShopWindowNote::ShopWindowNote(double top) : ScrollListArticle(top) {
    keep(picture("window_shop_root_article_label_description"));
    initialize();
}

ShopWindowNotice::ShopWindowNotice(double top) : ScrollListArticle(top) {
    _button.setY(_button.height() / 2);
    _button.setTouchable(true);
    addChild(_button);
    setTouchable(true);
    initialize();
}
