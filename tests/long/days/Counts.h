#pragma once

#include "data/tables/SqlDatabase.h"

// What the player has, by the same names on both sides.
namespace counts {

Json here();
Json there(SqlDatabase& server);
Json itemsThere(SqlDatabase& server);

}  // namespace counts
