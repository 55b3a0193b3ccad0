#pragma once

#include <vector>

#include "session/hud/ConditionItem.h"

// The clear conditions of the stage, in place of the money.
class ConditionBar : public AbstructGamePartsContainer {
public:
    void update();
    void onFinishGame();  // celebrates

protected:
    void _initialized() override;

private:
    std::vector<ConditionItem*> _items;
};
