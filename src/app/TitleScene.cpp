/*
 * Shows the title's art until the player leaves, and decides where he goes from there. The art
 * lies on the stage's native layer; the scene keeps a picture of its own, made when first needed,
 * so that something stays to be seen while the art is faded, hidden or dropped. Tapping play leads
 * through play() to leave(), with a question in between if a play was interrupted. leave() drops
 * the art, so callbacks that come later look whether it is still there.
 */
#include "app/TitleScene.h"

#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/SettingAPI.h"
#include "api/StatusUpdater.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/ARModel.h"
#include "data/tables/DBInitializer.h"
#include "media/TextureManager.h"
#include "media/sound/VoiceUtil.h"
#include "media/texts/SystemDialogs.h"
#include "platform/drawing/Stage.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/SavedPlay.h"
#include "social/SNSConnectionObserver.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"

void TitleScene::_implInitialize(const std::any&) {
    _art = make<TitleArt>();
    _art->btnStart.addEventListener(ButtonEvent::TAP, *this, &TitleScene::play);
    _art->btnFacebook.addEventListener(ButtonEvent::TAP, *this, &TitleScene::linkAccount);
    // It is no child of this scene, so hiding the scene doesn't take the art along; leave() drops
    // it.
    Stage::instance().nativeLayer().addChild(*_art);
    WindowManager& windows = _manager.windowManager();
    windows.addEventListener(WindowManager::OPEN, *this, [this](const Event&) { fadeArt(false); });
    windows.addEventListener(WindowManager::CLOSE, *this, [this](const Event&) { fadeArt(true); });
}

CommandPtr TitleScene::_implShow(bool useTransition, const std::any&) {
    return CommandUtil::serial(false, *this, [this, useTransition] {
        setVisible(true);
        IRootView& root = IRootView::instance();
        root.hideHeader(useTransition);
        root.hideFooter(useTransition);
        root.hideRanking(useTransition);
        setTouchable(true);
        if (_isPlayButtonEnabled) enablePlayButton(useTransition);
    });
}

// Its picture melts into the white with which each scene begins.
CommandPtr TitleScene::_implHide(bool useTransition, const std::any&) {
    return CommandUtil::serial(false, *this, [this, useTransition] {
        setTouchable(false);
        if (!_picture) return setVisible(false);
        const TweenPtr melt = tween::to(*_picture, {tween::alpha(0)}, useTransition ? 0.25 : 0);
        // The picture goes only after the melt, and keepPicture() makes a new one when it is
        // needed again.
        melt->onComplete(*this, [this] {
            setVisible(false);
            _picture.reset();
        });
        melt->play();
    });
}

// It lies above all windows.
void TitleScene::fadeArt(bool isSeen) {
    if (!_art) return;
    keepPicture();
    _art->fade(isSeen);
}

// Without the art the game would seem to have gone.
void TitleScene::keepPicture() {
    if (_picture) return;
    _picture = TextureManager::instance().createImage(TitleArt::PICTURE);
    addChild(*_picture);
}

void TitleScene::showLoadingInfo(std::string_view text, int steps, bool isCountFixed) {
    if (_art && _art->loadingInfo) _art->loadingInfo->showLoadingInfo(text, steps, isCountFixed);
}

void TitleScene::hideLoadingInfo() {
    if (_art) _art->loadingInfo.reset();
}

void TitleScene::enablePlayButton(bool useTransition) {
    // The voice is heard on each call, also when _implShow() comes here with the flag already set;
    // the buttons come in only when the flag changes from false to true.
    VoiceUtil::titleVoice();
    if (std::exchange(_isPlayButtonEnabled, true)) return;
    const bool isSettled = SNSConnectionObserver::instance().state() == SNSConnectionObserver::STATE_NONE;
    isSettled ? bringButtonsIn(useTransition) : settleConflict(useTransition);
}

void TitleScene::disablePlayButton() {
    if (std::exchange(_isPlayButtonEnabled, false)) _art->hideButtons();
}

void TitleScene::bringButtonsIn(bool useTransition) {
    SNSConnectionObserver::instance().ready();
    _art->showButtons(!DBInitializer::isFirstPlay() && !SettingAPI::getInstance().getSetting().isLinked(),
                      useTransition);
}

// The account was linked elsewhere since.
void TitleScene::settleConflict(bool useTransition) {
    keepPicture();
    _art->setVisible(false);  // also between its windows
    SNSConnectionObserver::instance().showDialog(*this, [this, useTransition] {
        // The dialog and the update after it take time, so the art is looked for anew after each
        // of them.
        if (!_art) return;
        _art->setVisible(true);
        refreshPlayer([this, useTransition] {
            if (_art) bringButtonsIn(useTransition);
        });
    });
}

void TitleScene::linkAccount() {
    _manager.windowManager().showSNSConnectWindow(RouteId::TITLE,
                                                  OnResult::ifSubmitted(*this, [this] { accountLinked(); }), false);
}

void TitleScene::accountLinked() {
    if (!_art) return;  // the map asks for friends itself
    _art->hideLinkButton();
    refreshPlayer();
}

void TitleScene::refreshPlayer(std::function<void()> then) {
    CommandUtil::serial(true, *this, StatusUpdater::instance().update(false), [then = std::move(then)] {
        SelfStatus::getInstance().update();
        if (then) then();
    });
}

void TitleScene::play() {
    disablePlayButton();
    // The level is read below, so a state without one is dropped first, and the game goes on as if
    // no play had been interrupted.
    if (PuzzleRetryInfo::enabled() && !PuzzleRetryInfo::gameStateData->levelVo) {
        PuzzleRetryInfo::gameStateData = nullptr;
    }
    // A play already won needs no question: its state stays, so leave() opens the game scene and
    // doesn't look at the 0.
    if (!PuzzleRetryInfo::enabled() || PuzzleRetryInfo::gameStateData->isWon) return leave(0);
    // The level is taken out now, since giveUp() empties the state. If the very first play is
    // refused, leave() starts this same level again.
    askToResume(static_cast<int>(PuzzleRetryInfo::gameStateData->levelVo->level));
}

void TitleScene::askToResume(int levelId) {
    const bool isWeekly = GameStageType::isWeekly(PuzzleRetryInfo::gameStateData->stageType);
    _manager.windowManager().showMessageReceivedRequestWindow(
        StringBuilder::restartMessage(isWeekly), OnResult(*this, [this, levelId, isWeekly](bool isSubmitted) {
            if (!isSubmitted) giveUp(isWeekly);
            leave(levelId);
        }));
}

// Noted as over together with what that costs, or he would pay again whenever the file can't be removed.
void TitleScene::giveUp(bool isWeekly) {
    ARModel::Transaction transaction;
    // The exchange leaves null behind, so leave(), which comes next, finds no play to resume and
    // goes on to the map or the first play.
    PlayerProgress().setEnded(std::exchange(PuzzleRetryInfo::gameStateData, nullptr)->startTime, true);
    if (!isWeekly) LifeAPI::getInstance().decrementLife();
    transaction.release();
    // An exception above skips this line, so the file goes only after the transaction has been
    // released.
    savedPlay::remove();
}

void TitleScene::leave(int levelId) {
    keepPicture();
    if (PuzzleRetryInfo::enabled()) {
        _manager.gotoGameScene({});
    } else if (DBInitializer::isFirstPlay()) {
        _manager.gotoGameScene({.level = LevelAPI::getInstance().getLevel(levelId)});
    } else {
        _manager.gotoMapScene({}, false);
    }
    // The picture kept above takes its place until _implHide() melts it.
    _art.reset();
}
