#pragma once

#include "puzzle/rules/cycle/Task.h"

// The blast of all fired dynamite on the cells around it. One whose count has run out only takes blocks with it.
class DetectDynamitePieceTask : public Task {
protected:
    void act() override;
};
