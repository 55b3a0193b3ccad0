/*
 * Replays the requests that wait in the table, one after another. fromByOffline notes the ids of
 * the rows, next turns the newest into a task and sends it, and the task's OVER leads through over
 * back to next. When no id is left, the end is reported and the item counts are fetched if due.
 */
#include "net/TaskQueue.h"

#include <cstdio>

#include "data/GameAPIEvent.h"
#include "data/tables/EndedPlay.h"
#include "data/tables/OffLineQueue.h"
#include "net/ItemCounts.h"
#include "net/OpenCheckPointTask.h"
#include "net/RegisterScoreTask.h"
#include "net/UseItemTask.h"

namespace {

// Null when the row makes no sense.
std::shared_ptr<BaseTask> taskIn(const Json& row) {
    const Json context = OffLineQueue::contextOf(row);
    if (!context.isObject()) return nullptr;
    const std::string type = OffLineQueue::taskOf(row)["task_type"].toText();
    std::shared_ptr<BaseTask> made;
    if (type == RegisterScoreTask::TYPE) made = make<RegisterScoreTask>(context);
    if (type == OpenCheckPointTask::TYPE) made = make<OpenCheckPointTask>(context);
    if (type == UseItemTask::TYPE) made = make<UseItemTask>(context);
    if (made) made->takeFromQueue(row["id"].toInt());
    return made;
}

}  // namespace

TaskQueue& TaskQueue::getInstance() {
    static TaskQueue queue;
    return queue;
}

int TaskQueue::getTaskNum() {
    return ARDatabase::instance().open().value("SELECT count(*) FROM waitingtasks").toInt();
}

bool TaskQueue::isAllTold() {
    return getTaskNum() == 0 && !EndedPlay::latest();
}

void TaskQueue::fromByOffline() {
    if (_isRunning) {
        // A second call just leaves a mark. The rows added since the ids were read get their turn
        // in another pass.
        _isAskedAgain = true;
        return;
    }
    _isRunning = true;
    const Json::Array rows = ARDatabase::instance().open().rows("SELECT id FROM waitingtasks ORDER BY id");
    // Ids 3, 5 and 9 are stored in this order and taken from the back: 9 goes first, then 5, then
    // 3.
    for (const Json& row : rows) _rows.push_back(row["id"].toInt());
    next();
}

void TaskQueue::over() {
    OffLineQueue::tidy(_rows.empty() ? 1 : ROWS_AT_ONCE);
    next();
}

void TaskQueue::next() {
    while (!_rows.empty()) {
        const int id = _rows.back();
        _rows.pop_back();
        // A task that is already being sent under this id must not go out twice.
        if (BaseTask::isOnItsWay(id)) continue;
        const Json row = OffLineQueue().findone({{"id", id}});
        if (row.isNull()) continue;
        if (const auto task = taskIn(row)) {
            // Listen before executing, as the outcome may come inside the call. The return keeps
            // it to one task at a time.
            task->addEventListener(BaseTask::OVER, *this, &TaskQueue::over);
            task->execute(true);
            return;
        }
        std::fprintf(stderr, "The queue drops a request that it doesn't know: %s\n", row["task_name"].toText().c_str());
        // Without this the row would come up again at the next replay.
        OffLineQueue::settle(id);
    }
    _isRunning = false;
    // _isRunning has to be down before this call, or fromByOffline would just set the mark again
    // and return.
    if (std::exchange(_isAskedAgain, false)) {
        fromByOffline();
        return;
    }
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE));
    dispatchEvent(GameAPIEvent(GameAPIEvent::EXECUTED));
    ItemCounts::fetchIfDue(true);
}
