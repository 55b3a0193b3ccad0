/*
 * Notes the request in the queue, sends it, and opens the checkpoint in the local tables whichever
 * way the answer goes. Success, refusal and a lost connection all end in openHere(), and differ
 * there in the `synced` mark and the last argument of the event. The body is the task's whole
 * state: a fresh call builds it, a replay brings it along, and openHere() reads the id from it.
 */
#include "net/OpenCheckPointTask.h"

#include "data/GameAPIEvent.h"
#include "data/MapType.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/Level.h"
#include "data/tables/Status.h"
#include "net/APIURLEnum.h"

namespace {

constexpr std::string_view ALREADY_OPEN = "errors.openstage.alreadyopen";

Json bodyOf(int checkPointID, std::string_view openType) {
    Json body = Json::object({{"unlock_id", checkPointID}, {"open_type", openType}});
    if (openType == OpenType::PAID) body.set("transactionId", "");
    return body;
}

}  // namespace

OpenCheckPointTask::OpenCheckPointTask(int checkPointID, std::string_view openType)
    : OpenCheckPointTask(bodyOf(checkPointID, openType)) {}

OpenCheckPointTask::OpenCheckPointTask(Json body)
    : BaseTask(APIURLEnum::LEVEL_OPEN_LEVEL, RETRIES), _body(std::move(body)) {}

void OpenCheckPointTask::execute(bool fromOffLine) {
    // A replay has its note already and must not add a second one.
    if (!fromOffLine) _note("OpenCheckPointTask", TYPE, _body);
    _send(_body);
}

void OpenCheckPointTask::_accepted(const Json&) {
    openHere(true);
}

void OpenCheckPointTask::_refused(const APIErrorEvent& event) {
    // The server has this checkpoint open, so sending it again would gain nothing.
    if (event.message() == ALREADY_OPEN) _forget();
    openHere(false);
}

void OpenCheckPointTask::_unreachable() {
    openHere(false);
}

// The level behind it opens with it.
void OpenCheckPointTask::openHere(bool isSynced) {
    const int id = _body["unlock_id"].toInt();
    const int synced = isSynced ? 1 : 0;
    // The updates belong together: a failure between them must not leave the checkpoint open and
    // the level behind it shut.
    ARModel::Transaction transaction;
    CheckPoint().update({{"checkpoint_id", id}}, {{"opened", 1}, {"synced", synced}});
    const auto checkPoint = CheckPoint::getCtx(id);
    // With a negative nextMapID only the checkpoint itself changes, and the player's opened stage
    // stays as it was.
    if (checkPoint && checkPoint->nextMapID >= 0) {
        Level().update({{"map_id", checkPoint->nextMapID}}, {{"opened", 1}});
        const Json level = Level().findone({{"map_id", checkPoint->nextMapID}});
        if (!level.isNull()) {
            Status().update({{"memid", SelfStatus::getInstance().memid()}},
                            {{"opened_stage", level["level_id"]}, {"synced", synced}});
        }
    }
    transaction.release();
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE, checkPoint, {}, !isSynced));
}
