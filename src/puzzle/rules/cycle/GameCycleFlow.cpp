/*
 * Leads a play from its opening through the close of each turn to its last announcement.
 * showTargetWindow() sets the first state and runs a timed flow that saves, shows the goal, starts
 * the frames and applies the first items. Later endCycle() calls progressGame(), which sends the
 * state machine into the next turn or hands over to preFinishGame(). That can come round more than
 * once, for the bonus and for a dynamite, before finishGame() closes the play. During the bonus
 * and the wait before the end, the machine stands in a state in which step() does nothing.
 */
#include "devkit/PlayTweenCommand.h"
#include "platform/motion/Tween.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleTutorialInfo.h"
#include "puzzle/model/PuzzleVoiceInfo.h"
#include "puzzle/rules/cycle/GameCycle.h"
#include "puzzle/rules/cycle/PlayStateTasks.h"
#include "puzzle/rules/cycle/StateSaveTask.h"
#include "puzzle/rules/cycle/WaitTouchEndCommand.h"
#include "puzzle/rules/items/FirstItemTasks.h"
#include "puzzle/rules/trace/TrailUtil.h"
#include "puzzle/rules/turnend/BonusTasks.h"
#include "puzzle/screen/IGameManager.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/board/PuzzleView.h"

void GameCycle::savePlayData() {
    StateSaveTask::save(GameStateData::ABNORMAL_END);
}

void GameCycle::showTargetWindow() {
    _enableTutorial = PuzzleTutorialInfo::isPlayingTutorial;
    const State first = _enableTutorial ? State::TUTORIAL_WINDOW_OPEN_PHASE : State::DROP_PHASE0;
    changeState(first);
    // A resumed play brings its start time along through GameInitializeTask, so only a zero is
    // replaced.
    if (PuzzlePlayInfo::startTime == 0) PuzzlePlayInfo::startTime = currentUnixSeconds();

    const bool hasItems =
        !PuzzleResultInfo::isOver() && (PuzzleItemInfo::getEnableFirstItem() || PuzzleOnetimeItemInfo::existItem());
    // The list is built at once, so goalItems() already needs _enableTutorial from above. With
    // items, the machine is parked in SHUFFLE_PHASE2 right after start() and gets its first state
    // back when they are done; otherwise the opening pass would run while they are at work.
    run({[this] { savePlayData(); }, 0.1, [] { GameGlobal::messageWindow->readyGame(); }, [this] { appear(); }, 0.3,
         CommandUtil::serial(false, *this, goalItems()),
         [this, hasItems] {
             start();
             if (hasItems) changeState(State::SHUFFLE_PHASE2);
         },
         CommandUtil::serial(false, *this, hasItems ? firstItemTasks::ofThePlay() : CommandItems{}),
         [this, hasItems, first] {
             if (hasItems) {
                 changeState(first);
                 IGameSound::instance().gameStartVoice(PuzzleVoiceInfo::personIndex);
             }
             if (PuzzleItemInfo::enableMoneyUp) GameGlobal::puzzle->startMoneyUpEffect();
             if (!FieldData::isNormalGravityLevel()) GameGlobal::puzzle->startGravityArrowEffect();
             savePlayData();
             // By now the play has it in its file, from which it can be resumed.
             if (PuzzleOnetimeItemInfo::existItem()) IGameManager::instance().clearOnetimeItem();
         }});
}

// The flow waits only 0.3 after this call, so the 0.6 of motion is still going on when the goal is
// shown.
void GameCycle::appear() {
    constexpr double OUTSIDE = 740;
    PuzzleView& field = *GameGlobal::puzzle;
    const double x = field.x();
    field.setVisible(true);
    tween::to(field, {tween::x(x, OUTSIDE)}, 0.6, easing::backOut(1.7))->play();
}

// None when the play was interrupted after its win, and only the clear is still to come.
CommandItems GameCycle::goalItems() {
    if (_enableTutorial || PuzzleResultInfo::isOver()) return {};
    // Read once and captured, so that the window that was shown is also the one that is hidden.
    const bool isRetry = PuzzleRetryInfo::enabled();
    const auto show = [isRetry] {
        isRetry ? GameGlobal::retryMessageWindow->show() : GameGlobal::messageWindow->show();
    };
    const auto hide = [isRetry] {
        isRetry ? GameGlobal::retryMessageWindow->hide() : GameGlobal::messageWindow->hide();
    };
    return {show, 0.4, std::make_shared<WaitTouchEndCommand>(), hide, 0.1, [] { GameGlobal::footer->onStartGame(); }};
}

