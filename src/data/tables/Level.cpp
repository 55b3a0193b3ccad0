#include "data/tables/Level.h"

namespace {

std::shared_ptr<LevelContext> recordOf(const Json& row) {
    auto level = std::make_shared<LevelContext>();
    level->fromObject(row);
    return level;
}

}  // namespace

std::shared_ptr<LevelContext> Level::getCtx(int levelId) {
    const Json row = Level().findone({{"level_id", levelId}});
    return row.isNull() ? nullptr : recordOf(row);
}

std::vector<std::shared_ptr<LevelContext>> Level::fetch(int start, int count) {
    std::vector<std::shared_ptr<LevelContext>> levels;
    for (const Json& row : Level().findWhere("level_id >= ?", {start}, "level_id LIMIT " + std::to_string(count))) {
        levels.push_back(recordOf(row));
    }
    return levels;
}
