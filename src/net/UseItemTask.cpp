#include "net/UseItemTask.h"

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "data/ItemType.h"
#include "data/tables/Item.h"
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
    dispatchEvent(TaskEvent(TaskEvent::START));
    _send(_body);
}

void UseItemTask::_accepted(const Json& data) {
    const bool hasCount = data.contains("item_id") && data.contains("remain_count");
    const int id = (hasCount ? data : _body)["item_id"].toInt();
    if (hasCount) {
        Item().update({{"item_id", id}}, {{"total_count", data["remain_count"].toInt()}, {"synced", 1}});
    } else if (!_isFromQueue) {
        countDown();
    }
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE, std::make_shared<ItemContext>(Item::getCtx(id))));
}

void UseItemTask::_refused(const APIErrorEvent& event) {
    dispatchEvent(GameAPIErrorEvent(event.errorCode(), {}, event.message()));
}

// Where the server doesn't say how many are left.
void UseItemTask::countDown() const {
    const ItemContext held = Item::getCtx(_body["item_id"].toInt());
    const int left = static_cast<int>(held.totalCount) - _body["use_count"].toInt();
    Item::setTotalCount(held.id, held.itemType == ItemType::NORMAL ? left : 0);
    Item().update({{"item_id", held.id}}, {{"synced", 0}});
}

void UseItemTask::_unreachable() {
    if (!_isFromQueue) {
        ARModel::Transaction transaction;
        countDown();
        _note("UseItemTask", TYPE, _body);
        transaction.release();
    }
    auto used = std::make_shared<ItemContext>(Item::getCtx(_body["item_id"].toInt()));
    used->useCount = static_cast<unsigned>(_body["use_count"].toInt());
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE, used, {}, true));
}
