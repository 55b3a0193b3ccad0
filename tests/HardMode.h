#pragma once

#include <utility>

#include "data/Param.h"

// The harder stages, as long as this exists.
class HardMode {
public:
    explicit HardMode(bool isOn = true) : _before(std::exchange(Param::extraStageMode, isOn)) {}
    ~HardMode() { Param::extraStageMode = _before; }
    HardMode(const HardMode&) = delete;
    HardMode& operator=(const HardMode&) = delete;

private:
    bool _before;
};
