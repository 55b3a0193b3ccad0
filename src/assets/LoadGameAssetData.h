#pragma once

#include <string>

#include "data/GameStageType.h"

// Whose background and music are wanted.
struct LoadGameAssetData {
    int areaId = 0;
    std::string stageType{GameStageType::NORMAL_STAGE};
    bool extraStageMode = false;
    enum class Part { BOTH, BACKGROUND, MUSIC } part = Part::BOTH;
};
