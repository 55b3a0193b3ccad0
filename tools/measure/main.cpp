#include "Figure.h"
#include "player/PlayerFolder.h"

// usage: measure [WORD]
int main(int count, char** arguments) {
    const PlayerFolder folder;
    return Figure::reportAll(count > 1 ? arguments[1] : "") ? 0 : 1;
}
