/*
 * Sends something to the server that can also be kept as a row in `OffLineQueue`. `_note` writes
 * the row, `_send` marks it as on its way and starts the request, and an accepted answer settles
 * it. A failed connection is retried after a pause until the retries are used up. Row number 0
 * means that the task has no row.
 */
#include "net/BaseTask.h"

#include <algorithm>
#include <set>

#include "data/CoreConfig.h"
#include "data/tables/ItemExchange.h"
#include "data/tables/OffLineQueue.h"
#include "net/ItemCounts.h"
#include "net/TaskEvent.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr int MILLISECONDS_BETWEEN_RETRIES = 800;
constexpr std::string_view NAMESPACE = "project.core.work.queue::";

// Shared by all tasks, so `isOnItsWay` can tell that a row is being sent, whichever task is
// sending it.
std::set<int>& onTheirWay() {
    static std::set<int> rows;
    return rows;
}

}  // namespace

bool BaseTask::isOnItsWay(int row) {
    return onTheirWay().contains(row);
}

void BaseTask::_note(std::string_view name, std::string_view type, const Json& context) {
    const std::string wholeName = std::string(NAMESPACE) + std::string(name);
    const Json task = Json::object({{"task_name", wholeName},
                                    {"context", context.write()},
                                    {"status", "faild"},
                                    {"retry_count", 0},
                                    {"task_type", type}});
    _row = OffLineQueue::add(wholeName, task);
}

void BaseTask::_forget() {
    if (_row == 0) return;
    OffLineQueue::settle(_row);
    if (!_mayComeBack()) OffLineQueue::removeSettled();
    // Must happen before `_row` becomes 0, because `end` could no longer find the row afterwards.
    onTheirWay().erase(_row);
    _row = 0;
}

void BaseTask::_send(Json body) {
    _begin();
    if (_row != 0) onTheirWay().insert(_row);
    _body = std::move(body);
    _connecter.emplace();
    _connecter->addEventListener(APIConnecter::COMPLETE, *this, &BaseTask::accepted);
    _connecter->addEventListener(APIConnecter::ACCEPTED, *this, &BaseTask::accepted);
    _connecter->addEventListener(APIErrorEvent::CONNECTION_FAILED, *this, &BaseTask::failed);
    _connecter->addEventListener(APIErrorEvent::STATUS_ERROR, *this, &BaseTask::refused);
    _connecter->addEventListener(APIConnecter::STOPPED, *this, &BaseTask::stopped);
    sendAgain();
}

void BaseTask::sendAgain() {
    _connecter->sendData(CoreConfig::EXEC_MODE == CoreConfig::OFFLINE_TEST ? "" : _path, _body);
}

// What follows at once is kept together with the row that is settled.
void BaseTask::accepted() {
    ARModel::Transaction transaction;
    // Settled before `_accepted` runs, so what the task does there already sees the queue without
    // this row waiting.
    _forget();
    _accepted(_connecter->res()["data"]);
    ItemExchange::countsChanged();  // what it used is no longer among what waits
    transaction.release();
    end();
    ItemCounts::fetchIfDue();
}

void BaseTask::failed(const APIErrorEvent&) {
    // With `_retries` at 2, the first two failures each set a timer and the third stops the task.
    if (_retries-- > 0) {
        RunLoop::instance().setTimer(*this, MILLISECONDS_BETWEEN_RETRIES, [this] { sendAgain(); });
        dispatchEvent(TaskEvent(TaskEvent::RETRY));
    } else {
        stopped();
    }
}

void BaseTask::refused(const APIErrorEvent& event) {
    ARModel::Transaction transaction;
    // The row isn't settled here, so whether it goes is up to `_refused`.
    _refused(event);
    transaction.release();
    end();
}

// Reached when the retries are used up or the connecter stops. The row isn't settled here either,
// but `end` takes away its mark, so it no longer counts as being sent.
void BaseTask::stopped() {
    ARModel::Transaction transaction;
    dispatchEvent(TaskEvent(TaskEvent::FAILD));
    _unreachable();
    transaction.release();
    end();
}

void BaseTask::end() {
    onTheirWay().erase(_row);
    dispatchEventWith(OVER);
    _end();
}
