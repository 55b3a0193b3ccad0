#pragma once

#include <cstdint>

#include "devkit/CommandUtil.h"
#include "platform/window/AlertDialogs.h"
#include "puzzle/rules/cycle/PuzzleMethod.h"

class GameStateData;
class ShuffleTask;

// Runs one play: a state machine that takes one step in every frame. A step starts rules, which change the play at once
// and report through its records; their motions go on over the next frames.
class GameCycle : public Owner {
public:
    enum class Item { FLIP, SHUFFLE };

    ~GameCycle() override { end(); }

    void ready(const GameStateData& start);
    void showTargetWindow();  // the opening; the play begins after it
    void stop();              // for good

    // It also stands, by itself, behind a dialog of the system.
    void pause();
    void resume();
    bool paused() const { return _isPaused || AlertDialogs::instance().current(); }

    bool useItem(Item item);  // only while the player may trace

    void continueTurns();  // what a continue buys
    void continueGame();   // and the play goes on

    static std::int64_t currentUnixSeconds();  // milliseconds, in spite of its name

    // Frames in which the player could have begun a chain, since the last one. A replay needs them.
    int framesOfWaiting() const { return _framesOfWaiting; }
    bool isWaitingForTrail() const { return _state == State::WAIT_TRAIL && !paused(); }

protected:
    void onRelease() override { end(); }

private:
    enum class State {
        READY,
        SHUFFLE_PHASE0,  // can a chain be traced?
        SHUFFLE_PHASE1,  // shuffles
        SHUFFLE_PHASE2,  // an item or a bonus is at work
        START_TRAIL,
        WAIT_TRAIL,  // the player may trace
        END_TRAIL,
        ERASE_PHASE0,    // the chain
        ERASE_PHASE1,    // looks for fired pieces
        ERASE_PHASE2,    // lines of bills
        ERASE_PHASE2_2,  // persons choose their pieces
        ERASE_PHASE2_3,  // which vanish
        ERASE_PHASE3,    // another color
        ERASE_PHASE4,    // dynamite
        DROP_PHASE0,     // shutters
        DROP_PHASE1,
        DROP_PHASE1_2,  // the bonus for an empty field
        DROP_PHASE1_3,  // carousels
        DROP_PHASE2,    // everything falls, and is refilled
        DROP_PHASE3,    // the end of the turn
        BONUS_MONEY,
        END,
        WAIT_STATE,
        TUTORIAL_WINDOW_OPEN_PHASE,
        TUTORIAL_WINDOW_WAIT_PHASE,
    };

    // The frame.
    void start();
    void end();  // nothing of the play goes on
    void update();
    bool passTime();  // false when it is up
    void render();
    void step();
    void changeState(State state, double delay = 0);

    // States with more to them than a line.
    void lookForChain();
    void startTrail();
    void onEndTrail();
    void detectFiredPieces();
    void erase(EraseMode mode, State next, double delay = 0);
    void giveAllEraseBonus();
    void turnCarousels();
    void dropAndRefill();
    void endCycle();
    void showTutorialWindow();
    void startShuffle(bool enableSubMessage);
    void startFlipCoin();

    // The opening and the end of a play.
    void appear();
    CommandItems goalItems();
    void progressGame();
    void preFinishGame();
    void detectDynamite();
    void finishGame();
    void onShuffleFailed();
    void savePlayData();
    void showTime(bool saved);

    static State afterShutters();
    State afterTurn() const;
    void run(CommandItems steps);  // a flow that ends with the play

    PuzzleMethod _method;
    State _state = State::READY;
    State _tempState = State::READY;
    unsigned _waitFrame = 0, _counter = 0;  // of a delayed change of state
    unsigned _cycleIndex = 0;               // 0 during the opening pass
    unsigned _chainNum = 0;
    bool _isPaused = false;
    bool _isUsingItem = false;
    bool _isDetectDynamite = false;
    bool _enableTutorial = false;
    int _framesOfWaiting = 0;

    std::int64_t _lastFrame = 0;  // when it was, in milliseconds
    bool _hasSkippedDrawing = false;

    std::shared_ptr<ShuffleTask> _shuffleTask;
    std::vector<CommandPtr> _flows;
};
