#include <cstdio>
#include <cstdlib>

#include "app/Content.h"
#include "platform/data/Random.h"
#include "platform/drawing/MissingContent.h"
#include "platform/flow/Clock.h"
#include "platform/flow/Owner.h"
#include "player/Fumbler.h"
#include "player/PlayerFolder.h"

// usage: random_touches LEVEL TOUCHES [SEED]
int main(int count, char** arguments) {
    if (count < 3) return 2;
    const int level = std::atoi(arguments[1]);
    const int touches = std::atoi(arguments[2]);
    const unsigned seed = count > 3 ? static_cast<unsigned>(std::atoi(arguments[3])) : 1;
    const PlayerFolder folder;
    Clock::instance().setSinceEpoch(seed);
    Random::instance().seed(seed);
    loadContent();

    const bool isFine = Fumbler(seed).fumble(level, touches);
    freeReleased();
    for (const std::string& missing : missingContent::all()) std::printf("missing %s\n", missing.c_str());
    std::printf("%3d  %d touches%s\n", level, touches, isFine ? "" : ", STUCK");
    return isFine && missingContent::all().empty() ? 0 : 1;
}
