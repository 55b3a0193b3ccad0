/*
 * Moves the play on by one state at a time, from the trace of a chain through erasing, falling and
 * refilling to the end of the turn. step() calls the rules of PuzzleMethod for the current state
 * and picks the next with changeState(), at once or after a delay. The rules leave their findings
 * in the shared records of PuzzleOperationInfo, which decide where the cycle branches. Longer
 * work, such as a shuffle, runs as a flow while the machine idles, and the end of the flow sets
 * the next state.
 */
#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameConfig.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleBgInfo.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/model/PuzzleTutorialInfo.h"
#include "puzzle/rules/cycle/GameCycle.h"
#include "puzzle/rules/erase/KeyTasks.h"
#include "puzzle/rules/erase/SetExistFirePieceTask.h"
#include "puzzle/rules/items/FlipCoinTask.h"
#include "puzzle/rules/items/ShuffleTask.h"
#include "puzzle/rules/lessons/TutorialLogic.h"
#include "puzzle/rules/trace/TrailUtil.h"
#include "puzzle/rules/turnend/BonusTasks.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/board/PuzzleView.h"

using Info = PuzzleOperationInfo;

// A new call drops a change that is still waiting, as it overwrites _tempState and the count.
void GameCycle::changeState(State state, double delay) {
    constexpr double ROUNDING = 1e-6;
    // The cast cuts off fractions, so a product just below a whole number would lose a frame. At a
    // rate of 60, a delay of 0.3 has to give 18 frames, not 17.
    _waitFrame = static_cast<unsigned>(delay * GameConfig::baseFps + ROUNDING);
    _counter = 0;
    _tempState = state;
    _state = delay > 0 ? State::WAIT_STATE : state;
}

void GameCycle::step() {
    switch (_state) {
    case State::WAIT_STATE:
        if (_counter >= _waitFrame) _state = _tempState;
        break;
    case State::SHUFFLE_PHASE0: lookForChain(); break;
    case State::SHUFFLE_PHASE1:
        ++PuzzlePlayInfo::shuffles;
        startShuffle(true);
        break;
    case State::START_TRAIL:
        // Set before the trail starts, so that a state chosen by onEndTrail() is not overwritten,
        // however early it is called.
        _state = State::WAIT_TRAIL;
        startTrail();
        break;
    case State::WAIT_TRAIL: ++_framesOfWaiting; break;
    case State::END_TRAIL:
        if (PuzzleItemInfo::enableMoneyUp) GameGlobal::puzzle->reduceMoneyUpEffect();
        if (!Info::result) _method.cancelTrail();
        // A trace without a result goes back to the start and never reaches endCycle(), so it
        // costs no turn.
        changeState(Info::result ? State::ERASE_PHASE0 : State::START_TRAIL);
        break;
    case State::ERASE_PHASE0: erase(EraseMode::NORMAL, State::ERASE_PHASE1); break;
    case State::ERASE_PHASE1: detectFiredPieces(); break;
    case State::ERASE_PHASE2:
        _method.detectEvolvePiece();
        erase(EraseMode::EVOLVE_BILL, State::ERASE_PHASE1, 0.3);
        // The first pass of a chain is silent: 0 > 0 fails and the count becomes 1. The second
        // finds 1, raises it to 2 and calls chainVoice(2).
        if (_chainNum++ > 0) IGameSound::instance().chainVoice(_chainNum);
        break;
    case State::ERASE_PHASE2_2:
        _method.detectEvolvePerson();
        changeState(State::ERASE_PHASE2_3, 0.5);
        break;
    case State::ERASE_PHASE2_3: erase(EraseMode::EVOLVE_PERSON, State::ERASE_PHASE1, 0.5); break;
    case State::ERASE_PHASE3:
        _method.eraseOtherColor();
        erase(EraseMode::EVOLVE_PERSON_DOUBLE, State::ERASE_PHASE1);
        break;
    case State::ERASE_PHASE4:
        _method.detectDynamitePiece();
        erase(EraseMode::DYNAMITE, State::ERASE_PHASE1, 0.2);
        break;
    case State::DROP_PHASE0:
        if (Info::lockShutter && PuzzleScoreInfo::hasReached(PuzzlePlayInfo::stageData->shutterScore)) {
            changeState(State::DROP_PHASE1, 0.3);
        } else {
            changeState(afterShutters());
        }
        break;
    case State::DROP_PHASE1:
        _method.unlockShutter();
        changeState(afterShutters(), 0.5);
        break;
    case State::DROP_PHASE1_2: giveAllEraseBonus(); break;
    case State::DROP_PHASE1_3: turnCarousels(); break;
    case State::DROP_PHASE2: dropAndRefill(); break;
    case State::DROP_PHASE3: endCycle(); break;
    case State::TUTORIAL_WINDOW_OPEN_PHASE: showTutorialWindow(); break;
    case State::READY:
    case State::SHUFFLE_PHASE2:
    case State::BONUS_MONEY:
    case State::END:
    case State::TUTORIAL_WINDOW_WAIT_PHASE: break;
    }
}

