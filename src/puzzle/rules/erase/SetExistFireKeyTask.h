#pragma once

#include "puzzle/rules/cycle/Task.h"

// Looks for a key that has come to rest on a wall.
class SetExistFireKeyTask : public Task {
protected:
    void act() override;
};
