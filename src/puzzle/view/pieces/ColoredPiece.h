#pragma once

#include "puzzle/view/pieces/DropPiece.h"

// A falling piece of a kind of its own that has a color like a coin: one frame for each.
class ColoredPiece : public DropPiece {
public:
    void initialize(bool stopAll = true) override;
    void changeColor(int color) override;
    void changeRandomColor();  // drawn like a coin's; the caller sets the mode
    virtual void setTurn(unsigned /*code*/, bool /*isSaved*/ = false) {}  // of those that have a number

protected:
    virtual unsigned currentMode() const = 0;  // from its color and count

    void shrinkAway(double wait, double seconds, std::string_view sound = {});  // and leave
};
