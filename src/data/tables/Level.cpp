/*
 * Turns rows of levels into shared records, one by its id or a run of them.
 */
#include "data/tables/Level.h"

std::shared_ptr<LevelContext> Level::getCtx(int levelId) {
    const Json row = Level().findone({{"level_id", levelId}});
    return row.isNull() ? nullptr : recordFrom<LevelContext>(row);
}

std::vector<std::shared_ptr<LevelContext>> Level::fetch(int start, int count) {
    std::vector<std::shared_ptr<LevelContext>> levels;
    // The limit travels in the order text; SQLite takes a negative one as no limit.
    for (const Json& row : Level().findWhere("level_id >= ?", {start}, "level_id LIMIT " + std::to_string(count))) {
        levels.push_back(recordFrom<LevelContext>(row));
    }
    return levels;
}
