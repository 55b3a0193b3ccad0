/*
 * Downloads a stage file and reports COMPLETE if its content is already kept or can be read and
 * stored, and DATA_NOT_FOUND otherwise.
 */
#include "net/jobs/FetchStagesAPIJob.h"

#include "data/CoreConfig.h"
#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"

void FetchStagesAPIJob::execute(bool) {
    _begin();
    Http::instance().send(
        *this, {CoreConfig::UPDATE_FILE_PREFIX() + _fileName, {{"filename", _fileName}}},
        [this](const HttpAnswer& answer) { fetched(answer); },
        [this](std::size_t loaded, std::size_t expected) {
            // Without a known size there is no percentage, and no division by 0. 150 of 600 bytes
            // give 25.
            if (_progress && expected > 0) _progress(static_cast<int>(loaded * 100 / expected));
        });
}

void FetchStagesAPIJob::fetched(const HttpAnswer& answer) {
    // Content that is already kept is neither parsed nor stored again.
    if (answer.isDone() && (_isKept(answer.body) || read(answer.body))) {
        dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE));
    } else {
        dispatchEvent(GameAPIErrorEvent(GameError::DATA_NOT_FOUND));
    }
    // Comes last, as it may release the last hold on this object.
    _end();
}

bool FetchStagesAPIJob::read(const std::string& content) {
    const auto file = Json::parse(content);
    return file && (*file)["allStageData"].isArray() && _keep(*file, content);
}
