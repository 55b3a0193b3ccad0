#include "puzzle/model/LevelDao.h"

#include "platform/data/Files.h"
#include "puzzle/model/TempLevelDao.h"

void LevelDao::loadBuiltIn() {
    load(Files::builtIn().read("stages.json").value_or(""));
}

std::shared_ptr<const LevelVo> LevelDao::selectItem(int level) {
    const auto downloaded = TempLevelDao::selectItem(level);
    return downloaded ? downloaded : _stages.selectItem(level);
}
