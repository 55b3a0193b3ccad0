/*
 * Turns ranking entries from JSON into records and back. RankingContextSet::fromArray makes one
 * RankingContext of each entry, and each of these also stores the entry's two life flags in that
 * person's User row. The JSON of a set is built from its records, which leave out userCtx and with
 * it the flags.
 */
#include "data/RankingContext.h"

#include "data/Fields.h"
#include "data/tables/User.h"
#include "platform/data/Escape.h"

RankingContext& RankingContext::fromObject(const Json& object) {
    rank = fields::number(object, {"rank"});
    fbID = fields::text(object, {"fbid"});
    twID = fields::text(object, {"twid"});
    iconURL = fields::text(object, {"icon_url"});
    memid = fields::text(object, {"memid"});
    nickname = fields::text(object, {"nickname"});
    highScore = fields::number(object, {"high_score"});

    // The User row is looked up by the escaped id, while the record itself keeps the plain one.
    const std::string key = escapeText(memid);
    userCtx = User::getCtx(key);
    // userCtx was read before the update below, so the new flags are put into it by hand.
    userCtx.lifePresent = fields::flag(object, {"life_present"});
    userCtx.lifeRequest = fields::flag(object, {"life_request"});
    User().update({{"memid", key}},
                  {{"life_present", userCtx.lifePresent ? 1 : 0}, {"life_request", userCtx.lifeRequest ? 1 : 0}});
    return *this;
}

Json RankingContext::toObject() const {
    return Json::object({{"rank", rank},
                         {"fbid", fbID},
                         {"twid", twID},
                         {"icon_url", iconURL},
                         {"memid", memid},
                         {"nickname", nickname},
                         {"high_score", highScore}});
}

RankingContextSet& RankingContextSet::fromArray(int levelId, const Json& ranking, bool synced) {
    // A set that is filled again holds only the entries of the new list.
    collection.clear();
    ARModel::Transaction transaction;  // each entry of its own would write the file anew
    for (const Json& entry : ranking.elements()) collection.push_back(recordFrom<RankingContext>(entry));
    transaction.release();
    levelID = levelId;
    isSynced = synced;
    return *this;
}

Json RankingContextSet::toObject() const {
    return Json::object({{"stage_id", levelID}, {"ranking", objectsOf(collection)}, {"synced", isSynced ? 1 : 0}});
}

Json RankingContextSet::toRankingOBject() const {
    return Json::object({{"ranking", objectsOf(collection)}});
}
