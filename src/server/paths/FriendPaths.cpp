#include "server/Favors.h"
#include "server/GreatPersons.h"
#include "server/PathGroup.h"

namespace {

constexpr int LIFE_COIN = 10005;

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

// No network is there to link with yet, so the link stays as it is.
Answer link(Request& request) {
    Json data = greatPersons::describePlayer(request);
    for (const std::string_view key : {"fbid", "twid", "icon_url"}) {
        if (!data.contains(key)) data.set(key, "");
    }
    return data;
}

Answer nothing(Request&) {
    return {};
}

Answer invitable(Request&) {
    return Json::object({{"invite_list", Json::array()}});
}

Answer notInvitable(Request&) {
    return Json::object({{"invite_exclude_fbid_list", Json::array()}});
}

Answer invite(Request&) {
    return Json::object({{"item_id", LIFE_COIN}, {"item_name", "ライフコイン"}, {"gift_count", 0}});
}

}  // namespace

const PathGroup& friendPaths() {
    static const PathGroup group{{
        {"/friend/progress", progress},
        {"/member/facebookid", link},
        {"/member/twitterid", link},
        {"/twitter/update", nothing},
        {"/facebook/invitelist", invitable},
        {"/facebook/inviteexlist", notInvitable},
        {"/facebook/sendinvite", invite},
    }};
    return group;
}
