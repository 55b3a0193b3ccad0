#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "platform/network/OAuth.h"

// What a server has to know before it can answer.
struct ServerSetup {
    static ServerSetup fromSettings();  // on the game's thread
    void learnPlayer();                 // likewise, from his own database, which may outlive the server's

    std::filesystem::path database = ":memory:";  // keeps nothing
    std::filesystem::path served;                 // the folder with the files and pages that it serves
    std::string key;                              // of the payload cipher, the same as the game's
    std::string playerPrefix;                     // in front of the digits of a player's id, the same as the game's
    std::string address;                          // under which the game reaches it; for pages and pictures
    OAuthToken twitterProgram;                    // the game, as Twitter knows it
    std::string ownAddresses;                     // what addresses begin with that lead into the game
    std::filesystem::path program;  // is started with such an address; without it a page shows the address as a link
    std::string player;             // who plays on this machine, and
    std::map<int, int> items;       // what he has: a server that is made anew begins with it
    bool isForTests = false;        // gives a session to whoever names a player
};

// Where the settings name no host for a network, the server below `server.data` plays it.
void leadToNetworks();
