#pragma once

#include "platform/Sprite.h"

// The chain that the player is tracing: a segment for each step, and a preview where it would make a bill or a person.
class LineView : public Sprite {
public:
    // One step between two exact cell centres. `mode` is the code that the chain would make of the new piece.
    void pushLine([[maybe_unused]] Point from, [[maybe_unused]] Point to, [[maybe_unused]] unsigned mode,
                  [[maybe_unused]] int colorId, [[maybe_unused]] int updateType) {}
    void popLine([[maybe_unused]] unsigned mode) {}  // the last step, with the same code
    void clearAllLine() {}
};
