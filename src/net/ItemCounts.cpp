/*
 * Asks the server for the item counts, one question at a time, and writes them into the local
 * table in one transaction. The moment is read before the question and compared at the answer: if
 * it has moved on, the counts are dropped and asked for again. FETCHED goes out after the release,
 * so listeners read the new counts.
 */
#include "net/ItemCounts.h"

#include <algorithm>
#include <utility>

#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/tables/Item.h"
#include "data/tables/ItemExchange.h"
#include "data/tables/OffLineQueue.h"
#include "net/APIURLEnum.h"
#include "platform/flow/RunLoop.h"

ItemCounts& ItemCounts::instance() {
    static ItemCounts counts;
    return counts;
}

void ItemCounts::fetchSoon() {
    RunLoop::instance().setTimer(instance(), MILLISECONDS_AFTER_A_LOSS, [] { fetchIfDue(); });
}

void ItemCounts::fetchIfDue(bool isQueueTried) {
    if (!ItemExchange::areCountsDue() || (!isQueueTried && !OffLineQueue::itemUses().empty())) return;
    if (!std::exchange(instance()._isAsking, true)) instance().fetch();
}

ItemCounts::ItemCounts() {
    _connecter.addEventListener(APIConnecter::COMPLETE, *this, &ItemCounts::answered);
    // An end that didn't clear `_isAsking` would block every later question.
    for (const EventType end : {APIConnecter::ACCEPTED, APIConnecter::STOPPED, APIErrorEvent::CONNECTION_FAILED,
                                APIErrorEvent::STATUS_ERROR}) {
        _connecter.addEventListener(end, *this, &ItemCounts::over);
    }
}

void ItemCounts::fetch() {
    _moment = ItemExchange::moment();
    _connecter.getData(APIURLEnum::ITEM_REMAINS, Json::object({{"type", ""}}));
}

// The list leaves out what he has none of.
void ItemCounts::answered() {
    // Has to come first: fetchIfDue() below asks nothing while the flag is set.
    over();
    const Json& held = _connecter.res()["data"]["items"];
    // An answer without a list leaves the table alone and doesn't reach countsFetched().
    if (!held.isArray()) return;
    if (_moment != ItemExchange::moment()) return fetchIfDue();  // something has changed meanwhile
    std::vector<ItemContext> counts;
    for (const Json& row : held.elements()) counts.push_back(ItemContext().fromObject(row));
    for (const Json& row : Item().find()) {
        const int item = row["item_id"].toInt();
        // Items that the answer doesn't name are added by id alone: with 1, 2 and 3 in the table
        // and only 2 in the answer, 1 and 3 join the list.
        if (std::ranges::find(counts, item, &ItemContext::id) == counts.end()) counts.emplace_back(item);
    }
    ARModel::Transaction transaction;
    ItemExchange::countsFetched();
    Item::takeCounts(counts);
    if (Item::getCtx(ItemID::LIFE_TIME_CARD).totalCount > 0) SelfStatus::getInstance().updateMAXLife();
    transaction.release();
    dispatchEventWith(FETCHED);
}
