#pragma once

#include "server/Week.h"

// From Friday to Sunday players are invited to play with their friends. Its page tells how.
namespace campaign {

constexpr std::string_view PAGE = "campaign.html";

// Of the one that is on; 0 when there is none.
constexpr int number(std::int64_t now) {
    const Week week = Week::at(now);
    return now - week.begin() < 4 * DAY ? 0 : week.number;
}

}  // namespace campaign
