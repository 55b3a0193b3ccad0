/*
 * Has a level touched at random and prints what content was missing and whether the play got
 * stuck. The seed sets the clock, the random numbers and the Fumbler alike, so that a run can be
 * repeated with the same words.
 */
#include <cstdio>
#include <stdexcept>

#include "app/Content.h"
#include "platform/data/Random.h"
#include "platform/drawing/MissingContent.h"
#include "platform/flow/Clock.h"
#include "platform/flow/Owner.h"
#include "player/Fumbler.h"
#include "player/PlayerFolder.h"
#include "player/Tool.h"

namespace {

bool fumble(const tool::Words& words) {
    if (words.size() < 2) throw std::runtime_error("a level or the touches are missing (see random_touches --help)");
    const int level = tool::level(words[0]), touches = tool::count(words[1]);
    const auto seed = static_cast<unsigned>(words.size() > 2 ? tool::count(words[2]) : 1);
    const PlayerFolder folder;
    // Both are set before the content is loaded, so that loading already runs under the seed.
    Clock::instance().setSinceEpoch(seed);
    Random::instance().seed(seed);
    loadContent();

    const bool isFine = Fumbler(seed).fumble(level, touches);
    freeReleased();
    for (const std::string& missing : missingContent::all()) std::printf("missing %s\n", missing.c_str());
    std::printf("%3d  %d touches%s\n", level, touches, isFine ? "" : ", STUCK");
    // Missing content fails the run too, even when nothing got stuck.
    return isFine && missingContent::all().empty();
}

}  // namespace

int main(int count, char** arguments) {
    return tool::run(count, arguments,
                     "LEVEL TOUCHES [SEED]\nTouches a play at random, and tells whether it got stuck.", fumble);
}
