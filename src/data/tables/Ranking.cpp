/*
 * Reads the ranking kept for a level; a text that can't be parsed counts as none.
 */
#include "data/tables/Ranking.h"

RankingContextSet Ranking::getCtx(int levelId) {
    RankingContextSet set;
    const Json row = Ranking().findone({{"level_id", levelId}});
    const Json kept = Json::parse(row["ranking_data"].toText()).value_or(Json());
    return kept["ranking"].size() > 0 ? set.fromArray(levelId, kept["ranking"]) : set;
}
