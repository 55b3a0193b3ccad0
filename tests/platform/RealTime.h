#pragma once

#include <chrono>
#include <thread>

#include "platform/flow/RunLoop.h"

// Lets time pass until something from outside the game is there, such as another thread or program. A busy machine may
// keep that back for long, so the game's time goes no faster than the real one: nothing that waits for it runs out of
// patience. False when it never came.
template <class Condition>
bool passUntil(Condition isThere) {
    using Clock = std::chrono::steady_clock;
    for (const auto end = Clock::now() + std::chrono::minutes(1); !isThere();) {
        if (Clock::now() > end) return false;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        RunLoop::instance().advanceMilliseconds(1);
    }
    return true;
}
