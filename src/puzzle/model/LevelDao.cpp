#include "puzzle/model/LevelDao.h"

#include "platform/data/Files.h"
#include "puzzle/model/TempLevelDao.h"

namespace {

std::string builtIn() {
    return Files::builtIn().read("stages.json").value_or("");
}

}  // namespace

void LevelDao::readAhead() {
    _readingAhead = std::async(std::launch::async, [] { read(builtIn()); });
}

bool LevelDao::load(std::string_view stageFile) {
    if (_readingAhead.valid()) _readingAhead.get();
    return read(stageFile);
}

bool LevelDao::read(std::string_view stageFile) {
    if (!_loaded.empty() && stageFile == _loaded) return true;
    if (!_stages.load(stageFile, LevelVo::DATA_TYPE_EMBED)) return false;
    _loaded = stageFile;
    return true;
}

void LevelDao::loadBuiltIn() {
    load(builtIn());
}

std::shared_ptr<const LevelVo> LevelDao::selectItem(int level) {
    const auto downloaded = TempLevelDao::selectItem(level);
    return downloaded ? downloaded : _stages.selectItem(level);
}
