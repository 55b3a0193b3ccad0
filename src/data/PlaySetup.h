#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/BaseLevelContext.h"
#include "data/GameStageType.h"
#include "data/ItemContext.h"

// What is to be played, as the map or a start window chooses it; all else follows from what the player has. An interrupted
// play that was taken up holds over it.
struct PlaySetup {
    std::string stageType{GameStageType::NORMAL_STAGE};
    std::shared_ptr<BaseLevelContext> level = nullptr;  // a LevelContext, or that of the week or of the event
    std::vector<ItemContext> items = {};                // as the player's items list them, with `freeUse`
    bool takesLife = false;                             // as soon as it has begun, not only when it is lost
};
