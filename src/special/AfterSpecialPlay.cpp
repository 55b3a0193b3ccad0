/*
 * Leads the player from the end of a special stage play through result, prizes and follow-up
 * windows back to the levels or into another try. send registers the result, update refreshes the
 * stage and its pictures, and show branches into prizes, failure or retry. Later steps are chained
 * by whenAllClosed, which waits until the windows are gone. The callbacks capture
 * shared_from_this, so the object lives while a step is pending. _registered, _prize and
 * _secretPrize carry the server's answers from the early steps to the late ones.
 */
#include "special/AfterSpecialPlay.h"

#include "api/CallAPI.h"
#include "api/LifeAPI.h"
#include "api/SkinAPI.h"
#include "api/SpecialStageAPI.h"
#include "assets/PreloadSkinAssetUtil.h"
#include "data/SelfStatus.h"
#include "data/SkinIDUtil.h"
#include "data/TrackerUtil.h"
#include "data/tables/EndedPlay.h"
#include "devkit/CommandUtil.h"
#include "media/texts/SpecialStages.h"
#include "special/EventPictures.h"
#include "special/UpdateSpecialStageCommand.h"
#include "ui/BaseWindow.h"
#include "ui/IRootView.h"
#include "ui/ISceneManager.h"
#include "ui/Loading.h"
#include "ui/SendAgainQuestion.h"
#include "ui/UndisturbedList.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"

namespace {

constexpr double PAUSE = 0.1;  // seconds, before the second prize

}  // namespace

void AfterSpecialPlay::send() {
    Loading::instance().show();
    // The lambda holds the result itself, so the call doesn't depend on this object's fields.
    const auto keep = [result = _result](SpecialStageAPI& api) { api.registGame(result); };
    CallAPI::start(_windows, SpecialStageAPI::getInstance(), keep, [self = shared_from_this()](const CallAPI& call) {
        self->_registered = call.context<SpecialStageRegisterdContext>();
        // A missing context counts as failure. Nothing after this point runs without _registered,
        // which claimPrizes and showLevels read unchecked.
        if (!self->_registered) return self->askToRepeat(&AfterSpecialPlay::send);
        if (self->_registered->isFirstClear) {
            TrackerUtilForSpecialStage::sendGameProgress(self->_result->levelID, self->_result->eventStartStageId);
        }
        self->update();
    });
}

void AfterSpecialPlay::update() {
    Loading::instance().show();
    const auto update = std::make_shared<UpdateSpecialStageCommand>(_result->eventID);
    CommandUtil::serial(true, _windows, update, [self = shared_from_this(), update] {
        // Only the update is repeated, not send, because the result has been registered by now.
        if (!update->isReady()) return self->askToRepeat(&AfterSpecialPlay::update);
        const auto pictures =
            CommandUtil::serial(false, self->_windows, eventPictures::loadStage(self->_result->eventID));
        pictures->add(eventPictures::loadMenu());
        // show comes last in the same series, so that the pictures have had their turn before
        // windows need them.
        pictures->add({self->to(&AfterSpecialPlay::show)});
        pictures->execute();
    });
}

// Runs the step once the windows are closed, unless the player is already on the way into another
// play. Then the step is dropped, and the prizes not yet shown wait until the map is free.
void AfterSpecialPlay::whenAllClosed(Step step) {
    _windows.whenAllClosed(_windows, [self = shared_from_this(), step] {
        if (IRootView::instance().newSceneId() != SceneId::GAME) return (self.get()->*step)();
        // Tells endPrizes not to open the level list later, when the player has moved on.
        self->_hasGoneOn = true;
        self->_windows.whenMapIsFree(self->_windows, self->to(&AfterSpecialPlay::showPrizes));
    });
}

void AfterSpecialPlay::askToRepeat(Step step) {
    Loading::instance().hide();
    sendAgainQuestion::ask(_windows, _windows, to(step), to(&AfterSpecialPlay::giveUp),
                           StringBuilder::specialStageFinalAnswer());
}

void AfterSpecialPlay::giveUp() {
    // The play is given up for good: it is forgotten, and the caller is told so that it doesn't
    // wait any longer.
    EndedPlay::forget(_result->startTime);
    showBars();
    _onTold(true);
}

void AfterSpecialPlay::show() {
    Loading::instance().hide();
    wearSkin();
    // A play that wasn't cleared has no prizes to claim and is forgotten at once. A cleared one is
    // kept until showCleared, after the claims.
    if (!_result->isCleared()) EndedPlay::forget(_result->startTime);
    // A reset play gets no failed window and goes straight to the retry.
    if (_result->status == LevelResultType::RESET) return retry();
    _result->isCleared() ? claimPrizes() : showFailed();
}

// The list of courses chose it, but perhaps in an earlier run of the game.
void AfterSpecialPlay::wearSkin() {
    const std::string skin = SkinIDUtil::getSkinIDFromCourseID(false, _result->eventID, _result->courseID);
    // A skin whose assets aren't there is not chosen, and the former choice stays.
    if (PreloadSkinAssetUtil::existSkin(skin)) SkinAPI::getInstance().setPrioritySkinID(skin);
}

void AfterSpecialPlay::claimPrizes() {
    _isLastOfCourse = SpecialStageAPI::getInstance().getIsLastLevelOfCourse(_result->courseID, _result->levelID);
    // Within a course, a first clear goes to the window without any claim, while a repeated clear
    // still asks for the secret prize. The last level claims the course prize first and the secret
    // one after a pause.
    if (!_isLastOfCourse) return _registered->isFirstClear ? showCleared() : claimSecretPrize();
    specialStageRewards::claimOfCourse(
        _windows, _result->eventID, _result->courseID, [self = shared_from_this()](const auto& prize) {
            self->_prize = prize;
            tween::delayedCall(self->_windows, PAUSE, self->to(&AfterSpecialPlay::claimSecretPrize));
        });
}

