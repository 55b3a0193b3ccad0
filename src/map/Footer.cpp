/*
 * Builds the menu from a table whose entries share the width equally, and keeps its numbers and
 * signs up to date. build() makes a button per entry and remembers each badge or sign together
 * with the function that tells its state. The update methods just walk through these lists, so a
 * new entry needs no more than a line in the table. enter() opens the menu and refreshes both
 * lists, and leave() closes it.
 */
#include "map/Footer.h"

#include <algorithm>
#include <array>

#include "api/ApiUtil.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/StatusAPI.h"
#include "data/Param.h"
#include "net/QarvelConnecter.h"
#include "ui/WindowManager.h"
#include "windows/SkinApiUtil.h"

namespace {

// LONG_BADGE is the least distance of a badge from the right edge of the screen, so that a long
// number isn't cut off there.
constexpr double BUTTON_BOTTOM = 44.5, LONG_BADGE = 56;
constexpr Point BADGE{36, 59.5}, ATTENTION{24, 60.5};  // from the right edge of their entry and from the bottom

constexpr std::string_view INBOX = "navigation_message_button";

// Without count or hasNews an entry gets no badge or no sign. The function pointers are asked
// again at every update, so they must read stored state and not capture any.
struct Entry {
    std::string_view picture;
    void (*open)(WindowManager&);
    int (*count)() = nullptr;     // a number beside it
    bool (*hasNews)() = nullptr;  // a "!" beside it
};

// From the left, sharing the width.
constexpr std::array ENTRIES{
    Entry{"navigation_shop_button", [](WindowManager& windows) { windows.showShopWindow(); }},
    Entry{INBOX, [](WindowManager& windows) { windows.showMessageWindow(); },
          [] { return StatusAPI::getInstance().getUnReadMessageCount(); }},
    Entry{"navigation_map_button", &ApiUtil::openMapWindow, nullptr,
          [] { return ExtraStageInfoAPI::getInstance().checkHasAnnounce(); }},
    Entry{"navigation_status_button", [](WindowManager& windows) { windows.showStatusWindow(); }},
    Entry{"navigation_skin_button",
          [](WindowManager& windows) {
              // While the skin window is already open, another tap must not ask for the list
              // again.
              if (windows._currentWindowId != WindowId::SKIN) SkinApiUtil::getSkinList(windows);
          }},
};

}  // namespace

Footer::Footer(WindowManager& windows) : NavigationBar(Param::FOOTER_HEIGHT), _windows(windows) {}

void Footer::build() {
    const double bottom = Param::CONTENT_H, width = Param::CONTENT_W / static_cast<double>(ENTRIES.size());
    addPicture("navigation_footer_base", Param::CONTENT_W / 2.0, bottom - Param::FOOTER_HEIGHT / 2.0);
    // Since it is raised first, this is the right edge of the current entry. With a width of 640,
    // five entries get 128 each, and the second has its right edge at 256 and its middle at 192.
    for (double right = 0; const auto& entry : ENTRIES) {
        right += width;
        ImageSimpleButton& button = *_buttons.emplace_back(&create<ImageSimpleButton>());
        setChildIndex(button, 1);  // below the badges, since a long one reaches over the next entry
        button.simpleSetup(entry.picture, right - width / 2, bottom - BUTTON_BOTTOM, nullptr, false, "effect_submit_0");
        // Fits the picture to the width of its entry, whatever size the texture has.
        button.setScale(width / button.textureWidth());
        button.addEventListener(ButtonEvent::TAP, *this, [this, open = entry.open](const Event&) { open(_windows); });
        if (entry.count) {
            Badge& badge = *_badges.emplace_back(&create<Badge>(), entry.count).first;
            badge.visibleSwitch = true;
            // With a width of 640, a badge of the second entry stands at 256 - 36 = 220, while one
            // of the last would be held back from 604 to 584.
            badge.moveTo(std::min(right - BADGE.x, Param::CONTENT_W - LONG_BADGE), bottom - BADGE.y);
            if (entry.picture == INBOX) followPushes(badge);
        }
        if (entry.hasNews) {
            Image& sign = addPicture("window_common_attention_base", right - ATTENTION.x, bottom - ATTENTION.y);
            _attentions.emplace_back(&sign, entry.hasNews);
        }
    }
    Image& label = addPicture("navigation_menu_label", Param::CONTENT_W / 2.0, 0);
    // The height is known only once the picture exists, hence the 0 above. Now its upper edge
    // meets that of the footer.
    label.setY(bottom - Param::FOOTER_HEIGHT + label.height() / 2);
}

// A phone is told of new messages while the map is open.
void Footer::followPushes(Badge& badge) {
    // The listener keeps a reference to the badge, which therefore has to live as long as the
    // footer listens. The event must carry exactly an int, since any_cast throws on any other
    // type.
    QarvelConnecter::initialize().addEventListener(
        QarvelConnecter::MESSAGES_WAITING, *this,
        [&badge](const Event& event) { badge.updateCount(std::any_cast<int>(event.data)); });
}

void Footer::enter() {
    setOpen(ApiUtil::isTutorialCompleted());
    updateMapAttentionIcon();
    updateMessageCount();
}

// Before the tutorial is completed, the buttons don't react and the badges stay hidden. The "!"
// signs aren't touched here and follow updateMapAttentionIcon() alone.
void Footer::setOpen(bool isOpen) {
    for (ImageSimpleButton* const button : _buttons) button->setTouchable(isOpen);
    for (const auto& [badge, count] : _badges) isOpen ? badge->show() : badge->hide();
}

void Footer::updateMessageCount() {
    for (const auto& [badge, count] : _badges) badge->updateCount(count());
}

void Footer::updateMapAttentionIcon() {
    for (const auto& [sign, hasNews] : _attentions) sign->setVisible(hasNews());
}
