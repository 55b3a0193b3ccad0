/*
 * Gives lives back by comparing the present with a start time kept in the `Life` row, where 0
 * means that no life is on its way. `start` takes up the stored time or sets a new one, a ticker
 * calls `tick` each second, and `refill` hands out what is due. New counts go through
 * `LifeSignal`, which calls back into `start`, `stop` and `exit`, so the flags here guard against
 * doing things twice.
 */
#include "api/LifeTimer.h"

#include <algorithm>

#include "api/LifeSignal.h"
#include "data/CoreConfig.h"
#include "data/SelfStatus.h"
#include "data/tables/Life.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"

namespace {

// In milliseconds: the ticker's period, and the divisor that brings the clock to whole seconds.
constexpr int SECOND = 1000;

std::int64_t now() {
    return Clock::instance().sinceEpoch() / SECOND;
}

LifeContext row() {
    return Life::getCtx(SelfStatus::getInstance().memid());
}

// Passes on just the one column, so unlike its namesake for `LifeAPI` it doesn't set `synced`.
void write(const char* column, std::int64_t value) {
    Life().update({{"memid", SelfStatus::getInstance().memid()}}, {{column, value}});
}

}  // namespace

LifeTimer& LifeTimer::getInstance() {
    static LifeTimer timer;
    return timer;
}

void LifeTimer::initialize() {
    maxLife = row().maxLife;
}

void LifeTimer::start() {
    const LifeContext lives = row();
    const bool isFull = lives.life == SelfStatus::getInstance().MAX_LIFE();
    if (isFull && lives.lifeCounterStartTime != 0) exit();  // or the next life that is lost would return at once
    if (_isRunning || isFull) return;
    _isRunning = true;
    beginInterval(false, 0);
}

void LifeTimer::stop() {
    // The start time stays in the row, so a later `start` goes on with the same interval. Only
    // `exit` clears it.
    RunLoop::instance().cancelTimer(std::exchange(_ticker, 0));
    _isRunning = false;
}

void LifeTimer::exit() {
    _startTime = 0;
    write("life_counter_start_time", 0);
    dispatchEvent(LifeTimerEvent(LifeTimerEvent::EXIT, 0));
}

void LifeTimer::beginInterval(bool isRestart, std::int64_t carried) {
    // A stored start is kept unless a restart is asked for, so time that passed while the game was
    // closed counts. With an interval of 600 seconds and a start 200 seconds ago, the event says
    // 400.
    _startTime = row().lifeCounterStartTime;
    if (_startTime == 0 || isRestart) {
        _startTime = now() - carried;
        write("life_counter_start_time", _startTime);
    }
    dispatchEvent(
        LifeTimerEvent(LifeTimerEvent::START, static_cast<int>(CoreConfig::LIFE_INTERVAL() - (now() - _startTime))));
    // The old ticker goes first, or a restart would leave two running.
    RunLoop::instance().cancelTimer(_ticker);
    _ticker = RunLoop::instance().setTimer(*this, SECOND, [this] { tick(); }, true);
}

void LifeTimer::tick() {
    if (!_isRunning) return;
    const std::int64_t elapsed = now() - _startTime;
    const int interval = CoreConfig::LIFE_INTERVAL();
    // A refill dispatches events, and the flag keeps a tick that comes during one from giving the
    // same lives again.
    if (elapsed >= interval && !_isRefilling) refill(elapsed);
    dispatchEvent(LifeTimerEvent(LifeTimerEvent::UPDATE, static_cast<int>(interval - std::abs(elapsed))));
}

void LifeTimer::refill(std::int64_t elapsed) {
    _isRefilling = true;
    initialize();  // a present may have started the clock first, and a card for more lives may have come since
    const int interval = CoreConfig::LIFE_INTERVAL();
    ARModel::Transaction transaction;  // or the next start would give the same lives again
    // With an interval of 600 seconds, 1500 elapsed give 2 lives and carry 300 over, so the next
    // is due in 300. The cap is applied before the cast, so even a very long absence fits an int.
    if (_setLife(static_cast<int>(std::min<std::int64_t>(elapsed / interval, maxLife))) < maxLife) {
        beginInterval(true, elapsed % interval);
    } else if (_isRunning) {
        // Reached only if `LifeSignal::change` hasn't already stopped the clock within `_setLife`,
        // as it does when the lives reach `MAX_LIFE`.
        stop();
        exit();
    }
    transaction.release();
    dispatchEvent(LifeTimerEvent(LifeTimerEvent::COMPLETE, 0));
    _isRefilling = false;
}

int LifeTimer::_setLife(int recoverdCount) {
    const int before = row().life;
    // A smaller gauge than the player's lives takes none away.
    const int life = std::max(before, std::min(before + recoverdCount, maxLife));
    // With a `maxLife` of 5, 3 lives and 4 due make 5, while 7 lives stay 7. The row is written
    // before the signal, whose listeners may read it.
    write("life", life);
    LifeSignal::getInstance().change(before, life);
    return life;
}

bool LifeTimer::correctStartTime() {
    // A start in the future would make the elapsed time negative, and no life would come until the
    // clock had caught up.
    if (_startTime <= now()) return false;
    _startTime = now();
    write("life_counter_start_time", _startTime);
    return true;
}
