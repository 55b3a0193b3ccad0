#pragma once

#include <functional>
#include <string>

#include "platform/data/FolderClaim.h"
#include "platform/flow/Owner.h"

// A player runs one game at a time. Who starts it once more wants to see the one that runs; browsers hand an address of
// the game's own kind back by starting the game with it. That second start calls the first one and ends.
class SecondStart : public Owner {
public:
    // In the game that runs: hears of the others. An address follows as an invoke event.
    explicit SecondStart(std::function<void()> called);
    ~SecondStart() override;

    // True when another game has the folder. It was called, or hears nothing for all of the time.
    static constexpr unsigned PATIENCE = 10;  // seconds
    static bool isOne(const FolderClaim& claim);

    static bool isOwnAddress(const std::string& address);
    static bool passOn(const std::string& address);  // false when no game runs; may be empty

private:
    void look();

    std::function<void()> _called;
    int _socket;
};
