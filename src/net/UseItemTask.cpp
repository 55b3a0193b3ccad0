/*
 * Takes a used item off the local count, notes the use in the queue and sends it to the server. A
 * new use does all three; one from the queue is just sent, as its count and row date from the
 * first time. The base class then calls one of the three handlers, which settle the count and
 * report the outcome.
 */
#include "net/UseItemTask.h"

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "data/ItemType.h"
#include "data/tables/Item.h"
#include "data/tables/ItemExchange.h"
#include "net/APIURLEnum.h"
#include "net/TaskEvent.h"
#include "platform/flow/Clock.h"

namespace {

constexpr int NO_RETRIES = 0;

// The time tells the server whether it has heard of the use before.
Json bodyOf(const ItemContext& used) {
    Json body = used.toUseObject();
    body.set("use_time", Clock::instance().sinceEpoch());
    return body;
}

}  // namespace

UseItemTask::UseItemTask(const ItemContext& used) : UseItemTask(bodyOf(used)) {}

UseItemTask::UseItemTask(Json body) : BaseTask(APIURLEnum::ITEM_USE, NO_RETRIES), _body(std::move(body)) {}

void UseItemTask::execute(bool fromOffLine) {
    _isFromQueue = fromOffLine;
    // Holds together the count, the queue's row and what hearers of START write, and ends before
    // anything is sent.
    ARModel::Transaction transaction;
    if (!fromOffLine) {
        countDown();
        _note("UseItemTask", TYPE, _body);
    }
    dispatchEvent(TaskEvent(TaskEvent::START));
    transaction.release();
    // Read after the countdown, so a difference in _accepted comes from a later change.
    _moment = ItemExchange::moment();
    _send(_body);
}

void UseItemTask::countDown() {
    const ItemContext held = Item::getCtx(_body["item_id"].toInt());
    const int count = static_cast<int>(held.totalCount);
    // A normal item loses no more than is held: using 3 of 2 takes 2. Other types lose their whole
    // count. _taken keeps the number for a refusal.
    _taken = held.itemType == ItemType::NORMAL ? std::min(_body["use_count"].toInt(), count) : count;
    Item::addCount(held.id, -_taken);
    Item().update({{"item_id", held.id}}, {{"synced", 0}});
}

void UseItemTask::_accepted(const Json& data) {
    if (_moment != ItemExchange::moment()) ItemExchange::doubtCounts();  // by what was given or used meanwhile
    const int id = (data.contains("item_id") ? data : _body)["item_id"].toInt();
    if (data.contains("item_id") && data.contains("remain_count")) {
        ItemContext left(id);
        left.readCount(data["remain_count"]);
        Item::takeCounts({left});
        Item().update({{"item_id", id}}, {{"synced", 1}});
    }
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE, std::make_shared<ItemContext>(Item::getCtx(id))));
}

void UseItemTask::_refused(const APIErrorEvent& event) {
    // A use from the queue has not run countDown in this object, so _taken is 0 and there is
    // nothing to give back.
    if (!_isFromQueue) {
        _forget();
        Item::addCount(_body["item_id"].toInt(), _taken);
    }
    dispatchEvent(GameAPIErrorEvent(event.errorCode(), {}, event.message()));
}

// To the player the use has succeeded: COMPLETE goes out with the local count, and the row noted
// in execute is left in place.
void UseItemTask::_unreachable() {
    auto used = std::make_shared<ItemContext>(Item::getCtx(_body["item_id"].toInt()));
    used->useCount = static_cast<unsigned>(_body["use_count"].toInt());
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE, used, {}, true));
}
