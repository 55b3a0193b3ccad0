#pragma once

#include "puzzle/rules/cycle/Task.h"

// Bonus time fires what the field holds: bills first, then double bills, then persons.
class EnforceFirePieceTask : public Task {
protected:
    void act() override;
};
