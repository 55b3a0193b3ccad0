#pragma once

#include "puzzle/rules/Task.h"

// Whether the play goes on.
class SetGameEnabeTask : public Task {
protected:
    void act() override;
};
