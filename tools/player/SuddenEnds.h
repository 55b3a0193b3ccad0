#pragma once

#include <string>

// Ends games at random moments, as a power cut would, and looks at what is left: a play that was won, lost or left is over and
// has cost a life at most, and every result that the player has seen kept is there, here and on the server, and counted once.
struct SuddenEnds {
    int count = 50;
    unsigned seed = 1;
    bool isServerInside = true;  // it ends with the game; otherwise it is a program of its own

    std::string run();  // what went wrong; empty when nothing did. To be called before there are other threads.

    int results = 0;  // that were kept
};
