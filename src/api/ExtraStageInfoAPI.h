#pragma once

#include <optional>
#include <vector>

#include "api/BaseAPI.h"
#include "data/ExtraStageInfoContext.h"

// The hard mode of the areas: where there is one, what opens it, and what the player has been told.
class ExtraStageInfoAPI : public BaseAPI {
public:
    static ExtraStageInfoAPI& getInstance();

    // The list of the file with the stages. One entry that makes no sense leaves all as it was.
    void setExtraStageInfoData(const Json& data);

    std::optional<ExtraStageInfoContext> getFromAreaID(int areaID) const;
    std::vector<ExtraStageInfoContext> getContextList() const;  // in the order of the areas

    int getNecessityStars(int areaID) const;  // −1 when nobody has said
    bool getIsExistence(int areaID) const;
    int getExistenceAnnounceStatus(int areaID) const;  // of AnnounceData
    int getOpenableAnnounceStatus(int areaID) const;
    bool checkExtraAreaOpenable(int areaID) const;

    bool checkHasAnnounce() const;
    std::vector<int> getExistenceAnnounceAreaList() const;  // of which the player has still to be told
    std::vector<int> getOpenableAnnounceAreaList() const;

    void setExistenceAnnounceStatus(int areaID, int announceStatus);
    void setOpenableAnnounceStatus(int areaID, int announceStatus);
    void setOpenable(int areaID, bool openable);

private:
    ExtraStageInfoAPI() = default;
};
