#pragma once

#include "puzzle/rules/cycle/Task.h"

// Looks for fired pieces. Persons wait until no bill is left.
class SetExistFirePieceTask : public Task {
protected:
    void act() override;
};
