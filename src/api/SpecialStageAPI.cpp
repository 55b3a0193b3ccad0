/*
 * Starts the jobs for limited-time events and answers questions about them from two sources. Dates
 * and the played flag come from the local event table, while courses, levels and progress come
 * from the stage context that is held in memory. Most course lookups turn a level ID into a
 * position first, and that one position then serves both the level list and the progress list.
 * Without a held stage these lookups give null or −1 rather than fail.
 */
#include "api/SpecialStageAPI.h"

#include <algorithm>

#include "api/UpdateAPI.h"
#include "data/Param.h"
#include "data/ServerClock.h"
#include "data/tables/SpecialStageInfo.h"
#include "net/jobs/SpecialStageJobs.h"
#include "puzzle/model/LevelVo.h"

namespace {

// Progress is matched to levels by position, so a list shorter than the levels means that some
// have no result yet: 14 entries for 15 levels give false. Entries beyond the number of levels are
// ignored. A course without levels is false too, since all_of would call an empty range true.
bool isEveryLevel(const SpecialStageDisplayCourseContext& course, bool withAllStars) {
    const std::size_t levels = course.levelVoSet.size();
    return levels > 0 && course.progress && course.progress->size() >= levels &&
           std::all_of(
               course.progress->begin(), course.progress->begin() + static_cast<std::ptrdiff_t>(levels),
               [&](const auto& best) { return best->cleared && (!withAllStars || best->stars >= Param::MOST_STARS); });
}

}  // namespace

SpecialStageAPI& SpecialStageAPI::getInstance() {
    static SpecialStageAPI api;
    return api;
}

void SpecialStageAPI::getDisplay(const std::string& eventID) {
    _start(make<SpecialStageDisplayAPIJob>(eventID));
}

void SpecialStageAPI::fetchAndSaveJson(const std::string& fileName) {
    _start(make<FetchSpecialStageJsonAPIJob>(fileName));
}

void SpecialStageAPI::registGame(std::shared_ptr<LevelResultContext> context) {
    _start(make<SpecialStageRegistGameAPIJob>(std::move(context)));
}

std::optional<SpecialStageInfoContext> SpecialStageAPI::getSpecialStageInfoContext(std::string_view eventID) const {
    return SpecialStageInfo::getCtx(eventID);
}

// Both ends belong to the period. An empty ID skips the table lookup and counts as no event.
bool SpecialStageAPI::checkSpecialEventPeriod(std::string_view eventID) const {
    const auto event = eventID.empty() ? std::nullopt : getSpecialStageInfoContext(eventID);
    const std::int64_t now = serverClock::now();
    return event && serverClock::isKnown() && event->eventStartTime <= now && now <= event->eventEndTime;
}

// The result is a span, not a point in time, and it turns negative once the end has passed. An
// event without a record gives nullopt.
std::optional<std::int64_t> SpecialStageAPI::getEventEndTime(std::string_view eventID) const {
    const auto event = getSpecialStageInfoContext(eventID);
    return event ? std::optional(event->eventEndTime - serverClock::now()) : std::nullopt;
}

std::vector<SpecialStageInfoContext> SpecialStageAPI::getOpenSpecialStageInfoContextList() const {
    std::vector<SpecialStageInfoContext> open;
    const auto update = UpdateAPI::getInstance().getContext();
    if (!update) return open;
    for (const std::string& eventID : update->specialStageIDList) {
        // The check is true only when a record was found, so the second lookup is dereferenced
        // without a test of its own.
        if (checkSpecialEventPeriod(eventID)) open.push_back(*getSpecialStageInfoContext(eventID));
    }
    return open;
}

// The stored flag is asked first and settles the matter when set. Otherwise a course with progress
// in the held stage proves an earlier play, and the flag is then written so that the next call can
// answer from the table. With no stage held there is no such proof, and the answer is true without
// a write.
bool SpecialStageAPI::getIsFirstPlay(std::string_view eventID) const {
    const auto event = getSpecialStageInfoContext(eventID);
    if (event && event->isPlayed) return false;
    if (!getStageContext()) return true;
    const auto& courses = getStageContext()->course;
    const bool wasPlayed = std::ranges::any_of(courses, [](const auto& course) { return course && course->progress; });
    if (wasPlayed) setPlayedFlg(eventID, true);
    return !wasPlayed;
}

void SpecialStageAPI::setPlayedFlg(std::string_view eventID, bool isPlayed) const {
    SpecialStageInfo().update({{"event_id", eventID}}, {{"played_flg", isPlayed ? 1 : 0}});
}

std::shared_ptr<SpecialStageAPI::Course> SpecialStageAPI::getCourseContext(int courseID) const {
    // A negative ID becomes a huge unsigned number here, so the one comparison with the size below
    // turns it away as well.
    const auto place = static_cast<std::size_t>(courseID);
    return getStageContext() && place < getStageContext()->course.size() ? getStageContext()->course[place] : nullptr;
}

std::optional<DifficultyContext> SpecialStageAPI::getDifficultyContext(int courseID) const {
    const auto course = getCourseContext(courseID);
    return course ? course->difficultyContext : std::nullopt;
}