// The end of a turn. One that an item or a continue has started costs nothing and moves nothing.
void GameCycle::progressGame() {
    if (!_isUsingItem && !PuzzleBonusInfo::isBonusTime && !PuzzlePlayInfo::isFireDynamite) {
        GameGlobal::turnLogic.progress();
        GameGlobal::footer->updateInfo();
    }
    // The result comes first, since SetGameEnabeTask reads isWin, and both come after the turn has
    // been charged.
    Task::run<SetGameResultTask>();
    Task::run<SetGameEnabeTask>();
    // A play that is already won or out of turns no longer counts its dynamites down.
    if (!_isUsingItem && PuzzlePlayInfo::enableGame) {
        _method.countDownDynamite();
        _method.rotateFence();
        Task::run<SetGameEnabeTask>();  // a dynamite may have run out
    }
    if (PuzzlePlayInfo::enableGame) {
        savePlayData();
        changeState(afterTurn());
    } else {
        preFinishGame();
    }
}

void GameCycle::preFinishGame() {
    GameGlobal::header->enableUI(0);  // it is still open when the time runs out
    if (PuzzlePlayInfo::stageData->isTimed()) showTime(true);
    // This kind of play goes on after its win, so a dynamite can still end it. The win is
    // withdrawn, or detectDynamite() would pass over the explosion.
    if (PuzzleStageTypeInfo::isWeeklyMoney() && PuzzlePlayInfo::isFireDynamite) PuzzleResultInfo::isWin = false;
    if (PuzzleResultInfo::isWin || !PuzzlePlayInfo::isFireDynamite) {
        savePlayData();  // whoever comes back now has won or lost; only a dynamite has yet to go off
    }
    if (!PuzzleBonusInfo::enableBonus()) {
        detectDynamite();
        return;
    }
    _method.cancelTrail();
    changeState(State::BONUS_MONEY);
    // The erasing and refilling that follow end in endCycle() again, and come back here while the
    // play stays over, until enableBonus() says no.
    run({std::make_shared<BonusMoneyTask>(), [this] { changeState(State::ERASE_PHASE1); }});
}

// Lets a lost play explode once. The first call sets _isDetectDynamite and goes on from
// DROP_PHASE2; when the end of that pass leads here again, the set flag makes explodes false and
// the play finishes.
void GameCycle::detectDynamite() {
    const bool explodes = !PuzzleResultInfo::isWin && PuzzlePlayInfo::isFireDynamite && !_isDetectDynamite;
    _isDetectDynamite = explodes;
    if (explodes) {
        _method.detectDynamitePiece();
        erase(EraseMode::DYNAMITE, State::DROP_PHASE2, 0.5);
        GameGlobal::puzzle->damage();
        return;
    }
    _method.cancelTrail();
    changeState(State::END);
    run({PuzzleOperationInfo::dropWaitTime + 0.5, [this] { finishGame(); }});
}

void GameCycle::onShuffleFailed() {
    PuzzleResultInfo::isWin = PuzzlePlayInfo::enableGame = false;
    // With this flag LifeAPIUtil::onTurnEnd() saves without setting a used life.
    PuzzlePlayInfo::isNotTrail = true;
    changeState(State::END);
    run({1, [this] { finishGame(); }});
}

void GameCycle::finishGame() {
    _method.cancelTrail();
    pause();
    changeState(State::END);
    PuzzlePlayInfo::enableGame = false;
    PuzzlePlayInfo::locked = true;
    // Or-ed, so that the flag set by onShuffleFailed() survives.
    PuzzlePlayInfo::isNotTrail |= !TrailUtil::getEnableGame();

    // Each announcement is made when it is due, since it reads the state of the play.
    const auto announce = [](FunctionCommand& step, TweenPtr cutin) {
        step.then({std::make_shared<PlayTweenCommand>(std::move(cutin))});
    };
    const auto stopGame = [] { IGameManager::instance().stopGame(); };
    if (!PuzzleResultInfo::isWin) {
        run({[announce](FunctionCommand& step) {
                 IGameManager::instance().loseGame();
                 announce(step, GameGlobal::cutInEffect->showResourceEnd());
             },
             1, stopGame});
    } else if (PuzzleBonusInfo::useBonused) {
        run({[] {
                 GameGlobal::cutInEffect->fireParticleEffect(8, 0.2);
                 IGameSound::instance().playOneshot("effect_bonus");
             },
             2, stopGame});
    } else {
        run({[announce](FunctionCommand& step) {
                 GameGlobal::footer->onFinishGame();
                 announce(step, GameGlobal::cutInEffect->showClear());
             },
             2, stopGame});
    }
}
