#include "api/ApiUtil.h"

#include <algorithm>

#include "api/StatusAPI.h"
#include "data/CoreConfig.h"
#include "data/Param.h"

namespace {

int withinMap(int mapId) {
    return std::min(mapId, CoreConfig::MAX_HEAD_MAP_ID);
}

}  // namespace

int ApiUtil::playerHeadMapId() {
    return withinMap(StatusAPI::getInstance().getHeadMapID());
}

int ApiUtil::getPlayerNormalStageHeadMapId() {
    return withinMap(StatusAPI::getInstance().getNormalHeadMapID());
}

int ApiUtil::getPlayerExtraStageHeadMapId(int areaId) {
    return withinMap(StatusAPI::getInstance().getExtraHeadMapIDofArea(areaId));
}

int ApiUtil::headMapIdFor(int areaId) {
    return Param::extraStageMode ? getPlayerExtraStageHeadMapId(areaId) : playerHeadMapId();
}

bool ApiUtil::isTutorialCompleted() {
    return Param::extraStageMode || StatusAPI::getInstance().getCleardLevel() >= Param::LAST_TUTORIAL_LEVEL_ID;
}
