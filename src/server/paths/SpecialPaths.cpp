/*
 * Serves the levels of a special event: the progress in its courses, the incentives that can be
 * opened while it runs, and the results of its levels. Results are stored through playResults, and
 * display reads them back from the levels table. An incentive row remembers both the begin of the
 * event and the player's count of results, which together decide whether a request is new, a
 * repeat or too late.
 */
#include "data/LevelResultType.h"
#include "server/ItemSets.h"
#include "server/PathGroup.h"
#include "server/PlayResults.h"
#include "server/StageEvent.h"

namespace {

// Up to the last level that was played; an empty list would count as a visit.
Json progressOf(const Request& request, int first) {
    const int last = playResults::lastPlayed(request, first, first + StageEvent::LEVELS_IN_A_COURSE - 1);
    Json progress = Json::array();
    // When nothing was played, the last level lies before the first and the list stays empty. A
    // skipped level in between still gets an entry, so the list has no gaps.
    for (int stage = first; stage <= last; ++stage) {
        const Json best =
            request.database.row("SELECT cleared, high_score, stars FROM levels WHERE player = ? AND stage = ?",
                                 {request.player.id(), stage});
        progress.push(Json::object({{"stage_id", stage},
                                    {"high_score", best["high_score"].toInt()},
                                    {"cleared", best["cleared"].toBool()},
                                    {"stars", best["stars"].toInt()}}));
    }
    return progress;
}

Answer display(Request& request) {
    const StageEvent* const event = StageEvent::find(request.data["event_id"].toText());
    if (!event) return Answer::refusal("errors.specialstage.nosuchevent");
    Json courses = Json::array();
    for (int course = 0; course < StageEvent::COURSES; ++course) {
        // Courses follow one another without a gap in the stage numbers, each starting
        // LEVELS_IN_A_COURSE after the one before.
        const Json progress = progressOf(request, event->firstStage + course * StageEvent::LEVELS_IN_A_COURSE);
        if (progress.size() > 0) courses.push(Json::object({{"course_id", course}, {"progress", progress}}));
    }
    return Json::object({{"gamedata", event->file()}, {"course", courses}});
}

// Once each time that the event comes. Asked for again before the next result the answer was lost on its way, so it is
// given again.
Answer openIncentive(Request& request) {
    const StageEvent* const event = StageEvent::find(request.data["event_id"].toText());
    const int number = request.data["incentive_no"].toInt();
    const ItemSet* const set = ItemSet::find(number);
    if (!event || !set) return Answer::refusal("errors.none");
    const Json results = request.player.get("results", 0);
    // An older row doesn't say which time it was. It was this one if fewer results have come since than since the event.
    const int added = request.database.run(
        "INSERT INTO incentives (player, event, number, results, event_begin) VALUES (?1, ?2, ?3, ?4, ?5)"
        " ON CONFLICT DO UPDATE SET results = ?4, event_begin = ?5"
        " WHERE event_begin < ?5 OR event_begin IS NULL AND"
        " ?4 - results >= (SELECT count(*) FROM plays WHERE player = ?1 AND start_time >= ?5)",
        {request.player.id(), event->id, number, results, event->begin(request.now)});
    const Json given =
        request.database.value("SELECT results FROM incentives WHERE player = ? AND event = ? AND number = ?",
                               {request.player.id(), event->id, number});
    // A repeat finds its own stamp in the row and gets the same description, but the items are
    // granted just when the row was written.
    if (added > 0) set->grantTo(request.player);
    return given == results ? Answer(set->describe()) : Answer::refusal("errors.member.alreadygetincentive");
}

}  // namespace

Answer registerSpecialResult(Request& request) {
    const int stage = request.data["stage"].toInt(), score = request.data["score"].toInt();
    const std::string status = request.data["status"].toText();
    const auto answer = [&request](bool hasMoreStars, bool isFirstClear) {
        return Json::object({{"remain_items", playResults::remainingItems(request)},
                             {"update_stars", hasMoreStars},
                             {"is_first_clear", isFirstClear},
                             {"specialstage_stars", playResults::eventStars(request)}});
    };
    // Such a request gets a normal answer, but nothing of it is stored.
    if (!StageEvent::ofStage(stage) || score < 0 || status == LevelResultType::RESET) return answer(false, false);
    return playResults::answerOnce(request, stage, [&](bool isNew) {
        if (!isNew) return answer(false, false);
        const bool isCleared = status == LevelResultType::CLEAR;
        // This and the stars before must be read ahead of keep(), which stores the new result;
        // afterwards a first clear would look like a repeated one and no star would seem new.
        const bool wasCleared = playResults::lastCleared(request, stage, stage) >= 0;
        const int before = playResults::eventStars(request);
        playResults::keep(request, stage, isCleared, score, request.data["get_star"].toInt());
        playResults::useItems(request);
        playResults::addToTotalScore(request, score);
        const int stars = playResults::eventStars(request);
        // The weekly display adds this sum to the stars that the client reports.
        request.player.set("special_stars", stars);
        return answer(stars > before, isCleared && !wasCleared);
    });
}

const PathGroup& specialPaths() {
    static const PathGroup group{
        {
            {"/specialstage/display", display},
            {"/member/openincentive", openIncentive},
        },
        "CREATE TABLE IF NOT EXISTS incentives (player TEXT, event TEXT, number INTEGER, results INTEGER,"
        " event_begin INTEGER, PRIMARY KEY (player, event, number)) WITHOUT ROWID;"};
    return group;
}
