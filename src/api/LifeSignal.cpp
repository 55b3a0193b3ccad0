#include "api/LifeSignal.h"

#include "api/LifeTimer.h"
#include "data/SelfStatus.h"
#include "data/tables/Life.h"

LifeSignal& LifeSignal::getInstance() {
    static LifeSignal signal;
    return signal;
}

LifeSignal::LifeSignal() {
    SelfStatus::getInstance().addEventListener(SelfStatus::MAX_LIFE_RAISED, *this, &LifeSignal::maximumRaised);
}

void LifeSignal::maximumRaised() {
    dispatchEvent(LifeEvent(LifeEvent::UPDATE_MAX, -1, -1));
}

void LifeSignal::change(int lastLife, int changedLife) {
    dispatchEvent(LifeEvent(LifeEvent::CHANGE, lastLife, changedLife));
    LifeTimer& timer = LifeTimer::getInstance();
    if (changedLife < SelfStatus::getInstance().MAX_LIFE()) {
        timer.start();
        return;
    }
    if (timer.isRunning()) {
        dispatchEvent(LifeEvent(LifeEvent::FULL_COUNT, lastLife, changedLife));
        timer.stop();
    }
    // Also before the clock has begun to run: otherwise the next life that is lost would return at once.
    if (Life::getCtx(SelfStatus::getInstance().memid()).lifeCounterStartTime != 0) timer.exit();
}
