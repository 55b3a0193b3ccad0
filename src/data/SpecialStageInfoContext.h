#pragma once

#include <cstdint>

#include "data/IContext.h"

// One special-stage event: what the server says of it, and whether the player has been there. Times are milliseconds.
struct SpecialStageInfoContext : IContext {
    std::string eventID, eventStatus, eventTicker, eventURL, eventTitle, eventDescription;
    std::int64_t eventStartTime = 0, eventEndTime = 0;  // both belong to it
    int eventStartStageId = 0;                          // the ids of its stages begin there
    bool isPlayed = false;

    SpecialStageInfoContext& fromObject(const Json& object);
    Json toObject() const override;
    Json toUpdatebject() const;  // for a row that is there: what only the player's machine knows stays
};
