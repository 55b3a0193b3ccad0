/*
 * Shows a lost play on top of GameResultWindow, for map levels and events alike. While the base
 * counts the score, a heart placed in _onInit falls and bounces; the button submits the window to
 * try again. The fall runs as a command kept in _drop, so that leaving can break it off.
 */
#include "devkit/PlayTweenCommand.h"
#include "media/TextureManager.h"
#include "ui/WindowManager.h"
#include "windows/GameResultWindow.h"

namespace {

constexpr double HEART_Y = 150;

// A lost play: the heart drops onto a cushion, and the player may try again.
class GameFailedWindow : public GameResultWindow {
public:
    GameFailedWindow(WindowManager& manager, std::string_view windowId, std::shared_ptr<LevelResultContext> result)
        : GameResultWindow(manager, windowId, std::move(result)) {}

protected:
    void _onInit() override {
        addSceneBelowHead(TextureManager::instance().getTexture("window_game_failed_scene"));
        addTitle();
        // The window owns the heart; the pointer is kept only so that _onReady can move it.
        _heart = &addStaticImage("window_game_failed_hart", localCenterX(), HEART_Y);
        addStaticImage("window_game_failed_text", localCenterX(), 328);
        addScore(452);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_game_failed_button", localCenterX(), buttonBottomY(),
                              [this] { requireClosing(true); });
    }

    void _onReady(bool useTransition) override {
        GameResultWindow::_onReady(useTransition);
        // From 150 down to 200 with a slight turn; bounceOut lets it spring back a few times
        // before it rests.
        const TweenPtr fall =
            tween::to(*_heart, {tween::y(HEART_Y + 50), tween::rotation(-0.2)}, 0.8, easing::bounceOut);
        // With a transition the heart waits a second, so the score is already counting when it
        // falls. Without one there is no wait.
        _drop = CommandUtil::serial(true, *this,
                                    {useTransition ? 1 : 0, std::make_shared<PlayTweenCommand>(fall, useTransition)});
    }

    void _onLeave(bool useTransition) override {
        // Broken off before the base goes on, so that the heart does not move in a leaving window.
        // On the call before the window is shown, _drop is still empty.
        CommandUtil::interrupt(_drop);
        GameResultWindow::_onLeave(useTransition);
    }

private:
    Image* _heart = nullptr;
    CommandPtr _drop;
};

}  // namespace

void WindowManager::showGameFailedWindow(std::shared_ptr<LevelResultContext> result, OnResult onResult) {
    if (!answerIfOpen(WindowId::GAME_FAILED, onResult)) {
        exchange<GameFailedWindow>(std::move(onResult), WindowId::GAME_FAILED, std::move(result));
    }
}

void WindowManager::showSpecialStageGameFailedWindow(std::shared_ptr<LevelResultContext> result, OnResult onResult) {
    if (answerIfOpen(WindowId::SPECIAL_STAGE_GAME_FAILED, onResult)) return;
    exchange<GameFailedWindow>(std::move(onResult), WindowId::SPECIAL_STAGE_GAME_FAILED, std::move(result));
}
