#include "server/Favors.h"
#include "server/GreatPersons.h"
#include "server/PathGroup.h"

namespace {

Answer progress(Request& request) {
    Json friends = Json::array();
    if (greatPersons::isLinked(request)) {
        for (const GreatPerson& person : greatPersons::all()) {
            const int level = greatPersons::progress(request, person);
            const std::string id = greatPersons::idOf(request, person);
            Json row = greatPersons::describe(request, person);
            row.set("stage", level);
            row.set("extra_stage", Json::array());
            row.set("total_score", (level + 1) * greatPersons::score(person, 0));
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
    static const PathGroup group{{
        {"/friend/progress", progress},
    }};
    return group;
}
