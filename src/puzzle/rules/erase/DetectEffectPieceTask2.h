#pragma once

#include <vector>

#include "puzzle/rules/cycle/Task.h"
#include "puzzle/rules/erase/BillLine.h"
#include "puzzle/view/pieces/BasicPiece.h"

// All fired bills sweep their lines at once, or all fired persons their colors. It marks what they erase, fires the
// resting pieces that they reach, and lists the blocks that are hit.
class DetectEffectPieceTask2 : public Task {
public:
    explicit DetectEffectPieceTask2(bool isBill) : _isBill(isBill) {}

protected:
    void act() override;

private:
    struct Fired {
        BasicPiece* piece;
        std::vector<SweepPoint> sweep;
    };

    std::vector<Fired> detect() const;
    void sweepLines(Fired& bill, unsigned code) const;
    void sweepColor(Fired& person) const;
    void hitGlass(const Fired& fired) const;
    void mark(const Fired& fired) const;
    void markPiece(const Fired& fired, const SweepPoint& point) const;
    void markBlock(const Fired& fired, const SweepPoint& point, Piece* block) const;
    void endWave(const std::vector<Fired>& wave) const;

    bool _isBill;
};
