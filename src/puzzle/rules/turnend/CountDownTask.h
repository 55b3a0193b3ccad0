#pragma once

#include "puzzle/rules/cycle/Task.h"

// The end of a turn for all dynamite. One that runs out ends the play.
class CountDownTask : public Task {
protected:
    void act() override;
};
