#include "net/RegisterScoreTask.h"

#include <SQLiteCpp/Exception.h>

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "data/LocalResult.h"
#include "data/MapPoints.h"
#include "data/Param.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/EndedPlay.h"
#include "net/APIURLEnum.h"
#include "net/ServerDialogs.h"
#include "net/TaskEvent.h"

namespace {

Json bodyOf(const LevelResultContext& result) {
    Json body = result.toObject();
    if (result.isExtraStageMode) body.set("stage", result.levelID + Param::LEVELID_DIFF_EXTRA);
    return body;
}

}  // namespace

RegisterScoreTask::RegisterScoreTask(std::shared_ptr<LevelResultContext> result, std::function<void()> accepted)
    : BaseTask(APIURLEnum::LEVEL_REGISTER, RETRIES), _result(std::move(result)), _whenAccepted(std::move(accepted)),
      _body(bodyOf(*_result)) {}

RegisterScoreTask::RegisterScoreTask(Json body)
    : BaseTask(APIURLEnum::LEVEL_REGISTER, RETRIES), _body(std::move(body)) {}

void RegisterScoreTask::execute(bool fromOffLine) {
    if (!fromOffLine) keep();
    dispatchEvent(TaskEvent(TaskEvent::START));
    _send(_body);
}

// The result and the note to send it are kept together, or a sudden end between them would lose one or count it twice.
void RegisterScoreTask::keep() {
    auto best = std::make_shared<LevelRegisterdContext>();
    try {
        ARModel::Transaction transaction;
        *best = keepResult(*_result);
        Json later = _body;
        later.set("request_ranking", false);
        later.set("stage", _body["stage"].toText());  // a number in the hard mode, but only at once
        _note("RegisterScoreTask", TYPE, later);
        PlayerProgress().setEnded(_result->startTime, true);
        if (MapPoints::endsHarderArea(*_result)) EndedPlay::keep(*_result);
        transaction.release();
    } catch (const SQLite::Exception&) {
        takeFromQueue(0);
        SelfStatus::getInstance().fetch();
        serverDialogs::showDatabaseError();
        dispatchEvent(GameAPIErrorEvent(GameError::INSERT_FAILED));
        return;
    }
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE, best));
}

void RegisterScoreTask::_accepted(const Json&) {
    if (const auto tell = std::exchange(_whenAccepted, nullptr)) tell();
}

void RegisterScoreTask::_refused(const APIErrorEvent& event) {
    PlayerProgress().addRegisterScoreFailed();
    dispatchEvent(GameAPIErrorEvent(event.errorCode(), {}, event.message()));
}

void RegisterScoreTask::_unreachable() {
    PlayerProgress().addRegisterScoreFailed();
}

// The server knows it by its start time, but counts of items are made from what waits.
bool RegisterScoreTask::_mayComeBack() const {
    return _body["use_items"].elements().empty();
}
