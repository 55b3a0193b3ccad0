#pragma once

#include "platform/data/Json.h"

// What the game ships of the levels, the items and the way over the map. Whoever changes any of it gives the descriptor
// a new version, or older databases keep what they have.
namespace CoreEmbed {

Json UpdateDB();  // the descriptor: `version` and what is to be written anew
Json LevelDB();   // `levels`, each with its neighbours
Json ItemDB();    // `items`
Json Geom();      // `symbols`, the points of the map in the order of the way

}  // namespace CoreEmbed
