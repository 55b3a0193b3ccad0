/*
 * Prepares a play of the weekly stage and starts it. The window holds the week from its
 * construction on and draws banner, prize, goals and items from it in _onInit. The items accept
 * taps only once the parts are shown. Pressing play first checks that the week still runs and that
 * a life is there if one is needed, and then passes week and chosen items to the game scene.
 */
#include <optional>

#include "api/LifeAPI.h"
#include "api/WeeklyStageAPI.h"
#include "data/TextureName.h"
#include "media/TextureManager.h"
#include "media/texts/Names.h"
#include "ui/BaseWindow.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyApiUtil.h"
#include "windows/GameStartWindowUtil.h"
#include "windows/StartItems.h"

namespace {

constexpr double ITEMS_LOWER = 90;  // than in the start window of the map, as are the goals

// What the week asks for and gives, and what the player takes along. It starts the play itself.
class WeeklyGameStartWindow : public BaseWindow {
public:
    // The week is fetched once and used everywhere without a check, so a stage context must be
    // held before this window opens.
    explicit WeeklyGameStartWindow(WindowManager& manager)
        : BaseWindow(manager, WindowId::WEEKRY_GAME_START, WindowType::MODAL),
          _week(WeeklyStageAPI::getStageContext()) {}

protected:
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_WEEKLY);
        constexpr double BANNER_Y = 183;
        setWindowSize(WindowSize::LARGE);
        const bool isMoney = StringBuilder::isMoneyWeek(_week->thisWeekStageMode);
        addStaticImage("window_weekly_title", localCenterX(), titleY());
        addStaticImage(std::string("window_weekly_stage_banner_") + (isMoney ? "money" : "time"), localCenterX(),
                       BANNER_Y);
        // A week without a gift name shows neither the picture of the prize nor the line about it.
        if (!_week->thisWeekGiftName.empty()) {
            addStaticImageWithResize(ItemListArticle::iconOf(_week->thisWeekGiftID), localCenterX() + 215, BANNER_Y, 90,
                                     90);
            addDeviceTextField("今週の賞品は「" + _week->thisWeekGiftName + "」！", localCenterX(), BANNER_Y + 82, 0, 0,
                               20);
        }
        addStaticImage("window_game_start_condition_base", localCenterX(), 310 + ITEMS_LOWER);
        GameStartWindowUtil::getConditionItemList(*this, *_week->levelVo, false, 0, _week->thisWeekStageMode);
        // Created here rather than in the constructor, hence the optional; _showedParts and onPlay
        // rely on it being filled.
        _items.emplace(*this, StartItems::Cheer{.level = 2}, std::vector<int>(), ITEMS_LOWER);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_game_start_button_label_play", localCenterX(),
                              buttonBottomY() - 25, [this] { onPlay(); });
        addLifeNote();
    }

    void _showedParts() override { _items->acceptTaps(); }

private:
    // Either kind of free play is enough. The note, the check for lives and `takesLife` all ask
    // here, so that they cannot disagree.
    bool isFree() const { return _week->firstFreePlay || _week->dailyFreePlay; }

    void addLifeNote() {
        if (!isFree()) {
            // The cast drops the text field that the call returns, so that it can stand in a
            // return from a void method.
            return void(addDeviceTextField("※プレイするとライフを1つ消費します。", localCenterX(), buttonBottomY() + 40,
                                           0, 0, 22));
        }
        const double y = buttonBottomY() - 92;
        addStaticImage("window_weekly_button_balloon_large", localCenterX(), y);
        // If both kinds of free play hold, the first free play is the one named.
        addDeviceTextField(_week->firstFreePlay ? "初回ライフ消費なし" : "1日1回ライフ消費なし", localCenterX(), y - 4,
                           220, 42, 20);
    }

    void onPlay() {
        // This comes before the check for lives, so nobody is offered lives for a week that is
        // over. A remaining time of exactly 0 still lets the play start.
        if (WeeklyStageAPI::getWeeklyPeriodTime() < 0) return WeeklyApiUtil::openNextWeek(manager());
        // A free play goes ahead even with no lives left; otherwise the offer replaces the start
        // and this window stays open.
        if (!isFree() && LifeAPI::getInstance().getLife() == 0) {
            return GameStartWindowUtil::offerLives(manager(), WindowType::MODAL);
        }
        // The choice of items is read at this moment, so changes up to the tap on play count.
        IRootView::instance().gotoGameScene({.stageType = _week->thisWeekStageMode,
                                             .level = _week,
                                             .items = _items->getChosen(),
                                             .takesLife = !isFree()});
        requireClosing(true);
    }

    std::shared_ptr<WeeklyStageContext> _week;
    std::optional<StartItems> _items;
};

}  // namespace

void WindowManager::showWeeklyGameStartWindow(OnResult onResult) {
    push<WeeklyGameStartWindow>(std::move(onResult));
}
