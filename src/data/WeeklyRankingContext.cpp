/*
 * Turns ranking rows into records and back, and finds one player's entry in a set. fromArray
 * replaces what the set held; getRnkingContext then searches it by the part of the memid after the
 * last colon, so ids with and without a prefix match each other.
 */
#include "data/WeeklyRankingContext.h"

#include <algorithm>

#include "data/Fields.h"

namespace {

// Both "a:42" and "42" give "42", and "a:" gives an empty view. The result points into the
// argument's text and must not outlive it.
std::string_view withoutPrefix(std::string_view memid) {
    return memid.substr(memid.rfind(':') + 1);  // npos + 1 is 0
}

}  // namespace

WeeklyRankingContext& WeeklyRankingContext::fromObject(const Json& object) {
    rank = fields::number(object, {"rank"});
    memid = fields::text(object, {"memid"});
    nickname = fields::text(object, {"nickname"});
    fbID = fields::text(object, {"fbid"});
    twID = fields::text(object, {"twid"});
    iconURL = fields::text(object, {"icon_url"});
    score = fields::number(object, {"score"});
    fastestTime = object["fastest_time"].toNumber();
    // A missing icon_id becomes -1, which keeps it apart from an icon numbered 0.
    iconID = fields::number(object, {"icon_id"}, -1);
    starLevel = fields::number(object, {"star_level"});
    return *this;
}

Json WeeklyRankingContext::toObject() const {
    return Json::object({{"rank", rank},
                         {"memid", memid},
                         {"nickname", nickname},
                         {"fbid", fbID},
                         {"twid", twID},
                         {"icon_url", iconURL},
                         {"score", score},
                         {"fastest_time", fastestTime},
                         {"icon_id", iconID},
                         {"star_level", starLevel}});
}

WeeklyRankingContextSet& WeeklyRankingContextSet::fromArray(const Json& rows) {
    collection.clear();
    for (const Json& row : rows.elements()) collection.push_back(recordFrom<WeeklyRankingContext>(row));
    return *this;
}

// Returns the first match, or null. The record is shared with the set, so a change made through it
// shows there too.
std::shared_ptr<WeeklyRankingContext> WeeklyRankingContextSet::getRnkingContext(std::string_view memid) const {
    const std::string_view id = withoutPrefix(memid);
    // The check for an empty id keeps it from matching rows whose memid is empty or ends in a
    // colon.
    const auto row = std::ranges::find_if(
        collection, [id](const auto& entry) { return !id.empty() && withoutPrefix(entry->memid) == id; });
    return row == collection.end() ? nullptr : *row;
}

WeeklyNationalRangeContext& WeeklyNationalRangeContext::fromObject(const Json& object) {
    minScore = fields::number(object, {"min_score"});
    maxScore = fields::number(object, {"max_score"});
    count = fields::number(object, {"count"});
    return *this;
}

Json WeeklyNationalRangeContext::toObject() const {
    return Json::object({{"min_score", minScore}, {"max_score", maxScore}, {"count", count}});
}
