#pragma once

#include <vector>

#include "puzzle/rules/cycle/Task.h"
#include "puzzle/rules/erase/EraseMode.h"
#include "puzzle/view/pieces/DropPiece.h"

// Lets the pieces on all marked cells vanish, and counts what they bring.
class EraseNormalPieceTask : public Task {
public:
    explicit EraseNormalPieceTask(EraseMode eraseMode) : _eraseMode(eraseMode) {}

protected:
    void act() override;

private:
    void erase(DropPiece& piece);
    void replaceChangePiece(DropPiece& piece);
    void vanish(DropPiece& piece);
    void countValue(const DropPiece& piece);

    EraseMode _eraseMode;
    std::vector<unsigned> _scoreCodes;
    std::vector<int> _energySet;  // of pieces that vanish at once
    int _diamondNum = 0;
};
