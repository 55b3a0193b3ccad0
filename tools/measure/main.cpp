#include <cstdlib>

#include "Figure.h"
#include "player/PlayerFolder.h"
#include "player/Tool.h"

// usage: measure [WORD]
int main(int count, char** arguments) {
    setenv("GALLIUM_NOOP", "1", 1);  // the GPU's own work takes no time of the game
    const PlayerFolder folder;
    tool::beginOrdinaryDay();
    return Figure::reportAll(count > 1 ? arguments[1] : "") ? 0 : 1;
}
