/*
 * Drives a play frame by frame. start hooks update to the run loop, and each update passes the
 * time, takes a step by the current state, moves effects and tweens and draws the stage; end
 * undoes the hook and interrupts what still runs. The state also decides what the player may do,
 * such as using an item only while a trail is awaited. A new play needs ready before its first
 * step, whereas continueGame takes up one that has ended.
 */
#include "puzzle/rules/cycle/GameCycle.h"

#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/model/GameConfig.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/rules/cycle/GameInitializeTask.h"
#include "puzzle/rules/items/ShuffleTask.h"
#include "puzzle/screen/IEffectManager.h"
#include "puzzle/screen/IGameSound.h"

std::int64_t GameCycle::currentUnixSeconds() {
    return Clock::instance().sinceEpoch();
}

// Sets up a play only in the READY state, which stop restores. In another state the running play
// is left alone and only the header is changed.
void GameCycle::ready(const GameStateData& start) {
    if (_state == State::READY) {
        Task::run<GameInitializeTask>(start);
        _isPaused = false;
        _counter = _waitFrame = _cycleIndex = 0;
        _isUsingItem = PuzzleRetryInfo::enabled();  // its first pass costs no turn
        GameGlobal::timer.onTenSeconds = [] { IGameSound::instance().attentionTimeVoice(); };
    }
    GameGlobal::header->enableUI(0);
}

void GameCycle::start() {
    RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &GameCycle::update);
    // render draws from now on and may skip a frame, which would have no effect if the stage also
    // drew itself.
    Stage::instance().setDrawsItself(false);
}

void GameCycle::stop() {
    _state = State::READY;
    _isPaused = true;
    end();
    // Cancelling touches the pieces, so it is done only while there is a field.
    if (GameGlobal::puzzle) _method.cancelTrail();
}

void GameCycle::end() {
    // The list is emptied before the flows are interrupted, so one that starts another flow
    // meanwhile can't change the list being walked.
    for (const CommandPtr& flow : std::exchange(_flows, {})) CommandUtil::interrupt(flow, true);
    RunLoop::instance().removeEventListener(RunLoop::ENTER_FRAME, *this, &GameCycle::update);
    Stage::instance().setDrawsItself(true);
    _method.interuptTask();
}

void GameCycle::run(CommandItems steps) {
    std::erase_if(_flows, [](const CommandPtr& flow) { return !flow->isExecuting(); });
    _flows.push_back(CommandUtil::serial(false, *this, steps));
    // The copy keeps the command alive while it executes, because a step may call run or end and
    // so change _flows.
    CommandPtr(_flows.back())->execute();
}

void GameCycle::update() {
    if (!paused()) {
        // The time ran out during tracing and progressGame has taken over, so this frame takes no
        // step and isn't drawn.
        if (!passTime()) return;
        step();
        IEffectManager::instance().update();
        TweenClock::gameFrames().update();
        ++_counter;
    } else if (_state == State::END) {
        // Effects go on after the end, while steps and tweens stand still.
        IEffectManager::instance().update();
    }
    render();
}

// It stands while nobody can see the play.
bool GameCycle::passTime() {
    TimerLogic& timer = GameGlobal::timer;
    const bool counts = PuzzlePlayInfo::stageData->isTimed() && PuzzlePlayInfo::enableGame &&
                        !PuzzleBonusInfo::isBonusTime && _state != State::SHUFFLE_PHASE2 &&
                        !Stage::instance().isHidden();
    if (!counts) return true;
    if (timer.enableGame() && !PuzzlePlayInfo::isFireDynamite) timer.progress();
    showTime(false);
    // While a trail is started or awaited, running out of time moves the cycle on at once. In
    // other states the steps under way go on.
    if (timer.enableGame() || (_state != State::START_TRAIL && _state != State::WAIT_TRAIL)) return true;
    progressGame();
    return false;
}

void GameCycle::showTime(bool saved) {
    const TimerLogic& timer = GameGlobal::timer;
    const int passed = saved ? timer.counterSaveNum : timer.counter;
    const unsigned left = saved ? timer.lifeCount2() : timer.lifeCount();
    // The footer gets frames, not seconds: those passed in a normal weekly stage, otherwise those
    // left.
    GameGlobal::footer->updateSecond(PuzzleStageTypeInfo::isWeeklyNormal() ? passed : static_cast<int>(left));
}

// A frame that comes late isn't drawn, so that the play loses no step; but never two in a row.
void GameCycle::render() {
    constexpr std::int64_t LATE = 18;
    const std::int64_t now = Clock::instance().sinceStart();
    const bool isLate = now - std::exchange(_lastFrame, now) > LATE;
    // Gaps of 16, 30 and 30 are drawn, skipped and drawn: the second late frame is shown because
    // the one before it wasn't.
    _hasSkippedDrawing = isLate && !_hasSkippedDrawing;
    if (!_hasSkippedDrawing) Stage::instance().draw();
}

void GameCycle::pause() {
    if (_state == State::WAIT_TRAIL) {
        // The trail is given up for good; resume goes back to START_TRAIL, where a new one begins.
        _method.cancelTrail();
    } else if (_state == State::SHUFFLE_PHASE2 && _shuffleTask) {
        _shuffleTask->pause();
    }
    GameGlobal::header->enableUI(0);
    _isPaused = true;
}

void GameCycle::resume() {
    if (_state == State::WAIT_TRAIL) {
        _state = State::START_TRAIL;
    } else if (_state == State::SHUFFLE_PHASE2 && _shuffleTask) {
        _shuffleTask->resume();
    }
    _isPaused = false;  // the header opens again with the next chance to trace
}

bool GameCycle::useItem(Item item) {
    // A reference, so the decrement below reaches the stored number. A refused item costs nothing.
    unsigned& left = item == Item::FLIP ? PuzzleItemInfo::flipCoinItemNum : PuzzleItemInfo::shuffleItemNum;
    if (_state != State::WAIT_TRAIL || left == 0) return false;
    --left;
    // The trail has to go before the item changes the pieces it runs over.
    _method.cancelTrail();
    if (item == Item::FLIP) {
        startFlipCoin();
    } else {
        startShuffle(false);
    }
    return true;
}

void GameCycle::continueTurns() {
    _method.countUpDynamite();
    if (PuzzlePlayInfo::stageData->isTimed()) {
        // Without a firing dynamite the play was lost to time, so isFireDynamite must still hold
        // the reason when this is called.
        GameGlobal::timer.continueGame(GameConfig::continueSecond, !PuzzlePlayInfo::isFireDynamite);
    } else {
        GameGlobal::turnLogic.continueGame(GameConfig::continueTurn);
    }
}

void GameCycle::continueGame() {
    IGameSound::instance().playOneshot("game_useItem");
    // The cycle takes up again with dropping, and the item flag lets this pass go by without
    // costing a turn.
    _state = State::DROP_PHASE0;
    _isUsingItem = true;
    _isPaused = false;
    _counter = _waitFrame = 0;
    ++PuzzlePlayInfo::continueCount;
    IGameSound::instance().continueVoice();
    PuzzlePlayInfo::continueGame();
    PuzzleBonusInfo::readyGame();
    GameGlobal::footer->updateInfo();
    GameGlobal::footer->continueGame();
    // end has taken update off the run loop, so it is hooked up again, last, when all values are
    // set.
    start();
}
