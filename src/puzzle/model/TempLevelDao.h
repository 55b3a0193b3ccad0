#pragma once

#include "puzzle/model/StageList.h"

// The stages that were downloaded since the start of the game.
class TempLevelDao {
public:
    TempLevelDao() = delete;

    static bool initialize(std::string_view stageFile) { return _stages.load(stageFile, LevelVo::DATA_TYPE_TEMP); }
    static std::shared_ptr<const LevelVo> selectItem(int level) { return _stages.selectItem(level); }
    static int getItemNum() { return _stages.getItemNum(); }

private:
    static inline StageList _stages;
};
