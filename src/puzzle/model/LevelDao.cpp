/*
 * Answers which stage belongs to a level, from three places in turn: downloads, the loaded stage
 * file, and the built-in stages that fill its gaps. The static lists are shared with the thread
 * that reads ahead, so `load` waits for it before touching them.
 */
#include "puzzle/model/LevelDao.h"

#include <future>

#include "data/CoreConfig.h"
#include "platform/data/Files.h"
#include "puzzle/model/TempLevelDao.h"

namespace {

// Made after the lists that it fills, so that a program that ends early waits for it before they go.
std::future<void>& readingAhead() {
    static std::future<void> reading;
    return reading;
}

}  // namespace

std::string LevelDao::builtInFile() {
    return Files::builtIn().read("stages.json").value_or("");
}

void LevelDao::readAhead() {
    readingAhead() = std::async(std::launch::async, [] { read(builtInFile()); });
}

bool LevelDao::load(std::string_view stageFile) {
    // `get` leaves the future invalid, so the wait happens once; it also makes the thread's writes
    // visible here.
    if (readingAhead().valid()) readingAhead().get();
    return read(stageFile);
}

bool LevelDao::read(std::string_view stageFile) {
    // An empty text never counts as loaded, though `_loaded` starts out empty.
    if (!_loaded.empty() && stageFile == _loaded) return true;
    if (!_stages.load(stageFile, LevelVo::DATA_TYPE_EMBED)) return false;
    // Belonged to the former file; `loadOverBuiltIn` fills it again if there are gaps.
    _builtIn = {};
    _loaded = stageFile;
    return true;
}

void LevelDao::loadBuiltIn() {
    load(builtInFile());
}

bool LevelDao::loadOverBuiltIn(std::string_view stageFile) {
    if (!load(stageFile)) return false;
    const bool isWhole = _stages.hasAll(CoreConfig::MAX_MAP_ID + 1);
    if (!isWhole && _builtIn.getItemNum() == 0) _builtIn.load(builtInFile(), LevelVo::DATA_TYPE_EMBED);
    return true;
}

std::shared_ptr<const LevelVo> LevelDao::selectItem(int level) {
    if (const auto downloaded = TempLevelDao::selectItem(level)) return downloaded;
    const auto stage = _stages.selectItem(level);
    return stage ? stage : _builtIn.selectItem(level);
}
