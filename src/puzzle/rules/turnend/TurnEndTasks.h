#pragma once

#include "puzzle/rules/cycle/Task.h"

// The end of a turn for all dynamite. One that runs out ends the play.
class CountDownTask : public Task {
protected:
    void act() override;
};

// A continue gives all dynamite more time.
class CountUpTask : public Task {
protected:
    void act() override;
};

// Turns the rotating fences by one step.
class RotateFenceTask : public Task {
protected:
    void act() override;
};

// Shows how close crumbling cells are to falling, and lets those fall that are worn out.
class UpdateLostPieceTask : public Task {
protected:
    void act() override;
};
