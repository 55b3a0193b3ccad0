#pragma once

#include "puzzle/rules/Task.h"

// Looks for a key that has come to rest on a wall.
class SetExistFireKeyTask : public Task {
protected:
    void act() override;
};
