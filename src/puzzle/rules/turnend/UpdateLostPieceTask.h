#pragma once

#include "puzzle/rules/cycle/Task.h"

// Shows how close crumbling cells are to falling, and lets those fall that are worn out.
class UpdateLostPieceTask : public Task {
protected:
    void act() override;
};
