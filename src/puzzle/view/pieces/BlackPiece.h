#pragma once

#include "puzzle/view/pieces/PieceBase.h"

// Dims a cell that the tutorial doesn't talk about.
class BlackPiece : public PieceBase {
public:
    void show();
    void hide();
};
