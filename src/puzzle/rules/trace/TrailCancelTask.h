#pragma once

#include "puzzle/rules/cycle/Task.h"

// Takes the marks of a trace off all pieces.
class TrailCancelTask : public Task {
protected:
    void act() override;
};
