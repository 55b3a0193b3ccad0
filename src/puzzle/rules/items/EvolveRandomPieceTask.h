#pragma once

#include "puzzle/rules/cycle/Task.h"

// Turns a coin that chance picks into a double bill that fires.
class EvolveRandomPieceTask : public Task {
protected:
    void act() override;
};
