#include "data/CoreConfig.h"
#include "server/Favors.h"
#include "server/GreatPersons.h"
#include "server/PathGroup.h"
#include "server/Road.h"

namespace {

constexpr int MONEY_OF_A_LEVEL = 200;  // for each percent of a good result

Json harderProgress(const Request& request, const GreatPerson& person) {
    Json lands = Json::array();
    for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
        const int stage = greatPersons::harderProgress(request, person, area);
        if (stage >= 0) lands.push(Json::object({{"area", area}, {"stage", stage}}));
    }
    return lands;
}

Answer progress(Request& request) {
    Json friends = Json::array();
    if (greatPersons::isLinked(request)) {
        for (const GreatPerson& person : greatPersons::all()) {
            const int level = greatPersons::progress(request, person);
            const std::string id = greatPersons::idOf(request, person);
            Json row = greatPersons::describe(request, person);
            row.set("stage", level);
            row.set("extra_stage", harderProgress(request, person));
            row.set("total_score", (level + 1) * person.skill * MONEY_OF_A_LEVEL);
            row.set("total_stars", (level + 1) * 2);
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
