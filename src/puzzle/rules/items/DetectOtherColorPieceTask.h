#pragma once

#include "puzzle/rules/cycle/Task.h"

// Marks every piece of one more color, which chance picks among those on the field.
class DetectOtherColorPieceTask : public Task {
protected:
    void act() override;
};
