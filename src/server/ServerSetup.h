#pragma once

#include <filesystem>
#include <string>

// What a server has to know before it can answer.
struct ServerSetup {
    static ServerSetup fromSettings();  // on the game's thread

    std::filesystem::path database = ":memory:";  // keeps nothing
    std::filesystem::path served;                 // the folder with the files and pages that it serves
    std::string key;                              // of the payload cipher, the same as the game's
    std::string playerPrefix;                     // in front of the digits of a player's id, the same as the game's
    std::string address;                          // under which the game reaches it; for pages and pictures
    bool isForTests = false;                      // gives a session to whoever names a player
};
