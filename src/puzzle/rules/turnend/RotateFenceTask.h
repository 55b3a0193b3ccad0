#pragma once

#include "puzzle/rules/cycle/Task.h"

// Turns the rotating fences by one step.
class RotateFenceTask : public Task {
protected:
    void act() override;
};
