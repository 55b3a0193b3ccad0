/*
 * Reads the server's answer to a registered level result: the scores that now count, the rankings
 * and the items that remain. `levelID` isn't read from the answer and has to be set before
 * `fromObject`, which passes it on to the rankings.
 */
#include "data/LevelRegisterdContext.h"

#include "data/Fields.h"
#include "data/Param.h"

LevelRegisterdContext& LevelRegisterdContext::fromObject(const Json& answer) {
    highScore = fields::number(answer, {"high_score"});
    maxStar = fields::count(answer, {"max_star"}, Param::MOST_STARS);
    isCleared = fields::flag(answer, {"cleared"});
    updateHighScore = fields::flag(answer, {"updateHighScore"});
    dataConflict = fields::flag(answer, {"data_conflict"});
    // Without an array, `rankings` stays as it was, and while it is null `toObject` writes null
    // for it.
    if (answer["rankings"].isArray()) {
        auto set = std::make_shared<RankingContextSet>();
        set->fromArray(levelID, answer["rankings"], true);
        rankings = std::move(set);
    }
    // The items are added to those already in the list.
    for (const Json& item : answer["remain_items"].elements()) remainItems.push_back(ItemContext().fromObject(item));
    return *this;
}

Json LevelRegisterdContext::toObject() const {
    return Json::object({{"level_id", levelID},
                         {"high_score", highScore},
                         {"max_star", maxStar},
                         {"cleared", isCleared},
                         {"updateHighScore", updateHighScore},
                         {"data_conflict", dataConflict},
                         {"rakings", rankings ? rankings->toObject() : Json()}});  // the key is spelled like this
}
