#pragma once

#include <string>

#include "platform/flow/Owner.h"

// Browsers hand an address of the game's own kind back by starting the game with it. That second start passes it to the
// game that runs already and ends; the running one sends it as an invoke event.
class SecondStart : public Owner {
public:
    SecondStart();  // listens, unless another game of this player does
    ~SecondStart() override;

    static bool isOwnAddress(const std::string& address);
    static bool passOn(const std::string& address);  // false when no game runs

private:
    void look();

    int _socket = -1;
};
