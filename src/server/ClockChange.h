#pragma once

#include "server/Request.h"

// A clock that was ahead once has left moments behind that are still to come, and all that waits for them would wait on.
// They are now instead.
void endWaitForWrongClock(Request& request);
