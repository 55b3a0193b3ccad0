#pragma once

#include "data/EventStatus.h"
#include "server/Week.h"

// From Friday to Sunday players get a present, and a page invites them to play with friends.
namespace campaign {

// Of the one that is on; 0 when there is none.
constexpr int number(std::int64_t now) {
    const Week week = Week::at(now);
    return now - week.begin() < 4 * DAY ? 0 : week.number;
}
constexpr std::string_view status(std::int64_t now) {
    return number(now) > 0 ? CampaignEventStatus::OPEN : CampaignEventStatus::NONE;
}

}  // namespace campaign
