#pragma once

#include <string>

#include "player/TestServer.h"

// The browser of a player by code. It shows what the game opened last.
namespace testBrowser {

// Follows a link of the page, counted from 1. What leads back into the game arrives there. False when there is no such link.
bool follow(TestServer& server, int link);

std::string text(TestServer& server);  // what can be read on the page; of others, and of mails, the address

}  // namespace testBrowser
