#pragma once

#include <cstdint>
#include <vector>

#include "data/IContext.h"

// What the server has said of the game as a whole, and when.
struct UpdateContxt : IContext {
    std::string gamedata;                 // the file with the stages
    std::string lastGameData;             // the one before
    std::string latestUpdate;             // the newest version in the store
    std::string forceUpdate;              // the oldest that the server speaks with
    std::int64_t latestSynced = 0;        // whole seconds
    std::int64_t latestFriendSynced = 0;  // whole seconds
    std::string masterManifest;           // JSON

    std::string eventStatus;  // of CampaignEventStatus
    std::string eventID;
    std::string weeklyMissionStatus;
    std::string eventTicker, weeklyMissionTicker, scratchTicker, specialStageTicker;  // the texts of the banners
    std::vector<std::string> specialStageIDList;
    std::int64_t freeItemStartTime = 0, freeItemEndTime = 0;  // milliseconds

    bool forceServer = false;  // the last start did not come to its end
    std::string appVersion;    // of the last start
    bool showMajorUpdateHTML = false;

    // Only on the record that a job hands on.
    bool hasUpdate = false;
    bool hasLevelDataUpdate = false;
    std::string storeUrl;
    std::string eventUrl;

    UpdateContxt& fromObject(const Json& object);  // a row, or the answer
    Json toObject() const override;

    static std::vector<std::string> getSpecialIDListFromArray(const Json& events);
};
