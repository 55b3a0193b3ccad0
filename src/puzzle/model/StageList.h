#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "puzzle/model/LevelVo.h"

// The stages of one file, each at the number of its level.
class StageList {
public:
    // One stage of any file; null for one that nobody could play. A hard variant holds only what differs from its base.
    static std::shared_ptr<LevelVo> read(const Json& stage, const LevelVo& base = {});

    // False, and nothing changes, when the text is no stage file. Stages that nobody could play are left out.
    bool load(std::string_view stageFile, unsigned stageDataType);

    // Null when there is no such level; in the hard mode its harder variant.
    std::shared_ptr<const LevelVo> selectItem(int level) const;
    bool hasAll(int count) const;  // in both modes
    int getItemNum() const { return static_cast<int>(_levels.size()); }
    const Json& getMetaData() const { return _metaData; }
    const Json& getExtraStageInfoList() const { return _extraStageInfoList; }  // of the areas' hard modes

private:
    std::vector<std::shared_ptr<const LevelVo>> _levels;
    Json _metaData, _extraStageInfoList;
};
