#pragma once

#include "puzzle/rules/Task.h"

// Turns the rotating fences by one step.
class RotateFenceTask : public Task {
protected:
    void act() override;
};
