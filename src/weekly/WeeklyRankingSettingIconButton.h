#pragma once

#include <functional>

#include "platform/drawing/Image.h"
#include "ui/LightSpriteBalloonButton.h"

// One of the icons among which the player chooses his own for the national ranking.
class WeeklyRankingSettingIconButton : public LightSpriteBalloonButton {
public:
    static constexpr int COUNT = 10;

    explicit WeeklyRankingSettingIconButton(int index);

    void setCurrent(bool isCurrent);  // in a bright frame

private:
    Owned<Image> _icon, _frame;
};
