#pragma once

#include <memory>

#include "data/PlaySetup.h"
#include "puzzle/model/GameStateData.h"

// What a play begins with, from what was chosen for it and what the player has. From here on the board asks no table.
namespace playStart {

bool hasStage(const PlaySetup& setup);  // else there is nothing to play

// Takes the item that waits from the scratch card. An interrupted play decides for itself what it is; but a lesson
// is always taken from its beginning.
std::shared_ptr<const GameStateData> of(const PlaySetup& setup);

// Takes what a new play costs at once: its life, the item on trial and the count of losses that led to it.
void pay(const PlaySetup& setup);

}  // namespace playStart
