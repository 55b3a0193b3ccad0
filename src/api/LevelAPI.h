#pragma once

#include <functional>
#include <optional>

#include "api/BaseAPI.h"
#include "data/CheckPointContext.h"
#include "data/LevelResultContext.h"
#include "data/MapPoints.h"
#include "data/Param.h"

// The points of the world map, and the results of plays.
class LevelAPI : public BaseAPI, public MapPoints {
public:
    static LevelAPI& getInstance();

    // With "111" reported, null or empty when there are none.
    std::shared_ptr<LevelContext> getLevel(int levelID);
    std::vector<std::shared_ptr<LevelContext>> getLevelList(int start = 0, int count = -1);
    std::vector<std::shared_ptr<LevelContext>> getLevelListByAreaId(int areaID);
    int getMapIDFromLevelID(int levelID);

    std::shared_ptr<CheckPointContext> getCheckPoint(int checkPointID) const;

    struct StarStatus {
        int totalStar = 0;
        int margin = 0;  // that are still missing
    };
    std::optional<StarStatus> getCheckPointStarStatus(int checkPointID);

    // Opens a level, and moves the player's head there when it was behind. Gives where the head is.
    int openLevel(int levelID) { return openLevel(levelID, Param::extraStageMode); }
    int openLevel(int levelID, bool isExtraStageMode);

    void gameStart(int levelID, bool isNormalStage = true);
    void gameContinue(int levelID);
    void getHighScore(int levelID);

    // Keeps a result: "complete" comes inside the call, with the best of the level. `accepted` is called when the
    // server has it.
    void registerResult(std::shared_ptr<LevelResultContext> result, std::function<void()> accepted = {});

    void checkUnlockStatus(const CheckPointContext& checkPoint, bool isPaid = false);  // an `UnlockProgressContext`
    void openCheckPoint(int checkPointID, std::string_view openType);

    // The server's copy of the progress.
    void forceUpdateFromServer();        // for a new installation
    void checkAllLevelLocalAndServer();  // gives what is better here; the event's data is the body of a backup, or null
    void backupToServer(const GameAPIEvent::Collection& levels, Json body);

private:
    LevelAPI() = default;
};
