/*
 * Shows an event level before it is played, with its goals, stars, items and ranking, and starts
 * the play. A tap on the play button passes through lives, server time and the event's period in
 * that order, and any of them can stop it. The ranking and the footer belong to the root view, so
 * the window shows and hides them as it comes to the front, goes to the back or is destroyed.
 */
#include "api/ApiUtil.h"
#include "api/LifeAPI.h"
#include "api/SpecialStageAPI.h"
#include "api/StatusAPI.h"
#include "devkit/CommandUtil.h"
#include "media/SpecialStageTextureManager.h"
#include "media/texts/SpecialStages.h"
#include "special/WaitForServerTime.h"
#include "ui/IRootView.h"
#include "ui/Loading.h"
#include "ui/NativeErrorDialog.h"
#include "ui/WindowManager.h"
#include "windows/GameStartWindowUtil.h"
#include "windows/RateStar.h"
#include "windows/StartItems.h"

namespace {

constexpr double WITHOUT_ITEMS = 90;  // the goals stand lower where no items follow
constexpr int CHEERED_ITEMS = 3;

// Before a play of an event's level.
class SpecialStageGameStartWindow : public BaseWindow {
public:
    // The level is looked up once and shared from then on with the ranking and the play.
    SpecialStageGameStartWindow(WindowManager& manager, std::string_view eventID, int courseID, int levelID)
        : BaseWindow(manager, WindowId::SPECIAL_STAGE_GAME_START, WindowType::MENU_GAME, {.hasBackButton = true}),
          _levelID(levelID),
          _level(SpecialStageAPI::getInstance().getSpecialStageLevelContext(std::string(eventID), courseID, levelID)) {}

protected:
    void _onInit() override {
        // Without the data of the level there are no goals to show, so the window closes with
        // false before it has built anything.
        if (!_level->levelVo) return requireClosing(false);
        // Before the end of the tutorial the goals move down by 90, so their base stands at 400
        // and not at 310.
        const double lower = ApiUtil::isTutorialCompleted() ? 0 : WITHOUT_ITEMS;
        _stars.emplace(*this, RateStar::Look{.useSpecialStageTextures = true});
        // A level without progress keeps the stars as they were created.
        if (_level->progressContext) _stars->updateRate(_level->progressContext->stars, 0, false);
        addEntity(SpecialStageTextureManager::instance().createLevelTitleImage(_levelID), localCenterX(), titleY());
        addStaticImage("window_game_start_condition_base", localCenterX(), 310 + lower);
        GameStartWindowUtil::getConditionItemList(*this, *_level->levelVo, true, lower);
        _items.emplace(*this, StartItems::Cheer{.count = CHEERED_ITEMS, .level = _levelID});
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_game_start_button_label_play", localCenterX(),
                              buttonBottomY() + 8, [this] { onPlay(); });
    }

    void _showedParts() override {
        _items->acceptTaps();
        // Another window may have come to the front while this one was still appearing. The
        // ranking then waits for _onFront.
        if (isInFront()) showRanking();
    }
    void _onFront(bool useTransition) override {
        BaseWindow::_onFront(useTransition);
        showRanking();
    }
    void _onBack(bool useTransition) override {
        BaseWindow::_onBack(useTransition);
        IRootView::instance().hideRanking(useTransition);
    }
    void _onDestroy() override {
        // When the window closes because a play has begun, the footer stays away; otherwise it
        // comes back.
        if (!manager().isPlaying()) IRootView::instance().showFooter();
    }
    void _backButtonTapHandler() override { manager().showSpecialStageSelectWindow(_level->eventID, _level->courseID); }
    int _implRequireLevelId() override { return _levelID; }

private:
    void showRanking() {
        IRootView::instance().showSpecialStageRanking(_levelID, _level->eventStartStageID, _level->progressContext);
    }

    void onPlay() {
        // Lives are checked first, so that without any the remembered failure stays untouched and
        // no waiting begins.
        if (LifeAPI::getInstance().getLife() == 0) return GameStartWindowUtil::offerLives(manager());
        // Whoever takes items along has to lose anew before one is offered, also when the event is over.
        if (!_items->getChosen().empty()) StatusAPI::getInstance().updateLatestStageFlaild(-1);
        // The overlay is needed just when the time has yet to arrive. The step below hides it in
        // both cases.
        if (!serverClock::isKnown()) Loading::instance().show();
        // The flow hangs on the manager and not on this window, so the overlay is hidden even if
        // the window closes during the wait. The reference tells whether the window is still there
        // to start the play.
        CommandUtil::serial(true, manager(), std::make_shared<WaitForServerTime>(), [window = Ref(*this)] {
            Loading::instance().hide();
            if (window && !window->isClosing()) window->startGame();
        });
    }

    void startGame() {
        // The time may still be unknown after the wait, and then the period can't be judged. The
        // window stays open, so the player can try again.
        if (!serverClock::isKnown()) return NativeErrorDialog::showServerError(*this);
        // The period is checked at the start of the play, because the event may have ended while
        // the window stood open.
        if (!SpecialStageAPI::getInstance().checkSpecialEventPeriod(_level->eventID)) return tellEnd();
        IRootView::instance().gotoGameScene(
            {.stageType = std::string(GameStageType::SPECIAL_STAGE), .level = _level, .items = _items->getChosen()});
        // Closing comes after the change to the game scene, as _onDestroy asks whether a play is
        // on before it brings the footer back.
        requireClosing(true);
    }

    void tellEnd() {
        // An event that is over may no longer be known, and the message then goes without its
        // title.
        const auto event = SpecialStageAPI::getInstance().getSpecialStageInfoContext(_level->eventID);
        // The answer captures the manager and not this window, which may be gone by the time the
        // player confirms the message.
        manager().showMessageReceivedWindow(
            StringBuilder::specialStageEventEnd(event ? event->eventTitle : ""),
            OnResult(manager(), [&windows = manager()] { windows.showSpecialStageWindow(); }));
    }

    int _levelID;
    std::shared_ptr<SpecialStageLevelContext> _level;
    std::optional<RateStar> _stars;
    std::optional<StartItems> _items;
    const SharedPictures::Hold _pictures = SpecialStageTextureManager::instance().hold();
};

}  // namespace

void WindowManager::showSpecialStageGameStartWindow(std::string_view eventID, int courseID, int levelID,
                                                    OnResult onResult) {
    if (!answerIfOpen(WindowId::SPECIAL_STAGE_GAME_START, onResult)) {
        exchange<SpecialStageGameStartWindow>(std::move(onResult), eventID, courseID, levelID);
    }
}
