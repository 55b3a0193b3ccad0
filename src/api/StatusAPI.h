#pragma once

#include <string>
#include <string_view>

#include "api/BaseAPI.h"
#include "data/PlayerProgress.h"

// How far the player has come, and what of it the server is asked for.
class StatusAPI : public BaseAPI, public PlayerProgress {
public:
    static StatusAPI& getInstance();

    std::int64_t getTotalScore() const;
    int getTotalStars() const;
    int getSpecialStageStars() const;
    int getOnesideStageModeTotalStars(bool isExtraStageMode) const;

    // Of the next play. A skin that a special stage has brought is forgotten for other stages, unless nothing may
    // change.
    std::string getSkinID(std::string_view stageType = {}, bool noChange = false);
    void setSkinID(std::string skinID, bool synced = false);

    void openExtraStage(int extraAreaID, bool synced = false);
    void getClearExtraGift(int extraAreaID);  // "complete" with a `GiftContext`

private:
    StatusAPI() = default;
};
