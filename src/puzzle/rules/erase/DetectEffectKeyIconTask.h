#pragma once

#include "puzzle/rules/cycle/Task.h"

// A key on a wall opens that one and all others around it.
class DetectEffectKeyIconTask : public Task {
protected:
    void act() override;
};
