#pragma once

#include "puzzle/rules/cycle/Task.h"

// Whether the play goes on.
class SetGameEnabeTask : public Task {
protected:
    void act() override;
};
