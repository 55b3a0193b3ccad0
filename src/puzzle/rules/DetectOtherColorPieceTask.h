#pragma once

#include "puzzle/rules/Task.h"

// Marks every piece of one more colour, which chance picks among those on the field.
class DetectOtherColorPieceTask : public Task {
protected:
    void act() override;
};
