/*
 * Rebuilds the local progress from the server's list of levels. The handler starts one Recovery,
 * which opens the checkpoints, takes the levels one by one while it gathers stars and the last
 * cleared level of each mode, and then writes the player's position to the status row. The order
 * matters, since the position depends on both the opened checkpoints and the last cleared levels.
 * A Recovery gathers its results in its fields, so each run needs a new one.
 */
#include "net/jobs/RecoveryJob.h"

#include <algorithm>

#include "data/Fields.h"
#include "data/MapPoints.h"
#include "data/Param.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/Level.h"
#include "data/tables/Status.h"
#include "net/APIURLEnum.h"

namespace {

constexpr int NONE = -1;

// Rebuilds the rows of one mode: where the player stands follows from the last level that he has won.
class Recovery {
public:
    void run(const Json& data) {
        openCheckPoints(data["latest_unlock_id"].isNull() ? NONE : data["latest_unlock_id"].toInt());
        for (const Json& entry : data["each_stage"].elements()) take(entry);
        const bool isNew = data["each_stage"].size() == 0;
        keepNormalProgress(isNew);
        keepExtraProgress(isNew);
        _progress.setExtraClearedLevelInfo(_extraCleared);
        _progress.setExtraHeadMapIDofAreaInfo(_extraHeads);
        SelfStatus::getInstance().setTotalStarsToLocal(_stars);
    }

private:
    struct Position {
        int openedLevel, headMapID;
    };

    // The last fetched checkpoint up to latest decides which level opens behind it. If checkpoints
    // 1 and 2 lie at map ids 10 and 20 and latest is 2, the level at map id 21 is opened. This
    // relies on fetch giving them in map order.
    void openCheckPoints(int latest) {
        if (latest < 0) return;
        int behind = 0;
        for (const auto& checkPoint : CheckPoint::fetch()) {
            if (checkPoint->checkPointID > latest) continue;
            CheckPoint().update({{"checkpoint_id", checkPoint->checkPointID}}, {{"opened", 1}});
            _lastCheckPointMapID = behind = checkPoint->mapID;
        }
        Level().update({{"map_id", behind + 1}}, {{"opened", 1}});
    }

    void take(const Json& entry) {
        const int stage = entry["stage_id"].toInt();
        // Extra levels share the list under shifted numbers: LEVELID_DIFF_EXTRA + 7 is level 7 in
        // extra mode.
        const bool isExtra = stage >= Param::LEVELID_DIFF_EXTRA;
        const int id = isExtra ? stage - Param::LEVELID_DIFF_EXTRA : stage;
        const auto level = Level::getCtx(id);
        const int stars = fields::count(entry, {"stars"}, Param::MOST_STARS);
        // Added before the level is looked up, so stars also count for levels that the local table
        // lacks.
        _stars += stars;
        if (!level) return;

        const bool isCleared = entry["cleared"].toBool();
        // A row with both a score and stars is kept as it is; if either is zero, the server's
        // values replace it.
        const bool isKnownHere = isExtra ? level->extraHighScore > 0 && level->extraMaxStar > 0
                                         : level->normalHighScore > 0 && level->normalMaxStar > 0;
        if (!isKnownHere) {
            const std::string mode = isExtra ? "extra_" : "";
            Level().update({{"level_id", id}}, {{mode + "cleared", isCleared ? 1 : 0},
                                                {mode + "high_score", entry["high_score"].toInt()},
                                                {mode + "max_star", stars},
                                                {mode + "opened", isCleared ? 1 : 0}});
        }
        // The last cleared entry in list order sets the position, so the list has to come in
        // ascending order.
        if (!isCleared) return;
        (isExtra ? _lastExtra : _lastNormal) = id;
        if (isExtra) takeExtraArea(*level);
    }

