/*
 * Turns the text of a stage file into levels. Each entry is read over a default LevelVo and its
 * hard variant over the finished base, then both are kept under the level number, and the mode
 * decides which of them is handed out. Slots of unplayable stages stay null.
 */
#include "puzzle/model/StageList.h"

#include <algorithm>

#include "data/Param.h"
#include "puzzle/model/StageCheck.h"

// The order matters: the size is checked before covers are dropped, which divides by the width,
// and the chain is looked for last because a dropped cover can open its cell.
std::shared_ptr<LevelVo> StageList::read(const Json& stage, const LevelVo& base) {
    auto level = std::make_shared<LevelVo>(base);
    if (!level->setObj(stage) || !stageCheck::hasSoundSize(*level)) return nullptr;
    stageCheck::dropWrongCovers(*level);
    return stageCheck::allowsChain(*level) ? level : nullptr;
}

bool StageList::load(std::string_view stageFile, unsigned stageDataType) {
    const auto file = Json::parse(stageFile);
    if (!file || !(*file)["allStageData"].isArray()) return false;
    const Json::Array& stages = (*file)["allStageData"].elements();
    // There is one slot for each entry, so with 40 entries a stage numbered 40 is left out.
    _levels.assign(stages.size(), nullptr);
    _metaData = (*file)["metaData"];
    _extraStageInfoList = (*file)["extraStageInfoList"];
    for (const Json& stage : stages) {
        const auto level = read(stage);
        if (level && level->level < _levels.size()) {
            level->extraLevelVo = read(stage["extraLevelVo"], *level);
            level->stageDataType = stageDataType;
            _levels[level->level] = level;
        }
    }
    return true;
}

// Slots beyond the count have to be filled as well.
bool StageList::hasAll(int count) const {
    return getItemNum() >= count &&
           std::ranges::all_of(_levels, [](const auto& stage) { return stage && stage->extraLevelVo; });
}

std::shared_ptr<const LevelVo> StageList::selectItem(int level) const {
    if (level < 0 || level >= getItemNum() || !_levels[static_cast<std::size_t>(level)]) return nullptr;
    const auto& stage = _levels[static_cast<std::size_t>(level)];
    return Param::extraStageMode ? stage->extraLevelVo : stage;
}
