/*
 * Builds the top bar and connects the hearts, their clock and three buttons. The gauge gets the
 * icons and the clock from build() and reports by events when the clock is to be seen and when the
 * number of lives has grown. build() has to come before enter() and leave(), because both use the
 * gauge.
 */
#include "map/Header.h"

#include "api/ApiUtil.h"
#include "data/CoreConfig.h"
#include "data/Param.h"
#include "data/SelfStatus.h"
#include "media/TextureManager.h"
#include "platform/services/PlatformScreens.h"
#include "ui/WindowManager.h"

namespace {

constexpr double BUTTON_Y = 49.5;
// The board stands in the bar, but the clock is placed within the board and moves and disappears
// with it.
constexpr Point TIME_BOARD{320 - 86, 97 - 15}, CLOCK{64, 0};

// So many hearts stand closer together.
struct Row {
    double first = 217, step = 64, y = 52;
};
// Five hearts at a step of 64 would end at 217 + 4 * 64 = 473, and eight at a step of 38 at 217 +
// 7 * 38 = 483, so both rows fill about the same room.
constexpr Row NORMAL, RAISED{217, 38, 50};

}  // namespace

Header::Header(WindowManager& windows) : NavigationBar(-Param::HEADER_HEIGHT), _windows(windows), _clock("dateFont") {}

void Header::build() {
    addPicture("navigation_header_base", Param::CONTENT_W / 2.0, Param::HEADER_HEIGHT / 2.0);
    addPicture("navigation_life_base", 320, 48);
    _timeBoard.keep(TextureManager::instance().createImage("navigation_time_base"));
    _timeBoard.addChild(_clock);
    _timeBoard.setTouchable(false);
    _timeBoard.moveTo(TIME_BOARD.x, TIME_BOARD.y);
    _clock.moveTo(CLOCK.x, CLOCK.y);
    addChild(_timeBoard);
    // Hidden until the gauge sends OPEN.
    hideClock();

    _gauge = make<LifeGaugeManager>(makeHearts(), _clock);
    _gauge->addEventListener(LifeGaugeManager::OPEN, *this, &Header::showClock);
    _gauge->addEventListener(LifeGaugeManager::CLOSE, *this, &Header::hideClock);
    _gauge->addEventListener(LifeEvent::UPDATE_MAX, *this, &Header::showMoreHearts);

    addButton(_lifeButton, "navigation_life_button", 152, &Header::_lifeButtonTapHandler);
    addButton(_qarvelCommunityButton, "qarvel_community_basic", 590.5, &Header::_qarvelCommunityButtonTapHandler);
    addButton(_settingButton, "navigation_setting_button", 49.5, &Header::_settingButtonTapHandler);
}

// Makes a whole new row for the current maximum instead of adding to the old one, because the step
// may differ too. The returned list owns the hearts and goes to the gauge; the header only has
// them as children.
LifeGaugeManager::Icons Header::makeHearts() {
    const int count = SelfStatus::getInstance().MAX_LIFE();
    // Only exactly this maximum gets the closer row.
    const Row& row = count == CoreConfig::INTERNAL_MAX_LIFE ? RAISED : NORMAL;
    LifeGaugeManager::Icons hearts;
    for (int i = 0; i < count; ++i) {
        LifeIcon& heart =
            *hearts.emplace_back(make<LifeIcon>("navigation_life_status_off", "navigation_life_status_on"));
        heart.moveTo(row.first + i * row.step, row.y);
        addChild(heart);
    }
    return hearts;
}

void Header::addButton(ImageBalloonButton& button, std::string_view textureName, double x, void (Header::*onTap)()) {
    button.simpleSetup(textureName, x, BUTTON_Y, this, true, "effect_submit_0");
    button.addEventListener(ButtonEvent::TAP, *this, onTap);
}

void Header::enter() {
    // Asked at each entering, since the tutorial may have been completed in the meantime.
    _qarvelCommunityButton.setVisible(ApiUtil::isTutorialCompleted());
    _gauge->show();
    // A card for more lives may have come while nobody saw the hearts.
    if (_gauge->size() != SelfStatus::getInstance().MAX_LIFE()) showMoreHearts();
}

void Header::leave() {
    _gauge->hide();
}

// Who has run out of lives and likes the game is asked for a review first.
void Header::_lifeButtonTapHandler() {
    // A second tap must not put another life window over the one that is open, nor cut in on the
    // review.
    if (_windows._currentWindowId == WindowId::REVIEW || _windows._currentWindowId == WindowId::LIFE) return;
    const bool isReviewDue = SelfStatus::getInstance().getEnabledReviewWindow();
    // Null stands for no step, so without a review the life window is next. Otherwise it waits
    // until the review command has come to its end.
    CommandUtil::serial(true, *this, isReviewDue ? ApiUtil::checkAndOpenReviewWindow(_windows, false, false) : nullptr,
                        [this] { _windows.showLifeWindow(); });
}

// Where the platform has no screen of its own, a page of the game's tells what friends are good for.
void Header::_qarvelCommunityButtonTapHandler() {
    PlatformScreens::instance().open(PlatformScreen::COMMUNITY);
    _windows.showCommunityWindow();
}

void Header::_settingButtonTapHandler() {
    _windows.showSettingWindow();
}