    void takeExtraArea(const LevelContext& level) {
        const auto area = static_cast<std::size_t>(MapPoints::getAreaID(level.levelID));
        _extraCleared[area] = level.levelID;
        // The head never moves back: behind map id 14 a head of 12 becomes 15, but one of 20
        // stays. The last level of an area leaves it alone.
        if (!MapPoints::getIsLastLevelOfArea(level)) _extraHeads[area] = std::max(_extraHeads[area], level.mapID + 1);
    }

    void keepNormalProgress(bool isNew) {
        const Position now = isNew ? Position{0, 0} : positionBehind(_lastNormal, false);
        if (!isNew) Level().update({{"level_id", now.openedLevel}}, {{"opened", 1}});
        Status().update({{"memid", SelfStatus::getInstance().memid()}}, {{"cleared_stage", _lastNormal},
                                                                         {"opened_stage", now.openedLevel},
                                                                         {"head_map_id", now.headMapID},
                                                                         {"last_play_level", now.openedLevel},
                                                                         {"last_play_stagemode", 0}});
    }

    void keepExtraProgress(bool isNew) {
        const Position now = _lastExtra == NONE ? Position{0, 0} : positionBehind(_lastExtra, true);
        Json::Members row{{"extra_opened_stage", now.openedLevel},
                          {"extra_head_map_id", now.headMapID},
                          {"extra_last_play_level", now.openedLevel}};
        // Without a cleared extra level the column is left out of the update and keeps its value.
        if (_lastExtra != NONE) row.emplace_back("extra_cleared_stage", _lastExtra);
        if (!isNew) Level().update({{"level_id", now.openedLevel}}, {{"extra_opened", 1}});
        Status().update({{"memid", SelfStatus::getInstance().memid()}}, row);
    }

    Position positionBehind(int cleared, bool isExtra) const {
        const int mapID = MapPoints::mapIDOfLevel(cleared);
        if (cleared >= CoreConfig::MAX_MAP_ID) return {cleared, mapID};
        const auto next = MapPoints::getFromMapID(mapID + 1);
        const bool isGate = std::dynamic_pointer_cast<CheckPointContext>(next) != nullptr;
        // A closed gate holds the player at the cleared level with the head on the gate. Say level
        // 10 is at map id 10 and a checkpoint at 11: closed, the result is level 10 and head 11;
        // once _lastCheckPointMapID is 11, it is level 11 and head 12.
        if (isGate && mapID >= _lastCheckPointMapID) return {cleared, mapID + 1};
        if (!isExtra) return {cleared + 1, mapID >= _lastCheckPointMapID ? mapID + 1 : _lastCheckPointMapID + 1};
        const auto following = Level::getCtx(cleared + 1);
        // In extra mode the next level must lie in the same area or be open already; otherwise the
        // player stays where he is.
        const bool goesOn =
            MapPoints::getAreaID(cleared + 1) == MapPoints::getAreaID(cleared) || following->isExtraOpened;
        return goesOn ? Position{cleared + 1, mapID + 1} : Position{cleared, mapID};
    }

    // Has to stand before the two lists, because members are initialized in order of declaration
    // and the lists are read from it.
    PlayerProgress _progress;
    std::vector<int> _extraCleared = filled(_progress.getExtraClearedLevelInfo());
    std::vector<int> _extraHeads = filled(_progress.getExtraHeadMapIDofAreaInfo());
    int _lastNormal = 0, _lastExtra = NONE;
    int _lastCheckPointMapID = 0;
    int _stars = 0;

    static std::vector<int> filled(std::vector<int> list) {
        if (list.size() < CoreConfig::AREA_NUM) list.resize(CoreConfig::AREA_NUM, NONE);
        return list;
    }
};

}  // namespace

LevelFetchLevelInfoAPIJob::LevelFetchLevelInfoAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::LEVEL_FETCH_INFO) {}

// Without a list the player would stand at the beginning again.
void LevelFetchLevelInfoAPIJob::_fetchedHandler(const Json& data) {
    // An empty array passes and counts as a new player; a missing or null list doesn't.
    if (!data["each_stage"].isArray()) {
        _dataIsMissing();
        return;
    }
    Recovery().run(data);
    _complete();
}
