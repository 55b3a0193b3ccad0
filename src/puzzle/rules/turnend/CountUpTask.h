#pragma once

#include "puzzle/rules/cycle/Task.h"

// A continue gives all dynamite more time.
class CountUpTask : public Task {
protected:
    void act() override;
};
