/*
 * Brings the state of an event, takes in the file with its levels and reports the levels played.
 * The display answer is held in HeldSpecialStage and tells whether the level file it names still
 * has to be fetched; that file is then held there under its name, sorted by course. The answer to
 * a reported result updates the item counts, the total score and the special stars.
 */
#include "net/jobs/SpecialStageJobs.h"

#include <algorithm>

#include "data/HeldSpecialStage.h"
#include "data/SelfStatus.h"
#include "data/SpecialStageRegisterdContext.h"
#include "data/TrackerUtil.h"
#include "data/tables/EndedPlay.h"
#include "data/tables/Item.h"
#include "net/APIDebug.h"
#include "net/APIURLEnum.h"
#include "puzzle/model/StageList.h"

namespace {

Json bodyOf(const LevelResultContext& result) {
    Json body = result.toObject();
    // The level is counted on from the event's first stage id and sent as text: a start of 500 and
    // level 3 give "503".
    body.set("stage", std::to_string(result.eventStartStageId + result.levelID));
    body.set("area", -1);
    return body;
}

}  // namespace

SpecialStageDisplayAPIJob::SpecialStageDisplayAPIJob(const std::string& eventID)
    : BaseAPIJob(Send::SEND, APIURLEnum::SPECIAL_STAGE_DISPLAY, Json::object({{"event_id", eventID}})) {
    _needs();
}

void SpecialStageDisplayAPIJob::_fetchedHandler(const Json& data) {
    const auto event = recordFrom<SpecialStageDisplayContext>(data);
    event->hasGamedataUpdate = !HeldSpecialStage::hasLevelVoSet(event->gameData);
    HeldSpecialStage::setSpecialStageContext(event);
    _complete(event);
}

// Progress belongs to the levels by their places, so a file with one that nobody could play is of no use.
bool FetchSpecialStageJsonAPIJob::_keep(const Json& file, const std::string&) {
    // Collected here first, so that a file which fails halfway leaves the levels already held
    // untouched.
    HeldSpecialStage::LevelSets courses;
    for (const Json& stage : file["allStageData"].elements()) {
        auto level = StageList::read(stage);
        if (!level) return false;
        // The difficulty is the index into the courses, so it is forced into their range: −1 falls
        // into course 0, and too high a number into the last course.
        const int course = std::clamp(stage["difficulty"].toInt(), 0, CoreConfig::SPECIAL_COURSE_NUM - 1);
        courses[static_cast<std::size_t>(course)].push_back(std::move(level));
    }
    const Json& metaData = file["metaData"];
    HeldSpecialStage::setLevelVoSet(
        _fileName, std::move(courses),
        metaData.isNull() ? std::nullopt : std::optional(LevelMetaDataContext().fromObject(metaData)));
    return true;
}

SpecialStageRegistGameAPIJob::SpecialStageRegistGameAPIJob(std::shared_ptr<LevelResultContext> result)
    : BaseAPIJob(Send::SEND, APIURLEnum::LEVEL_REGISTER, bodyOf(*result)), _result(std::move(result)) {
    _needs();
    _concernsItems();
}

void SpecialStageRegistGameAPIJob::_fetchedHandler(const Json& data) {
    const auto registered = recordFrom<SpecialStageRegisterdContext>(
        APIDebug::isTestRun() ? APIDebug::getSpecialStageRegisterdData() : data);
    SelfStatus& self = SelfStatus::getInstance();
    Item::takeCounts(registered->remainItems);
    if (EndedPlay::accept(_result->startTime)) self.addTotalScoreToLocal(_result->score);
    // The star level has to be read before the new stars are set, or no rise could be seen. The
    // result is shared, so whoever else holds it finds isStarLevelUp there once the job completes.
    const int before = self.getStarLevel();
    self.setSpecialStarsToLocal(registered->specialstageStars);
    _result->isStarLevelUp = self.getStarLevel() > before;
    if (_result->isStarLevelUp) TrackerUtil::sendStarLevelUpEvent(self.getStarLevel());
    _complete(registered);
}
