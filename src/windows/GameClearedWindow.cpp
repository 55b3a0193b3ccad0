/*
 * Shows a won play, for levels of the map as well as of an event, on top of what GameResultWindow
 * provides. _onInit builds the stars, the title, the score and the buttons; _onReady then lets the
 * base count the score while the stars land. Share opens another window over this one, next
 * submits it. The stars are stopped whenever the window goes back or leaves, before the base does
 * its own part.
 */
#include <optional>

#include "data/DeviceInfo.h"
#include "media/sound/SoundManager.h"
#include "social/AchievementUnlockHelper.h"
#include "ui/WindowManager.h"
#include "windows/GameResultWindow.h"
#include "windows/RateStar.h"

namespace {

// A won play: its stars land one after the other while the sum counts up.
class GameClearedWindow : public GameResultWindow {
public:
    GameClearedWindow(WindowManager& manager, std::string_view windowId, std::shared_ptr<LevelResultContext> result)
        : GameResultWindow(manager, windowId, std::move(result)) {}

protected:
    void _onInit() override {
        if (DeviceInfo::isAndroid()) AchievementUnlockHelper::check();
        // Built here and not in the constructor, so the stars get a window that is fully
        // constructed. The handlers below dereference _stars unchecked and rely on _onInit having
        // run.
        _stars.emplace(*this, RateStar::Look{_result->levelID, ++_displayCount, _result->isSpecialStage});
        addTitle();
        addStaticImage("window_game_cleared_label_cleared", localCenterX(), 312).setScale(0.8);
        addScore(442);
        addLabelBalloonButton(WindowButtonType::SMALL, "window_game_cleared_button_share", localCenterX() - 130,
                              buttonBottomY(), [this] { manager().showShareWindow(_result); });
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_game_cleared_button_label_next", localCenterX() + 90,
                              buttonBottomY(), [this] { requireClosing(true); });
    }

    void _onReady(bool useTransition) override {
        GameResultWindow::_onReady(useTransition);
        // Follows the call of the base, so that score and stars start together; the stars take the
        // result's number and the same transition flag.
        _stars->updateRate(_result->getStar, 0.5, useTransition);
        SoundManager::instance().playOneshot("game_clap02");
    }

    // Their sparkles would lie over the next window, or over the map.
    void _onBack(bool useTransition) override {
        _stars->stopArticles();
        GameResultWindow::_onBack(useTransition);
    }
    void _onLeave(bool useTransition) override {
        _stars->stopArticles();
        GameResultWindow::_onLeave(useTransition);
    }

private:
    // Shared by all windows of this class, map and event alike, and never set back while the
    // program runs. It is raised before use, so the first window gets 1.
    static inline int _displayCount = 0;
    std::optional<RateStar> _stars;
};

}  // namespace

void WindowManager::showGameClearedWindow(std::shared_ptr<LevelResultContext> result, OnResult onResult) {
    // The two kinds have separate ids, so an open window of one kind does not answer for the
    // other.
    if (!answerIfOpen(WindowId::GAME_CLEARED, onResult)) {
        exchange<GameClearedWindow>(std::move(onResult), WindowId::GAME_CLEARED, std::move(result));
    }
}

void WindowManager::showSpecialStageGameClearedWindow(std::shared_ptr<LevelResultContext> result, OnResult onResult) {
    if (answerIfOpen(WindowId::SPECIAL_STAGE_GAME_CLEARED, onResult)) return;
    exchange<GameClearedWindow>(std::move(onResult), WindowId::SPECIAL_STAGE_GAME_CLEARED, std::move(result));
}
