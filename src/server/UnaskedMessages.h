#pragma once

#include "server/Day.h"
#include "server/Request.h"

// What a player finds in his inbox without having done anything for it: letters, and what great persons think of by
// themselves, as friends do.
namespace unaskedMessages {

constexpr std::int64_t BETWEEN_PRESENTS = 8 * HOUR, MOST_BETWEEN_QUESTIONS = 84 * HOUR;

void send(Request& request);  // what is due since the player last looked

}  // namespace unaskedMessages
