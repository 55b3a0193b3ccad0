#include "app/TitleScene.h"

#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "assets/FileUtil.h"
#include "data/tables/DBInitializer.h"
#include "media/sound/VoiceUtil.h"
#include "media/texts/SystemDialogs.h"
#include "platform/drawing/Stage.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"

void TitleScene::_implInitialize(const std::any&) {
    _art = make<TitleArt>();
    _art->btnStart.addEventListener(ButtonEvent::TAP, *this, &TitleScene::play);
    Stage::instance().nativeLayer().addChild(*_art);
}

CommandPtr TitleScene::_implShow(bool useTransition, const std::any&) {
    return CommandUtil::serial(false, *this, {[this, useTransition] {
                                   setVisible(true);
                                   IRootView& root = IRootView::instance();
                                   root.hideHeader(useTransition);
                                   root.hideFooter(useTransition);
                                   root.hideRanking(useTransition);
                                   setTouchable(true);
                                   if (_isPlayButtonEnabled) enablePlayButton(useTransition);
                               }});
}

CommandPtr TitleScene::_implHide(bool, const std::any&) {
    return CommandUtil::serial(false, *this, {[this] {
                                   setTouchable(false);
                                   setVisible(false);
                               }});
}

void TitleScene::showLoadingInfo(std::string_view text, int steps, bool isCountFixed) {
    if (_art && _art->loadingInfo) _art->loadingInfo->showLoadingInfo(text, steps, isCountFixed);
}

void TitleScene::hideLoadingInfo() {
    if (_art) _art->loadingInfo.reset();
}

void TitleScene::enablePlayButton(bool useTransition) {
    VoiceUtil::titleVoice();
    if (std::exchange(_isPlayButtonEnabled, true)) return;
    bringButtonsIn(useTransition);
}

void TitleScene::disablePlayButton() {
    if (std::exchange(_isPlayButtonEnabled, false)) _art->btnStart.hide();
}

void TitleScene::bringButtonsIn(bool useTransition) {
    _art->btnStart.show(useTransition);
}

void TitleScene::play() {
    disablePlayButton();
    if (PuzzleRetryInfo::enabled() && !PuzzleRetryInfo::gameStateData->levelVo) PuzzleRetryInfo::gameStateData = nullptr;
    if (!PuzzleRetryInfo::enabled()) return leave(0);
    askToResume(static_cast<int>(PuzzleRetryInfo::gameStateData->levelVo->level));
}

void TitleScene::askToResume(int levelId) {
    _art->setVisible(false);  // or it would cover the question
    const bool isWeekly = GameStageType::isWeekly(PuzzleRetryInfo::gameStateData->stageType);
    _manager.windowManager().showMessageReceivedRequestWindow(
        StringBuilder::restartMessage(isWeekly), {*this, [this, levelId, isWeekly](bool isSubmitted) {
            if (!isSubmitted) {
                if (!isWeekly) LifeAPI::getInstance().decrementLife();
                PuzzleRetryInfo::gameStateData = nullptr;
                FileUtil::deleteCache(PuzzleRetryInfo::FILE_NAME);
            }
            leave(levelId);
        }});
}

void TitleScene::leave(int levelId) {
    if (PuzzleRetryInfo::enabled()) {
        _manager.gotoGameScene({});
    } else if (DBInitializer::isFirstPlay()) {
        _manager.gotoGameScene({.level = LevelAPI::getInstance().getLevel(levelId)});
    } else {
        _manager.gotoMapScene({}, false);
    }
    _art.reset();
}
