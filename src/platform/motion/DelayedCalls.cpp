#include <algorithm>
#include <vector>

#include "platform/flow/Lasting.h"
#include "platform/motion/Tween.h"

namespace {

struct DelayedCall {
    int number;
    double due;  // on the clock below
    Ref<Owner> owner;
    std::function<void()> function;
};

std::vector<DelayedCall>& waiting = makeLasting<std::vector<DelayedCall>>();
double now = 0;  // frames
int lastNumber = 0;

}  // namespace

int tween::delayedCall(Owner& owner, double seconds, std::function<void()> function) {
    constexpr double NEARLY = 1e-5;  // half a second is 30 frames, not 30 and a bit
    waiting.push_back({++lastNumber, now + std::max(1.0, seconds * 60 - NEARLY), owner, std::move(function)});
    return lastNumber;
}

void tween::cancelDelayedCall(int call) {
    std::erase_if(waiting, [call](const DelayedCall& delayed) { return delayed.number == call; });
}

void tween::updateDelayedCalls() {
    ++now;
    for (;;) {
        // The next one is looked for anew each time: a call may cancel others.
        const auto isEarlier = [](const DelayedCall& a, const DelayedCall& b) { return a.due < b.due; };
        const auto next = std::ranges::min_element(waiting, isEarlier);
        if (next == waiting.end() || next->due > now) return;
        const DelayedCall due = std::move(*next);
        waiting.erase(next);
        if (due.owner) due.function();
    }
}