void GameCycle::lookForChain() {
    if (!TrailUtil::getEnableGame()) {
        onShuffleFailed();
    } else if (TrailUtil::getEnableTrail()) {
        changeState(State::START_TRAIL);
    } else {
        changeState(State::SHUFFLE_PHASE1, 0.8);
    }
}

GameCycle::State GameCycle::afterShutters() {
    return Info::allErase ? State::DROP_PHASE1_2 : State::DROP_PHASE1_3;
}

void GameCycle::startTrail() {
    _chainNum = 0;
    _framesOfWaiting = 0;
    GameGlobal::header->enableUI(1);
    const auto pauseArrows = [] {
        if (!FieldData::isNormalGravityLevel()) GameGlobal::puzzle->pauseGravityArrowEffect();
    };
    _method.startTrail(pauseArrows, [this] { onEndTrail(); });
    if (PuzzleItemInfo::enableMoneyUp) GameGlobal::puzzle->startMoneyUpEffect();
    if (!FieldData::isNormalGravityLevel()) GameGlobal::puzzle->unPauseGravityArrowEffect();
}

void GameCycle::onEndTrail() {
    if (Info::result) {
        const bool isFirstLesson = PuzzleTutorialInfo::isPlayingTutorial && PuzzlePlayInfo::stageData->level == 0;
        GameGlobal::header->enableUI(0);
        // Has to run before END_TRAIL leads on to the erasing, which works on the cells and
        // findings settled here.
        _method.decide(!isFirstLesson);
    }
    changeState(State::END_TRAIL);
}

void GameCycle::erase(EraseMode mode, State next, double delay) {
    _method.eraseNormalPiece(mode);
    changeState(next, delay);
}

// Takes one kind per pass, in a fixed order: pieces, persons, another color, dynamite. Each of
// these phases returns here, so a kind passed over gets its turn later, and the board falls only
// when nothing is left. A rule must therefore use up what called it, or the loop would not end.
// The wait is at least 0.2: an evolvePieceWaitTime of 0 gives 0.2, one of 0.5 stays 0.5.
void GameCycle::detectFiredPieces() {
    Task::run<SetExistFirePieceTask>();
    const double delay = std::max(0.2, Info::evolvePieceWaitTime);
    if (Info::existFirePiece) {
        changeState(State::ERASE_PHASE2, delay);
    } else if (Info::existFirePerson) {
        changeState(State::ERASE_PHASE2_2, delay);
    } else if (Info::personNum > 0) {
        changeState(State::ERASE_PHASE3, delay);
    } else if (Info::existFireDynamite) {
        changeState(State::ERASE_PHASE4, delay);
    } else {
        changeState(State::DROP_PHASE0);
    }
}

