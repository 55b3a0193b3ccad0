#pragma once

#include "puzzle/view/pieces/DropPiece.h"

// Falls with its column and opens the walls around the one that it lands on.
class KeyIconPiece : public DropPiece {
public:
    KeyIconPiece();
    void setAsset2(const Textures& textures) override;
    void vanish(double wait = 0, bool isMute = false) override;
};
