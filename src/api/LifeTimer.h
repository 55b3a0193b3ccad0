#pragma once

#include <cstdint>

#include "platform/flow/EventDispatcher.h"

// The clock that gives lives back, one after each interval. Its start lies in the database, so time also passes while
// the game is closed.
class LifeTimer : public EventDispatcher {
public:
    static LifeTimer& getInstance();

    void initialize();  // takes over how many lives there can be
    void start();       // unless the lives are full
    void stop();
    void exit();  // no life is on its way any more
    void tick();

    bool correctStartTime();  // for a device whose clock was set back
    int _setLife(int recoverdCount);

    bool isRunning() const { return _isRunning; }

    int maxLife = 5;  // to which it fills up

private:
    LifeTimer() = default;
    void beginInterval(bool isRestart, std::int64_t carried);
    void refill(std::int64_t elapsed);

    std::int64_t _startTime = 0;  // whole seconds since the epoch
    bool _isRunning = false;
    bool _isRefilling = false;
    int _ticker = 0;
};

// What the clock says: how many seconds are left.
class LifeTimerEvent : public Event {
public:
    static inline const EventType START{"start"};
    static inline const EventType UPDATE{"update"};
    static inline const EventType COMPLETE{"recoverd"};
    static inline const EventType EXIT{"exit"};

    LifeTimerEvent(EventType type, int interval) : Event(type), interval(interval) {}

    int interval;
};
