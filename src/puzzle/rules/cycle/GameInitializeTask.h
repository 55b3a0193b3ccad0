#pragma once

#include "puzzle/rules/cycle/Task.h"

// Brings every record, both limits, the screen and the field to the start of a new play. The order matters.
class GameInitializeTask : public Task {
protected:
    void act() override;
};
