#pragma once

#include "puzzle/rules/cycle/Task.h"

// Bonus time spends up to three turns or seconds, a double bill for each.
class EvolveByResourceTask : public Task {
protected:
    void act() override;
};
