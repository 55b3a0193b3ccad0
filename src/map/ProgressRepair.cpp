/*
 * Checks whether a stored head stands on a point that is done with, and if so moves it on and
 * opens the level it reaches. Both functions go through repaired(), which takes a map ID and
 * returns the one the head belongs on. It opens levels itself, but leaves storing the head to its
 * caller.
 */
#include "map/ProgressRepair.h"

#include "api/ApiUtil.h"
#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "data/CoreConfig.h"
#include "data/LevelContext.h"

namespace {

using PointPtr = std::shared_ptr<IMapContext>;

const LevelContext* asLevel(const PointPtr& point) {
    return dynamic_cast<const LevelContext*>(point.get());
}

bool isOpened(const LevelContext& level, bool isExtra) {
    return isExtra ? level.isExtraOpened : level.isNormalOpened;
}

// Where the head belongs: on, when its own point is done with. An open checkpoint is passed. A land's harder stages end
// with its last level, and never wait at a checkpoint.
int repaired(int headMapId, bool isExtra) {
    LevelAPI& levels = LevelAPI::getInstance();
    PointPtr head = LevelAPI::getFromMapID(headMapId);
    // A hard mode head found on a checkpoint steps back to the point before it.
    if (isExtra && head && !asLevel(head)) head = LevelAPI::getFromMapID(head->prevMapID);
    if (!head) return headMapId;
    // Opening the level is the whole repair here; the head stays on it.
    if (const LevelContext* level = asLevel(head); level && !isOpened(*level, isExtra)) {
        levels.openLevel(level->levelID, isExtra);
        return head->mapID;
    }
    const LevelContext* level = asLevel(head);
    const bool isDone = level ? (isExtra ? level->isExtraCleared : level->isNormalCleared) : head->isOpened;
    PointPtr next = isDone ? LevelAPI::getFromMapID(head->nextMapID) : nullptr;
    // With level 7 won, an open checkpoint at 8 gives 9, which is opened and returned. A closed
    // one gives 8 for the normal head, while a hard mode head stays at 7.
    if (next && !asLevel(next) && next->isOpened) next = LevelAPI::getFromMapID(next->nextMapID);
    if (!next || (isExtra && (!asLevel(next) || next->areaID != head->areaID))) return head->mapID;
    if (const LevelContext* open = asLevel(next)) levels.openLevel(open->levelID, isExtra);
    return next->mapID;
}

}  // namespace

void progressRepair::normalHead() {
    const int head = ApiUtil::getPlayerNormalStageHeadMapId(), next = repaired(head, false);
    if (next != head) StatusAPI::getInstance().setNormalHeadMapID(next);
}

void progressRepair::extraHeads() {
    StatusAPI& status = StatusAPI::getInstance();
    const std::vector<int> cleared = status.getExtraClearedLevelInfo();
    // A copy: the new heads are collected here and stored together after the loop.
    std::vector<int> heads = status.getExtraHeadMapIDofAreaInfo();
    for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
        const auto i = static_cast<std::size_t>(area);
        if (i >= cleared.size() || i >= heads.size() || cleared[i] < 0) continue;
        const int head = status.getExtraHeadMapIDofArea(area), next = repaired(head, true);
        if (next != head) heads[i] = next;
    }
    status.setExtraHeadMapIDofAreaInfo(heads);
}
