#pragma once

#include <cstdint>
#include <vector>

#include "data/IContext.h"

// How far the player has come. The first four values are those of the mode that the map was in when it was read.
struct StatusContext : IContext {
    int clearedLevel = 0;  // the next one to win follows it
    int openedLevel = 0;
    int lastPlayLevel = 0;
    int headMapID = 0;  // the furthest point of the way

    int normalClearedLevel = 0;
    int normalHeadMapID = 0;
    int unreadCount = 0;
    int latestStageFailed = 0;  // failures in a row of the next level
    int tryItem = 0;            // how many items were offered on trial
    bool useGoogleAutoLogin = false;
    int registerScoreFailed = 0;  // results that did not reach the server; −1 until the first comparison with it
    int lastPlayStagemode = 0;    // 1 for the hard mode
    std::string skinID;
    std::int64_t sessionExpire = 0;  // milliseconds since the epoch; the session's id is only in the protected store
    bool isSynced = false;

    // The hard mode by area; −1 where nothing was reached.
    std::vector<bool> opendExtraAreaIDInfo;
    std::vector<int> extraHeadMapIDInfo;
    std::vector<int> extraClearedLevelInfo;

    StatusContext& fromObject(const Json& row);
    Json toObject() const override;  // with the first four as those of the normal mode

    // As the row holds the lists.
    static std::vector<int> numbersFrom(const std::string& text);
    static std::vector<bool> flagsFrom(const std::string& text);
    static std::string getInfoStringFromArray(const std::vector<int>& list);
    static std::string getInfoStringFromArray(const std::vector<bool>& list);
};
