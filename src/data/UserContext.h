#pragma once

#include <cstdint>
#include <vector>

#include "data/IContext.h"
#include "data/IPersonContext.h"

// The player, or a friend. Rows hold the names and ids of friends escaped, and so does a record that was read from one;
// answers have them plain.
struct UserContext : IContext, IPersonContext {
    bool helpPresent = false;
    bool lifePresent = false;  // a life can be sent there now
    bool lifeRequest = false;
    std::string rank, status, age, sex;
    std::int64_t registTime = 0;
    int progress = 0;                // the last level won
    std::vector<int> extraProgress;  // the same by area, in the hard mode; −1 for none
    std::int64_t totalScore = 0;
    int totalStars = 0, normalTotalStars = 0, extraTotalStars = 0, specialStageStars = 0;
    int starLevel = 1;
    bool isSynced = false;

    // Only of the player.
    int neverLinkToFacebook = 0;
    int neverGetReviewPresent = 0;
    int notWantReview = 0;
    bool showedBuyLimitedItemWindow = false;
    bool showedWeeklyWindow = false;
    std::int64_t xPromoPopupShownDate = 0, latestLogin = 0, latestPurchase = 0;  // milliseconds
    int onetimeItemId = 0;  // won on the scratch card, for the next play
    std::string onetimeItemName;
    std::string accessKey, accessSecret;  // of Twitter; they lie in the protected store, never in a row

    // Only in answers.
    int tryItem = 0;
    int totalPlayCount = 0;
    Json weeklyMissionVictoryCount;  // "first_rank", "second_rank", "third_rank"
    int weeklyMissionBestNationalRank = 0;

    UserContext& fromObject(const Json& object);
    Json toObject() const override;  // as a row

    static std::vector<int> getExtraProgressArray(const Json& extraStage);  // as answers list it
};
