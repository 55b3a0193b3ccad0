#pragma once

#include "puzzle/rules/items/ItemTask.h"

// Hits up to three flip tiles that chance picks, with the pieces on them. The caller erases what it marks.
class FlipCoinTask : public ItemTask {
protected:
    TweenPtr cutin() override;
    double apply() override;
};
