#include "puzzle/model/LevelDao.h"

#include "platform/data/Files.h"
#include "puzzle/model/TempLevelDao.h"

bool LevelDao::load(std::string_view stageFile) {
    if (!_loaded.empty() && stageFile == _loaded) return true;
    if (!_stages.load(stageFile, LevelVo::DATA_TYPE_EMBED)) return false;
    _loaded = stageFile;
    return true;
}

void LevelDao::loadBuiltIn() {
    load(Files::builtIn().read("stages.json").value_or(""));
}

std::shared_ptr<const LevelVo> LevelDao::selectItem(int level) {
    const auto downloaded = TempLevelDao::selectItem(level);
    return downloaded ? downloaded : _stages.selectItem(level);
}