void GameCycle::giveAllEraseBonus() {
    // Cleared first, so that one empty field is rewarded once; in the opening pass it earns
    // nothing.
    Info::allErase = false;
    if (_cycleIndex == 0) {
        changeState(State::DROP_PHASE1_3);
        return;
    }
    changeState(State::SHUFFLE_PHASE2);
    run({std::make_shared<AllEraseBonusTask>(), [this] { changeState(State::DROP_PHASE1_3); }});
}

// Carousels move only for a turn of the player, not in the opening pass, in bonus time or after an
// item.
void GameCycle::turnCarousels() {
    const bool turns =
        FieldData::getExistCarouselPiece() && _cycleIndex > 0 && !PuzzleBonusInfo::isBonusTime && !_isUsingItem;
    if (turns) _method.rotateCarousel();
    changeState(State::DROP_PHASE2, turns ? 0.2 : 0);
}

// Falling makes the room that new pieces fill, and the sorting and the search for fired keys need
// the full board. Without a bonus or a fired key the next state does not wait for the motions.
void GameCycle::dropAndRefill() {
    _method.dropPiece();
    _method.addPiece();
    _method.depthSort();
    Task::run<SetExistFireKeyTask>();
    const bool waits = PuzzleBonusInfo::isBonusTime || Info::keyIconState == Info::KEY_ICON_FIRE;
    changeState(State::DROP_PHASE3, waits ? Info::dropWaitTime : 0);
}

void GameCycle::endCycle() {
    // A fired key prolongs the same turn: the return leaves _cycleIndex and _isUsingItem as they
    // are, and nothing is charged until a pass ends without one.
    if (Info::keyIconState == Info::KEY_ICON_FIRE) {
        _method.detectKeyIconPiece();
        changeState(State::ERASE_PHASE1);
        return;
    }
    if (PuzzleBgInfo::enabled) _method.updateLostPiece();
    // An interrupted play may have been decided when it was saved.
    if (_cycleIndex > 0 || PuzzleRetryInfo::enabled()) {
        progressGame();
    } else {
        changeState(afterTurn());
    }
    // Cleared only now, because progressGame() reads it to decide whether the turn counts.
    _isUsingItem = false;
    ++_cycleIndex;
}

GameCycle::State GameCycle::afterTurn() const {
    return _enableTutorial ? State::TUTORIAL_WINDOW_OPEN_PHASE : State::SHUFFLE_PHASE0;
}

void GameCycle::showTutorialWindow() {
    changeState(State::TUTORIAL_WINDOW_WAIT_PHASE);
    TutorialLogic lesson(
        _method, static_cast<int>(_cycleIndex), [this] { changeState(State::START_TRAIL); }, [this] { onEndTrail(); });
    _enableTutorial = lesson.hasMore() && lesson.fitsBoard();
    if (!lesson.fitsBoard()) {  // the play goes on as one without lessons
        GameGlobal::tutorialWindow->hide();
        // At index 0 the lesson stood in place of the opening pass, which is made up for here.
        return changeState(_cycleIndex == 0 ? State::DROP_PHASE0 : State::SHUFFLE_PHASE0);
    }
    run({lesson.steps()});
}

void GameCycle::startShuffle(bool enableSubMessage) {
    // Makes endCycle() treat the coming pass as free, also when the shuffle came from a lack of
    // chains.
    _isUsingItem = true;
    changeState(State::SHUFFLE_PHASE2);
    _shuffleTask = std::make_shared<ShuffleTask>(enableSubMessage);
    run({_shuffleTask, [this] {
             // The member is emptied before the next state is set, while the returned pointer
             // keeps the task alive for result().
             const bool hasChain = std::exchange(_shuffleTask, nullptr)->result();
             if (hasChain) {
                 changeState(State::DROP_PHASE0);
             } else {
                 onShuffleFailed();
             }
         }});
}

void GameCycle::startFlipCoin() {
    _isUsingItem = true;
    changeState(State::SHUFFLE_PHASE2);
    run({std::make_shared<FlipCoinTask>(), [this] { erase(EraseMode::FLIP_COIN, State::ERASE_PHASE1, 0.6); }});
}
