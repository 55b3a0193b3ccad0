#pragma once

#include "data/IContext.h"
#include "data/tables/ARModel.h"

// Plays that have ended, until the player is told what has come of it, or until he gives that up: those of events and of
// the week's stage, and the last harder stage of an area. Whoever starts the game again before that comes back to the end
// of his play.
class EndedPlay : public ARModel {
public:
    EndedPlay() : ARModel("endedplays") {}

    // Results are of one of the two kinds, LevelResultContext or WeeklyStageResultContext.
    static void keep(const IContext& result);
    static std::shared_ptr<IContext> latest();  // null when there is none

    static bool accept(std::int64_t startTime);  // the server has it; false when it was so before
    static void forget(std::int64_t startTime);
};
