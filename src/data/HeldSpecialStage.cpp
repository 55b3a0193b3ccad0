/*
 * Joins an event with the levels of its file, which are held in static fields until both are
 * there. Each setter stores its half and then tries to join, so the order of the calls doesn't
 * matter. The halves belong together only if the event's `gameData` equals the file name.
 */
#include "data/HeldSpecialStage.h"

void HeldSpecialStage::initStageContext() {
    _event = nullptr;
    // The empty name also makes the joining step return at once.
    setLevelVoSet("", {}, std::nullopt);
}

void HeldSpecialStage::setSpecialStageContext(std::shared_ptr<SpecialStageDisplayContext> event) {
    _event = std::move(event);
    setLevelVoSetToStageContext();
}

void HeldSpecialStage::setLevelVoSet(std::string fileName, LevelSets levelVoSetByCourseID,
                                     std::optional<LevelMetaDataContext> levelMetaDataContext) {
    _fileName = std::move(fileName);
    _levels = std::move(levelVoSetByCourseID);
    _metaData = std::move(levelMetaDataContext);
    setLevelVoSetToStageContext();
}

void HeldSpecialStage::setLevelVoSetToStageContext() {
    if (!_event || _fileName.empty() || _event->gameData != _fileName) return;
    for (std::size_t i = 0; i < _levels.size(); ++i) {
        // A course that is already there is filled in place and keeps its other fields.
        auto& course = _event->course[i];
        if (!course) course = std::make_shared<SpecialStageDisplayCourseContext>();
        course->courseID = static_cast<int>(i);
        course->levelVoSet = _levels[i];
        // A file that describes two courses leaves the difficulty of a third as it was.
        if (_metaData && i < _metaData->difficultySet.size()) course->difficultyContext = _metaData->difficultySet[i];
    }
    if (!_metaData) return;
    _event->incentiveType = _metaData->incentiveType;
    _event->completeIncentiveType = _metaData->completeIncentiveType;
    _event->incentiveIDList = _metaData->incentiveIDList;
    // An id of 0 in the file doesn't overwrite the one that the event has.
    if (_metaData->completeIncentiveID != 0) _event->completeIncentiveID = _metaData->completeIncentiveID;
    _event->showSplash = _metaData->showSplash;
}
