#include <cstdlib>

#include "Figure.h"
#include "platform/flow/Clock.h"
#include "player/PlayerFolder.h"

// usage: measure [WORD]
int main(int count, char** arguments) {
    setenv("GALLIUM_NOOP", "1", 1);  // the GPU's own work takes no time of the game
    const PlayerFolder folder;
    // A day without an event that opens its page over the map.
    Clock::instance().setSinceEpoch(1'417'392'000'000);
    return Figure::reportAll(count > 1 ? arguments[1] : "") ? 0 : 1;
}
