/*
 * Builds three windows about items: one sells an item, one presents the items after the lessons,
 * and one advertises a set for beginners. Each lays out its pictures, texts and main button in
 * _onInit. In the purchase window the button hands the window over to the granting of the item,
 * while in the other two it leads on at once. The methods of WindowManager at the end push the
 * windows together with the caller's callback.
 */
#include <algorithm>

#include "api/CallItemGrantAPI.h"
#include "api/ItemAPI.h"
#include "data/TextureName.h"
#include "media/StringBuilder.h"
#include "media/TextureManager.h"
#include "platform/data/Settings.h"
#include "social/QarvelAdController.h"
#include "ui/SpecifiedCommercialTransactionsButton.h"
#include "ui/WindowManager.h"

namespace {

constexpr double TEXT_WIDTH = 600, LINE_HEIGHT = 1.2;

// The id is part of the picture's name: 10001 gives item_icon_10001.
std::string iconOf(int itemId) {
    return "item_icon_" + std::to_string(itemId);
}

// Offers an item that the player lacks. It is submitted once he has got it.
class PurchaseItemWindow : public BaseWindow {
public:
    PurchaseItemWindow(WindowManager& manager, int itemId)
        : BaseWindow(manager, WindowId::ITEM_PURCHASE, WindowType::MODAL), _itemId(itemId) {}

protected:
    void _onInit() override {
        // Read once, so that the description and the button speak of the same state of the item.
        const ItemContext item = ItemAPI::getInstance().getItem(_itemId);
        addStaticImage("window_purchaseitem_label_title", localCenterX(), titleY());
        addStaticImage(iconOf(_itemId), localCenterX(), 195);
        addMulthLineDeviceTextField(StringBuilder::gameItemDescription(&item), localCenterX(), 330, TEXT_WIDTH,
                                    LINE_HEIGHT, 25);
        addBitmapTextBalloonButton(WindowButtonType::LARGE, StringBuilder::itemPurchaseButton(item), localCenterX(),
                                   455, [this] { buy(); });
        // Made by hand instead of through one of the calls for balloon buttons, so its taps are
        // switched on here.
        addEntity(make<SpecifiedCommercialTransactionsButton>(), localCenterX(), 560).setTouchable(true);
    }

private:
    // The tap itself submits nothing. The window is passed along with the item id, and closing it
    // is left to the grant.
    void buy() { CallItemGrantAPI::closeWhenGranted(*this, {.itemId = _itemId}); }

    int _itemId;
};

// After the lessons: from now on there are items.
class ReleaseItemWindow : public BaseWindow {
public:
    explicit ReleaseItemWindow(WindowManager& manager)
        : BaseWindow(manager, WindowId::ITEM_RELEASE, WindowType::MODAL) {}

protected:
    void _onInit() override {
        // x counts from the centre of the window, y is the place in the window itself. Both rows
        // have a step of 70, four icons from -105 to 105 and three from -70 to 70, so one row is
        // shifted by half a step against the other.
        struct Icon {
            int itemId;
            double x, y;
        };
        // The upper row lies on top, so that its ribbons are seen whole.
        static constexpr Icon ICONS[] = {{10001, -105, 396}, {10002, -35, 396}, {10003, 35, 396}, {10004, 105, 396},
                                         {20001, -70, 316},  {20002, 0, 316},   {10005, 70, 316}};
        constexpr double ICON_SCALE = 0.62;

        loadAtlas(TextureName::WINDOW_TRY_ITEM);
        addStaticImage("window_purchaseitem_label_title", localCenterX(), titleY());
        addStaticImage("window_tutorial_text01", localCenterX(), 134);
        addStaticImage("window_release_chest_open", localCenterX(), 288);
        for (const Icon& icon : ICONS) {
            addStaticImage(iconOf(icon.itemId), localCenterX() + icon.x, icon.y).setScale(ICON_SCALE);
        }
        // Added after the icons, so that the front of the chest covers what reaches down to it and
        // the items seem to rise out of the chest. The open chest was added before them for the
        // same reason.
        addStaticImage("window_release_chest_front", localCenterX(), 452);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(),
                              buttonBottomY() - 7, [this] { leadOn(); });
        // Sent when the window is built and not on the tap, so it counts the showing, whether or
        // not the player goes on.
        QarvelAdController::initialize().sendCustomEvent(Settings::instance().text("platform.itemReleaseEvent"));
    }
};

// Once for each player: a set of items for beginners. It is submitted by going to the shop.
class LimitedItemWindow : public BaseWindow {
public:
    explicit LimitedItemWindow(WindowManager& manager)
        : BaseWindow(manager, WindowId::LIMITED_ITEM, WindowType::MODAL) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::MEDIUM);
        loadAtlas(TextureName::WINDOW_LIMITED_ITEM);
        // The names of the pictures in this window include the ending .png, unlike those in the
        // two windows above, and are used as they stand.
        addStaticImage("window_limited_item_title.png", localCenterX(), titleY());
        addStaticImage("window_limited_item_image.png", localCenterX(), 245);
        addStaticImage("window_limited_item_percentage.png", localCenterX() + 205, 165);
        addStaticImage("window_limited_item_attention.png", localCenterX() - 205, 155);
        addMulthLineDeviceTextField(StringBuilder::limitedItemDescription(), localCenterX(), localCenterY() + 90,
                                    TEXT_WIDTH, LINE_HEIGHT, 26);
        // No shop is opened here. The tap is only reported, and going there is left to whoever
        // receives the result.
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_limited_item_button.png", localCenterX(),
                              buttonBottomY() - 20, [this] { leadOn(); });
    }
};

}  // namespace

// Neither this method nor the two below ask whether such a window is already open, so a caller
// that may come twice has to see to it himself.
void WindowManager::showPurchaseItemWindow(int itemId, OnResult onResult) {
    push<PurchaseItemWindow>(std::move(onResult), itemId);
}

void WindowManager::showReleaseItemWindow(OnResult onResult) {
    push<ReleaseItemWindow>(std::move(onResult));
}

void WindowManager::showLimitedItemWindow(OnResult onResult) {
    push<LimitedItemWindow>(std::move(onResult));
}
