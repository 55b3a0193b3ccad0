#pragma once

#include <string>

#include "server/Day.h"
#include "server/Request.h"

// What lies in the players' inboxes, or is on its way there.
namespace messages {

struct Message {
    std::string_view type;  // as the game tells them apart
    std::string to;
    std::string from;  // a player, or the name of a letter
    std::int64_t arrives;
    int lives = 0;  // life coins that come with it
    bool canBeAnswered = false;
    int checkpoint = -1;  // for which help is asked
};

// The kinds of which players write, and the operator's.
constexpr std::string_view LIFE_REQUEST = "R", REQUEST_REPLY = "E", PRESENT = "S", RETURN_GIFT = "O",
                           UNLOCK_REQUEST = "U", UNLOCK_REPLY = "C", LETTER = "M";

constexpr std::int64_t KEPT = 14 * DAY;

void send(Request& request, const Message& message);
void hide(Request& request, int id);  // whoever sees it still may open it

int unread(const Request& request);
Json inbox(const Request& request);
Json take(Request& request, int id);  // off the list; null when it isn't there

// Who sent the message that came with a token; empty when there is none, and each serves once.
Json takeToken(Request& request, const std::string& token);

}  // namespace messages
