#pragma once

#include <string_view>

#include "server/Request.h"

struct GreatPerson;

// Stages that are won one after the other, and on which the player's friends travel beside him: those of the map, or the
// harder ones of a land.
struct Road {
    static Road map();
    static Road harder(int area);

    // The last stage that he has won, at least the first. He stays there until friends play on.
    int reachedBy(const Request& request, const GreatPerson& person) const;
    int travel(const Request& request, const GreatPerson& person) const;  // he plays on, up to today
    void goOn(const Request& request, const GreatPerson& person) const;   // he wins the next one

    int first, last;  // by the server's numbers

    static constexpr std::string_view TABLES =
        "CREATE TABLE IF NOT EXISTS friend_places (player TEXT, person TEXT, road INTEGER, stage REAL, day INTEGER,"
        " PRIMARY KEY (player, person, road)) WITHOUT ROWID;";
};
