#pragma once

#include <string>

// A person as pickers, rankings and messages see one: the player, a friend or somebody to invite.
struct IPersonContext {
    std::string nickname;
    std::string memid;
    std::string fbID;
    std::string twID;
    std::string iconURL;
};
