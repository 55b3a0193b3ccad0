#pragma once

#include <string>
#include <string_view>

#include "server/Request.h"

// What a player has done for a friend, or asked him for; most of it once a day.
namespace favors {

constexpr std::string_view LIFE = "life", REQUEST = "request", UNLOCK = "unlock";

bool isDone(const Request& request, const std::string& friendId, std::string_view kind);
bool note(Request& request, const std::string& friendId, std::string_view kind);  // false when it was done today

// Help with a checkpoint, which each friend gives once.
constexpr std::int64_t NOT_YET = INT64_MAX / 1024;  // in place of the time when he answers
bool isAsked(const Request& request, const std::string& friendId, int checkpoint);
bool ask(Request& request, const std::string& friendId, int checkpoint, std::int64_t answeredAt);
int answers(const Request& request, int checkpoint);

}  // namespace favors
