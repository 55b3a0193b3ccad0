#pragma once

#include "puzzle/model/StageList.h"

// The stages of the world map's levels.
class LevelDao {
public:
    LevelDao() = delete;

    static bool load(std::string_view stageFile);  // a file that is loaded already costs nothing
    static void loadBuiltIn();

    static std::shared_ptr<const LevelVo> selectItem(int level);  // what was downloaded since the start comes first
    static int getItemNum() { return _stages.getItemNum(); }
    static const Json& getMetaData() { return _stages.getMetaData(); }
    static const Json& getExtraStageInfoList() { return _stages.getExtraStageInfoList(); }

private:
    static inline StageList _stages;
    static inline std::string _loaded;
};
