#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "puzzle/model/LevelVo.h"

// The stages of the world map's levels.
class LevelDao {
public:
    LevelDao() = delete;

    static bool load(std::string_view stageFile);  // false, and nothing changes, when the text is no stage file
    static void loadBuiltIn();

    // Null when there is no such level; in the hard mode its harder variant.
    static std::shared_ptr<const LevelVo> selectItem(int level);
    static int getItemNum() { return static_cast<int>(_levels.size()); }

private:
    static inline std::vector<std::shared_ptr<const LevelVo>> _levels;
};
