#pragma once

#include "server/Answer.h"
#include "server/Request.h"

// What a player has reached, level by level. A level of the hard mode is its id + 100000.
namespace playResults {

bool isLevel(int stage);

// False for a result that is known already: the same player, level and start are the same play.
bool isNew(Request& request, int stage);

// Only ever raises what is kept of a level.
void keep(Request& request, int stage, bool isCleared, int score, int stars);

void useItems(Request& request);  // those that the play took along

int bestStars(const Request& request);                      // of all levels together
int lastCleared(const Request& request, int from, int to);  // -1 for none

}  // namespace playResults

Answer registerSpecialResult(Request& request);  // of a special stage, which arrives at the same path
