#pragma once

#include <algorithm>

#include "puzzle/model/StageList.h"

// The stages of the world map's levels.
class LevelDao {
public:
    LevelDao() = delete;

    static std::string builtInFile();              // with the stages that ship with the game
    static void readAhead();                       // those, while the game's window opens
    static bool load(std::string_view stageFile);  // a file that is loaded already costs nothing
    static void loadBuiltIn();
    static bool loadOverBuiltIn(std::string_view stageFile);  // what it lacks is played as the game ships it

    static std::shared_ptr<const LevelVo> selectItem(int level);  // what was downloaded since the start comes first
    static int getItemNum() { return std::max(_stages.getItemNum(), _builtIn.getItemNum()); }
    static const Json& getMetaData() { return _stages.getMetaData(); }
    static const Json& getExtraStageInfoList() { return _stages.getExtraStageInfoList(); }

private:
    static bool read(std::string_view stageFile);

    static inline StageList _stages, _builtIn;  // the latter only where the former has gaps
    static inline std::string _loaded;
};