// Gives the position in levelVoSet, not a level ID. Callers use it as an index into the progress
// list too, so both lists must keep the same order.
int SpecialStageAPI::getLevelIndex(int courseID, int levelID) const {
    const auto course = getCourseContext(courseID);
    if (!course) return -1;
    const auto& levels = course->levelVoSet;
    const auto level = std::ranges::find(levels, static_cast<unsigned>(levelID), &LevelVo::level);
    return level == levels.end() ? -1 : static_cast<int>(level - levels.begin());
}

std::shared_ptr<const LevelVo> SpecialStageAPI::getLevelVo(int courseID, int levelID) const {
    const int place = getLevelIndex(courseID, levelID);
    return place < 0 ? nullptr : getCourseContext(courseID)->levelVoSet[static_cast<std::size_t>(place)];
}

SpecialStageAPI::ProgressPtr SpecialStageAPI::progressAt(int courseID, int place) const {
    const auto course = getCourseContext(courseID);
    // The progress list has a size of its own and may end before the levels do, so a place that is
    // valid for a level can still have no entry here.
    if (!course || !course->progress || place < 0 || place >= static_cast<int>(course->progress->size())) {
        return nullptr;
    }
    return (*course->progress)[static_cast<std::size_t>(place)];
}

SpecialStageAPI::ProgressPtr SpecialStageAPI::getProgressContext(int courseID, int levelID) const {
    return progressAt(courseID, getLevelIndex(courseID, levelID));
}

SpecialStageAPI::ProgressPtr SpecialStageAPI::getNextProgressContext(int courseID, int levelID) const {
    const int place = getLevelIndex(courseID, levelID);
    // An unknown level must stop here: −1 + 1 is 0, which would hand out the progress of the
    // course's first level.
    return place < 0 ? nullptr : progressAt(courseID, place + 1);
}

int SpecialStageAPI::getNextLevelID(int courseID, int levelID) const {
    const int place = getLevelIndex(courseID, levelID);
    // Ruling out the last level is what guarantees that an entry exists at place + 1 below.
    if (place < 0 || getIsLastLevelOfCourse(courseID, levelID)) return -1;
    return static_cast<int>(getCourseContext(courseID)->levelVoSet[static_cast<std::size_t>(place) + 1]->level);
}

bool SpecialStageAPI::getIsLastLevelOfCourse(int courseID, int levelID) const {
    const int place = getLevelIndex(courseID, levelID);
    return place >= 0 && place + 1 == static_cast<int>(getCourseContext(courseID)->levelVoSet.size());
}

// Searches from the back for the furthest cleared level and answers with the one after it. With
// levels 1, 2 and 3 of which 1 and 2 are cleared, the loop stops at i = 1 and gives levels[2],
// that is 3. A level left open before the furthest cleared one doesn't hold the player back. When
// nothing follows, the ID is worked out from the record's stageID less startLevelID; when nothing
// is cleared, it is the first level.
int SpecialStageAPI::getCourseHeadLevelID(int startLevelID, const Course& course) const {
    const auto& levels = course.levelVoSet;
    if (levels.empty()) return -1;
    if (!course.progress) return static_cast<int>(levels.front()->level);
    const auto& progress = *course.progress;
    // The test comes before the decrement, so the body sees size − 1 down to 0 and an empty list
    // is never entered.
    for (std::size_t i = progress.size(); i-- > 0;) {
        if (!progress[i]->cleared) continue;
        return i + 1 < levels.size() ? static_cast<int>(levels[i + 1]->level) : progress[i]->stageID - startLevelID;
    }
    return static_cast<int>(levels.front()->level);
}

// The returned object is never null, but its parts can be: an unknown course or level leaves
// levelVo and progressContext null, and an unknown event gives a start stage of 0.
SpecialStageAPI::LevelPtr SpecialStageAPI::getSpecialStageLevelContext(const std::string& eventID, int courseID,
                                                                       int levelID) const {
    const auto event = getSpecialStageInfoContext(eventID);
    auto level = std::make_shared<SpecialStageLevelContext>();
    level->eventID = eventID;
    level->courseID = courseID;
    level->eventStartStageID = event ? event->eventStartStageId : 0;
    level->levelVo = getLevelVo(courseID, levelID);
    level->progressContext = getProgressContext(courseID, levelID);
    return level;
}

bool SpecialStageAPI::getIsCourseClear(const Course& course) const {
    return isEveryLevel(course, false);
}

bool SpecialStageAPI::getIsCourseComplete(const Course& course) const {
    return isEveryLevel(course, true);
}

bool SpecialStageAPI::getIsSpecialStageComplete() const {
    // Null courses and those without levels are passed over. getIsCourseComplete is false for an
    // empty course, so a single one would otherwise keep the whole event from being complete.
    return getStageContext() && std::ranges::all_of(getStageContext()->course, [this](const auto& course) {
               return !course || course->levelVoSet.empty() || getIsCourseComplete(*course);
           });
}
