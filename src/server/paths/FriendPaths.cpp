/*
 * Tells the player how far his friends, the great persons, have come on the map and on the harder
 * roads, and which favors are still open between them. Without a link the list is empty.
 */
#include "data/CoreConfig.h"
#include "server/Favors.h"
#include "server/GreatPersons.h"
#include "server/PathGroup.h"
#include "server/Road.h"

namespace {

constexpr int MONEY_OF_A_LEVEL = 200;  // for each percent of a good result

// In all lands whose stages he has won on the map.
Json harderStages(const Request& request, const GreatPerson& person, int level) {
    Json lands = Json::array();
    // One entry for each land won, so somebody who hasn't finished the first land gets an empty
    // list.
    for (int area = 0; area < CoreConfig::areasWon(level); ++area) {
        lands.push(Json::object({{"area", area}, {"stage", Road::harder(area).reachedBy(request, person)}}));
    }
    return lands;
}

Answer progress(Request& request) {
    // Comes before anything is read, and also without a link, so that the rows below show where
    // everybody stands after it.
    greatPersons::travel(request);
    Json friends = Json::array();
    if (greatPersons::isLinked(request)) {
        for (const GreatPerson& person : greatPersons::all()) {
            const int level = greatPersons::progress(request, person);
            const std::string id = greatPersons::idOf(request, person);
            Json row = greatPersons::describe(request, person);
            row.set("stage", level);
            row.set("extra_stage", harderStages(request, person, level));
            // Levels count from 0: at level 9 with a skill of 100 this is 10 * 100 * 200 = 200
            // 000.
            row.set("total_score", (level + 1) * person.skill * MONEY_OF_A_LEVEL);
            row.set("total_stars", greatPersons::stars(request, person));
            // Both are true for as long as the favor has not been done.
            row.set("life_present", !favors::isDone(request, id, favors::LIFE));
            row.set("life_request", !favors::isDone(request, id, favors::REQUEST));
            friends.push(std::move(row));
        }
    }
    return Json::object({{"friends", friends}});
}

}  // namespace

const PathGroup& friendPaths() {
    static const PathGroup group{{{"/friend/progress", progress}}, Road::TABLES};
    return group;
}
