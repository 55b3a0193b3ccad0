#pragma once

#include "puzzle/view/board/IBoardRules.h"

// What the rules do to the opening board of a play.
class BoardRules : public IBoardRules {
public:
    int tutorialColor(int cell) const override;
    void sortDepth() override;
    void shuffle(bool useRetry) override;
};
