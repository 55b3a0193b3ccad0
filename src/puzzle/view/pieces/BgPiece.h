#pragma once

#include "puzzle/view/pieces/PieceBase.h"

// The hexagon at the bottom of a cell.
class BgPiece : public PieceBase {
public:
    void initialize(bool stopAll = true) override;
    void restore() override;
    void updateSwing(MapItemData& cell) override;
};
