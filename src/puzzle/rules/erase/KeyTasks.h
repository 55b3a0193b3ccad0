#pragma once

#include "puzzle/rules/cycle/Task.h"

// Looks for a key that has come to rest on a wall.
class SetExistFireKeyTask : public Task {
protected:
    void act() override;
};

// A key on a wall opens that one and all others around it.
class DetectEffectKeyIconTask : public Task {
protected:
    void act() override;
};
