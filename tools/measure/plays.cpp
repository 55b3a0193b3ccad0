#include "Figure.h"
#include "app/Content.h"
#include "platform/flow/Clock.h"
#include "player/Player.h"

namespace {

// A thousand times as fast as a person sees it.
const Figure FRAMES("1,000 frames of plays, over a win of each stage of Japan", 1000.0 / 60, "ms", [] {
    loadContent();
    const std::vector<Recording> wins = Recording::storedWins(0);
    const auto start = Clock::instance().sinceStart();
    constexpr int RUNS = 3;
    const double best = millisecondsOf(
        [&] {
            for (const Recording& win : wins) player::replay(win);
        },
        RUNS);
    const double seconds = static_cast<double>(Clock::instance().sinceStart() - start) / RUNS / 1000;
    return best / (seconds * 60) * 1000;
});

}  // namespace
