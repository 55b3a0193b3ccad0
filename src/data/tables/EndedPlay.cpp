/*
 * Stores the result of a play as JSON text in a row found by its start time, and builds the
 * matching context from it again. The two kinds share one table, so read tells them apart by a key
 * in the text. What keep adds for a LevelResultContext must match what read takes out, or it is
 * lost on the way.
 */
#include "data/tables/EndedPlay.h"

#include "data/LevelResultContext.h"
#include "data/WeeklyStageResultContext.h"

namespace {

// What the server isn't told.
constexpr const char *FIRST_STAGE = "event_start_stage_id", *IS_HARD = "is_extra_stage_mode",
                     *IS_STAR_LEVEL_UP = "is_star_level_up";

std::shared_ptr<IContext> read(const Json& result) {
    if (result.contains("weekly_stage_mode")) return recordFrom<WeeklyStageResultContext>(result);
    auto play = recordFrom<LevelResultContext>(result);
    play->eventStartStageId = result[FIRST_STAGE].toInt();
    play->isExtraStageMode = result[IS_HARD].toBool();
    play->isSpecialStage = !play->isExtraStageMode;  // no other play of the map is kept
    play->isStarLevelUp = result[IS_STAR_LEVEL_UP].toBool();
    return play;
}

}  // namespace

void EndedPlay::keep(const IContext& result) {
    Json object = result.toObject();
    if (const auto* const play = dynamic_cast<const LevelResultContext*>(&result)) {
        object.set(FIRST_STAGE, play->eventStartStageId);
        object.set(IS_HARD, play->isExtraStageMode);
        object.set(IS_STAR_LEVEL_UP, play->isStarLevelUp);
    }
    // The base class is named because the static keep hides the one inherited from it.
    EndedPlay().ARModel::keep({"start_time", object["start_time"]}, {{"result", object.write()}});
}

std::shared_ptr<IContext> EndedPlay::latest() {
    const Json row = EndedPlay().findone({}, "start_time DESC");
    return row.isNull() ? nullptr : read(Json::parse(row["result"].toText()).value_or(Json()));
}

bool EndedPlay::accept(std::int64_t startTime) {
    const Json::Member play{"start_time", startTime};
    // Only a row with accepted 0 is changed, so a second call changes none and finds the row still
    // there: false. A play without a row gives true.
    return EndedPlay().update({play, {"accepted", 0}}, {{"accepted", 1}}) > 0 || EndedPlay().findone({play}).isNull();
}

void EndedPlay::forget(std::int64_t startTime) {
    EndedPlay().del({{"start_time", startTime}});
}
