/*
 * Reads the server's reply to a weekly result and writes it back under the same keys. Beyond what
 * the reply says, fromObject works out which overtaken player is a friend and not a rival. That is
 * not written by toObject, since reading the ids again gives it anew.
 */
#include "data/WeeklyStageRegisterdContext.h"

#include <algorithm>

// Meant for a fresh object, as ids and items are added to what the lists hold.
WeeklyStageRegisterdContext& WeeklyStageRegisterdContext::fromObject(const Json& answer) {
    isBestScore = answer["best_score"].toBool();
    for (const Json& memid : answer["overtake_memid"].elements()) overtakeMemids.push_back(memid.toText());
    // With anything but an array the pointer stays null, and toObject then writes null and not an
    // empty list.
    if (answer["this_week_ranking"].isArray()) {
        auto rankings = std::make_shared<WeeklyRankingContextSet>();
        rankings->fromArray(answer["this_week_ranking"]);
        thisWeekRankings = std::move(rankings);
    }
    for (const Json& item : answer["remain_items"].elements()) remainItems.push_back(ItemContext().fromObject(item));

    // The server's order decides: of "ijin_2", "a", "b" the friend is "a". With rivals only, the
    // search ends at end(), which must not be read, so overtakeFriendId stays empty.
    const auto friendId = std::ranges::find_if_not(overtakeMemids, WeeklyRankingContext::isRival);
    isOvertakeFriend = friendId != overtakeMemids.end();
    if (isOvertakeFriend) overtakeFriendId = *friendId;
    return *this;
}

Json WeeklyStageRegisterdContext::toObject() const {
    return Json::object({{"best_score", isBestScore},
                         {"overtake_memid", overtakeMemids},
                         {"this_week_ranking", thisWeekRankings ? objectsOf(thisWeekRankings->collection) : Json()},
                         {"remain_items", objectsOf(remainItems)}});
}
