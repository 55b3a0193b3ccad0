#pragma once

#include <functional>

#include "puzzle/view/pieces/DropPiece.h"

// A block that breaks after one or more hits.
class BlockPiece : public DropPiece {
public:
    void restore() override;

protected:
    void breakUp(double wait, std::function<void()> fireDebris, std::string_view sound);  // and leave
    void takeHit(double wait, std::string_view sound, std::function<void()> show);        // and shake
};
