#pragma once

#include "puzzle/rules/cycle/Task.h"

// Every carousel carries all that lies on the six cells around it one cell on.
class RotateCarouselTask : public Task {
protected:
    void act() override;
};
