/*
 * Reports the figures whose names contain the given word, or all without one.
 */
#include "Figure.h"
#include "player/PlayerFolder.h"
#include "player/Tool.h"

// usage: measure [WORD]
int main(int count, char** arguments) {
    const PlayerFolder folder;
    tool::beginOrdinaryDay();
    return Figure::reportAll(count > 1 ? arguments[1] : "") ? 0 : 1;
}
