#pragma once

#include <string>
#include <string_view>

#include "server/Request.h"

// What the operator writes to every player, in the name of Tobbin, who is on his side.
struct Letter {
    std::string_view name;
    std::string_view title, body;
    int lives = 0;  // life coins that come with it
    int level = 0;  // the player gets it once he has won this level

    // Written when there is a reason, to who has no friends who could do so.
    static constexpr std::string_view PRESENT = "present", THANKS = "thanks";

    std::string text() const;  // the body, and what comes with it

    static const Letter* find(std::string_view name);
    static const Letter& present(int turn);  // another one each time

    static std::vector<const Letter*> takeDue(Request& request);  // those that the player has not had yet
    static void skipAllButLastLand(Request& request);             // for who comes with many lands at once
    static Json sender(const Request& request);
};
