#pragma once

#include "puzzle/rules/cycle/Task.h"

// Opens all shutters, once the score has been reached.
class UnlockShutterTask : public Task {
protected:
    void act() override;
};
