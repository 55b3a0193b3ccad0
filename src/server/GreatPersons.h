#pragma once

#include <span>
#include <string_view>

#include "server/Request.h"

// Friends for a player who is alone with his machine. They travel the same map, and answer what one sends them.
struct GreatPerson {
    std::string_view number;  // of the player's id that he has
    std::string_view name;
    int seed;             // of all his luck: 1 to 40, and nobody else's
    double levelsPerDay;  // that he wins in an event; who wins more there rests seldomer on the map, too
    int skill;            // percent of a good result, in stages and in the week's ranking: 50 to 120
    int minutesToAnswer;  // when one asks him for something
};

namespace greatPersons {

std::span<const GreatPerson> all();
const GreatPerson* find(const Request& request, std::string_view id);

std::string idOf(const Request& request, const GreatPerson& person);
// All play on, up to today. Messages and the map begin with it, so that they fit together.
void travel(const Request& request);
int progress(const Request& request, const GreatPerson& person);  // the last level that he has won on the map
int stars(const Request& request, const GreatPerson& person);  // that his money brings, on the map and in harder stages
bool hasWon(const Request& request, const GreatPerson& person, int stage);  // also one of an event
int score(const Request& request, const GreatPerson& person, int stage);    // 0 where the goal isn't known

// How any list names a person: with the id of the network that the player is linked with now, and no other.
Json describe(const Request& request, const GreatPerson& person);
Json describePlayer(const Request& request);
bool isLinked(const Request& request);

}  // namespace greatPersons
