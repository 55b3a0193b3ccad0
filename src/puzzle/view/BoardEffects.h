#pragma once

#include "platform/Owner.h"

class PuzzleView;

// What moves or lights the board as a whole. It never changes the play.
class BoardEffects : public Owner {
public:
    explicit BoardEffects([[maybe_unused]] PuzzleView& view) {}

    void prepare() {}  // once the board is built and placed
    void dispose() {}

    void brightEffect() {}  // a great person wipes a colour
    void startMoneyUpEffect() {}
    void stopMoneyUpEffect([[maybe_unused]] double seconds = 0) {}
    void damage([[maybe_unused]] bool isGameOver = true) {}

    // The arrows over columns that fall upward; nothing where there is none.
    void startGravityArrowEffect() {}
    void pauseGravityArrowEffect() {}
    void unPauseGravityArrowEffect() {}
};