void AfterSpecialPlay::claimSecretPrize() {
    specialStageRewards::claimOfEvent(_windows, _result->eventID, [self = shared_from_this()](const auto& prize) {
        self->_secretPrize = prize;
        self->showCleared();
    });
}

void AfterSpecialPlay::showCleared() {
    EndedPlay::forget(_result->startTime);
    const OnResult closed(_windows,
                          [self = shared_from_this()] { self->whenAllClosed(&AfterSpecialPlay::raiseStarLevel); });
    _windows.showSpecialStageGameClearedWindow(_result, closed);
    // Called with the window just opened, without waiting for it to close; the remaining steps
    // hang on the window's own callback.
    _onTold(true);
}

void AfterSpecialPlay::showFailed() {
    const OnResult chosen(_windows, [self = shared_from_this()](bool isRetry) {
        // Both answers wait for the windows to close, so that the start window or the list doesn't
        // open over the failed one.
        self->whenAllClosed(isRetry ? &AfterSpecialPlay::retry : &AfterSpecialPlay::openLevels);
    });
    _windows.showSpecialStageGameFailedWindow(_result, chosen);
    _onTold(true);
}

void AfterSpecialPlay::retry() {
    _onTold(true);
    showBars();
    whenAllClosed(&AfterSpecialPlay::offerLives);
}

void AfterSpecialPlay::offerLives() {
    if (LifeAPI::getInstance().getLife() > 0) return openStart();
    // The start window follows however the life window was closed; the lives aren't counted again
    // here.
    const OnResult closed(_windows, [self = shared_from_this()] { self->whenAllClosed(&AfterSpecialPlay::openStart); });
    _windows.showLifeWindow(true, WindowType::MODAL, closed);
}

void AfterSpecialPlay::openStart() {
    _windows.showSpecialStageGameStartWindow(_result->eventID, _result->courseID, _result->levelID);
}

void AfterSpecialPlay::raiseStarLevel() {
    if (!_result->isStarLevelUp) return showLevels();
    const OnResult closed(_windows,
                          [self = shared_from_this()] { self->whenAllClosed(&AfterSpecialPlay::showLevels); });
    _windows.showStarLevelUpWindow(SelfStatus::getInstance().getStarLevel(), closed);
}

// What is new there comes in first, then the prizes over it.
void AfterSpecialPlay::showLevels() {
    // Only a first clear within a course opens a new level. For level 12 followed by 13, the list
    // animates 13, keeps its navigation buttons and ends with showBars. Otherwise it hides the
    // buttons and ends with showPrizes, and endPrizes brings them back. No prize is lost in the
    // first case, since claimPrizes claimed none there.
    const bool opensNext = !_isLastOfCourse && _registered->isFirstClear;
    const int level = _result->levelID, next = SpecialStageAPI::getInstance().getNextLevelID(_result->courseID, level);
    const SpecialStageSelectOptions options{
        .clearAnimationLevelID = _registered->updateStars ? level : -1,
        .openAnimationLevelID = opensNext ? next : -1,
        .noNavigationButtons = !opensNext,
        .onAnimationEnd = {_windows, to(opensNext ? &AfterSpecialPlay::showBars : &AfterSpecialPlay::showPrizes)}};
    _windows.showSpecialStageSelectWindow(_result->eventID, _result->courseID, options);
}

void AfterSpecialPlay::showPrizes() {
    CommandItems steps;
    const auto add = [this, &steps](const specialStageRewards::Reward& prize, bool isSecret) {
        if (!prize) return;
        // The pause separates the secret prize from the course prize, which only the last level of
        // a course can bring.
        if (isSecret && _isLastOfCourse) {
            steps.push_back(std::make_shared<UndisturbedList>(_windows, CommandItems{PAUSE}));
        }
        steps.push_back(
            std::make_shared<WindowShowCommand>(_windows, [&windows = _windows, prize, isSecret](OnResult onResult) {
                windows.showOpenSpecialStageSkinWindow(isSecret, prize.skinID, prize.items, onResult);
            }));
    };
    // Taking the prizes out leaves empty ones behind, so a second run, as through whenAllClosed,
    // can't show them twice.
    add(std::exchange(_prize, {}), false);
    add(std::exchange(_secretPrize, {}), true);
    // Added even when there is no prize, because this step brings back the bars and the navigation
    // buttons.
    steps.push_back(to(&AfterSpecialPlay::endPrizes));
    CommandUtil::serial(true, _windows, steps);
}

void AfterSpecialPlay::endPrizes() {
    if (_hasGoneOn) return;
    const BaseWindow* top = _windows.topWindow();
    // The buttons can be restored only on the list itself; with another window on top, or none,
    // the list is opened afresh after the rest have closed.
    const bool isListOpen = top && top->windowId() == WindowId::SPECIAL_STAGE_SELECT;
    if (!isListOpen) return whenAllClosed(&AfterSpecialPlay::openLevels);  // the player has closed it
    showBars();
    _windows.showSpecialStageSelectWindowNavigationButtons();
}

void AfterSpecialPlay::openLevels() {
    showBars();
    _windows.showSpecialStageSelectWindow(_result->eventID, _result->courseID);
}

// The map itself leaves its banners and its menu away after such a play.
void AfterSpecialPlay::showBars() {
    IRootView::instance().showBannerArea();
    IRootView::instance().showFooter();
}
