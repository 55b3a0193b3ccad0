#pragma once

#include "data/IContext.h"

// The hard mode of one area.
struct ExtraStageInfoContext : IContext {
    int areaID = -1;
    int necessityStars = -1;          // of the area's normal mode, that open it; −1 while nobody has said
    bool existence = false;           // the server offers it
    bool openable = false;            // the player may open it
    int existenceAnnounceStatus = 0;  // of AnnounceData
    int openableAnnounceStatus = 0;

    ExtraStageInfoContext& fromObject(const Json& row);
    Json toObject() const override;
};
