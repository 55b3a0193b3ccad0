#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/BaseLevelContext.h"
#include "data/GameStageType.h"
#include "data/ItemContext.h"

// What is to be played. Without a record, an interrupted play is taken up.
struct PlaySetup {
    std::string stageType{GameStageType::NORMAL_STAGE};
    std::shared_ptr<BaseLevelContext> level = nullptr;  // of the kind that the stage asks for
    std::vector<ItemContext> items = {};
};
