#pragma once

#include <array>

#include "ui/PlateButton.h"

// A level of an event as a button: its name, the stars that were won there, and a mark for a new or a finished one.
class SpecialStageSelectButton : public PlateButton {
public:
    struct State {
        bool isOpen = false, isNew = true, isCleared = false;
        int stars = 0;
        bool hidesStars = false;  // until they are shown to land
    };
    SpecialStageSelectButton(int level, const State& state);

    // Bursts are shown in the layer.
    TweenPtr landStars(Sprite& layer);
    TweenPtr unlock(Sprite& layer);

protected:
    void _implTouchableEffect(bool, bool) override {}

private:
    void open(bool isOpen);
    void addIcon(const State& state);

    Sprite _starSet;
    std::array<Owned<Image>, 3> _stars;
    int _wonStars;
    Owned<Image> _label, _icon;
};
