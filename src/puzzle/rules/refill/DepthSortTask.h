#pragma once

#include "puzzle/rules/cycle/Task.h"

// Draws dynamite and persons over the other pieces of their layer.
class DepthSortTask : public Task {
protected:
    void act() override;
};
