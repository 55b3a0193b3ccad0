#pragma once

#include <string>
#include <vector>

#include "player/TestServer.h"

// What a script says to the server, as Script.h lists it; false for words that make no sense.
bool tellServer(TestServer& server, const std::vector<std::string>& words);
