#pragma once

#include "server/Request.h"

// The card that each player may scratch once a day.
namespace scratch {

bool isPlayed(const Request& request);

}
