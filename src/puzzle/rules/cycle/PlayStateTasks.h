#pragma once

#include "puzzle/rules/cycle/Task.h"

// Whether the play goes on.
class SetGameEnabeTask : public Task {
protected:
    void act() override;
};

// Whether the play is won now.
class SetGameResultTask : public Task {
protected:
    void act() override;
};
