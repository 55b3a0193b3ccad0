#include "map/Footer.h"

#include "api/ApiUtil.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/StatusAPI.h"
#include "data/Param.h"
#include "ui/WindowManager.h"
#include "windows/SkinApiUtil.h"

namespace {

constexpr double BUTTON_WIDTH = 128, BUTTON_BOTTOM = 44.5, BADGE_BOTTOM = 59.5, BADGE_X = 220;
constexpr Point ATTENTION{360, 60.5};  // from the bottom

struct Entry {
    std::string_view textureName;
    void (*open)(WindowManager&);
};
constexpr std::array ENTRIES{
    Entry{"navigation_shop_button", [](WindowManager& windows) { windows.showShopWindow(); }},
    Entry{"navigation_message_button", [](WindowManager& windows) { windows.showMessageWindow(); }},
    Entry{"navigation_map_button", &ApiUtil::openMapWindow},
    Entry{"navigation_status_button", [](WindowManager& windows) { windows.showStatusWindow(); }},
    Entry{"navigation_skin_button",
          [](WindowManager& windows) {
              if (windows._currentWindowId != WindowId::SKIN) SkinApiUtil::getSkinList(windows);
          }},
};

}  // namespace

Footer::Footer(WindowManager& windows) : NavigationBar(Param::FOOTER_HEIGHT), _windows(windows) {}

void Footer::build() {
    const double bottom = Param::CONTENT_H;
    addPicture("navigation_footer_base", Param::CONTENT_W / 2.0, bottom - Param::FOOTER_HEIGHT / 2.0);
    for (std::size_t i = 0; i < ENTRIES.size(); ++i) {
        const double x = Param::CONTENT_W / 2.0 + (static_cast<double>(i) - 2) * BUTTON_WIDTH;
        _buttons[i].simpleSetup(ENTRIES[i].textureName, x, bottom - BUTTON_BOTTOM, this, false, "effect_submit_0");
        _buttons[i].addEventListener(ButtonEvent::TAP, *this, [this, i](const Event&) { ENTRIES[i].open(_windows); });
    }
    _attention = &addPicture("window_common_attention_base", ATTENTION.x, bottom - ATTENTION.y);
    _attention->setVisible(false);
    Image& label = addPicture("navigation_menu_label", Param::CONTENT_W / 2.0, 0);
    label.setY(bottom - Param::FOOTER_HEIGHT + label.height() / 2);

    _messageBadge = make<Badge>();
    _messageBadge->visibleSwitch = true;
    _messageBadge->moveTo(BADGE_X, bottom - BADGE_BOTTOM);
    _messageBadge->updateCount(0);
    addChild(*_messageBadge);
}

void Footer::enter() {
    const bool isOpen = ApiUtil::isTutorialCompleted();
    setButtonsTouchable(isOpen);
    if (isOpen) _messageBadge->show();
    updateMapAttentionIcon();
    updateMessageCount();
}

void Footer::leave() {
    setButtonsTouchable(false);
    _messageBadge->hide();
}

void Footer::updateMessageCount() {
    if (_messageBadge) _messageBadge->updateCount(StatusAPI::getInstance().getUnReadMessageCount());
}

void Footer::updateMapAttentionIcon() {
    if (_attention) _attention->setVisible(ExtraStageInfoAPI::getInstance().checkHasAnnounce());
}

void Footer::setButtonsTouchable(bool touchable) {
    for (ImageSimpleButton& button : _buttons) button.setTouchable(touchable);
}
