/*
 * Fetches the shop's offers and the player's items, and asks for items to be granted. What the
 * server tells is first stored in the Item table and then read back, so the reported records also
 * hold what was known here before. The list and the holdings can be answered from that table when
 * the server fails them. ItemFetchAPIJob reuses the list request and picks one offer from it.
 */
#include "net/jobs/ItemJobs.h"

#include <algorithm>

#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/tables/Item.h"
#include "data/tables/Life.h"
#include "net/APIURLEnum.h"
#include "net/jobs/Records.h"

namespace {

// The description isn't stored; it exists just in the returned record, so offers from the local
// answer come without this text.
std::shared_ptr<ItemContext> keepOffer(const Json& offer) {
    const int id = offer["item_id"].toInt();
    Item().keep({"item_id", id}, {{"price", offer["price"].toInt()},
                                  {"buy_count", offer["buy_count"].toInt()},
                                  {"order_no", offer["order_no"].toInt()}});
    auto item = std::make_shared<ItemContext>(Item::getCtx(id));
    item->description = offer["desc"].toText();
    return item;
}

GameAPIEvent::Collection keepCounts(const Json& rows) {
    // Without a list the local counts are marked as doubtful, since the server has not confirmed
    // them.
    if (!rows.isArray()) ItemExchange::doubtCounts();
    std::vector<ItemContext> told;
    for (const Json& held : rows.elements()) told.push_back(ItemContext().fromObject(held));
    Item::takeCounts(told);
    GameAPIEvent::Collection items;
    // Read after takeCounts, so the records show what the table holds now.
    for (const ItemContext& item : told) items.push_back(std::make_shared<ItemContext>(Item::getCtx(item.id)));
    return items;
}

Json grantOf(int itemId, int checkPointId) {
    Json data = Json::object({{"item_id", itemId}, {"count", 1}});
    // Checkpoint 0 is a real one and is sent; -1 leaves the field out.
    if (checkPointId >= 0) data.set("unlock_id", checkPointId);
    return data;
}

}  // namespace

ItemListFetchAPIJob::ItemListFetchAPIJob(const std::string& itemType)
    : BaseAPIJob(Send::SEND, APIURLEnum::ITEM_LIST_FETCH,
                 itemType.empty() ? Json::object() : Json::object({{"item_type", itemType}})) {
    _needs({"items"});
    _local = Local::WHEN_REFUSED;
}

void ItemListFetchAPIJob::_fetchedHandler(const Json& data) {
    // Cleared first, so an answer without the beginner set takes back what an earlier one allowed.
    canBuyLimitedBeginnerItem = false;
    GameAPIEvent::Collection items;
    for (const Json& offer : data["items"].elements()) {
        items.push_back(keepOffer(offer));
        canBuyLimitedBeginnerItem |= offer["item_id"].toInt() == ItemID::LIMITED_BEGINNER_SET;
    }
    // The step that a subclass replaces: here the whole list goes out, in ItemFetchAPIJob a single
    // offer.
    _report(std::move(items));
}

// The whole Item table, whatever type was asked for; the last argument marks the answer as local.
GameAPIEvent ItemListFetchAPIJob::_localAnswer() {
    return GameAPIEvent(GameAPIEvent::COMPLETE, nullptr, recordsFrom<ItemContext>(Item().find()), true);
}

ItemFetchAPIJob::ItemFetchAPIJob(int itemId) : ItemListFetchAPIJob("instant"), _itemId(itemId) {}

// Ends the job with the one offer as its record, or with DATA_NOT_FOUND when the list lacks it.
void ItemFetchAPIJob::_report(GameAPIEvent::Collection offers) {
    const auto isWanted = [this](const auto& offer) { return dynamic_cast<const ItemContext&>(*offer).id == _itemId; };
    const auto found = std::ranges::find_if(offers, isWanted);
    found != offers.end() ? _complete(*found) : _fail(GameError::DATA_NOT_FOUND);
}

// Looks through the local items in place of the offers. The same _report ends the job, so an
// unknown id fails here, too.
void ItemFetchAPIJob::_statusErrorHandler(const APIErrorEvent&) {
    _report(_localAnswer().collection());
}

ItemHaveItemListAPIJob::ItemHaveItemListAPIJob()
    : BaseAPIJob(Send::GET, APIURLEnum::ITEM_REMAINS, Json::object({{"type", ""}})) {
    _needs({"items"});
    _local = Local::WHEN_UNREACHABLE_OR_REFUSED;
}

void ItemHaveItemListAPIJob::_fetchedHandler(const Json& data) {
    GameAPIEvent::Collection items = keepCounts(data["items"]);
    const auto isLifeCard = [](const Json& held) { return held["item_id"].toInt() == ItemID::LIFE_TIME_CARD; };
    if (std::ranges::any_of(data["items"].elements(), isLifeCard)) {
        SelfStatus& self = SelfStatus::getInstance();
        // The maximum is renewed before it is read in the next line; the lives are then filled up
        // to it.
        self.updateMAXLife();
        Life::setLifeCount(self.memid(), self.MAX_LIFE());
    }
    _complete(nullptr, std::move(items));
}

GameAPIEvent ItemHaveItemListAPIJob::_localAnswer() {
    // Items with a count of 0 stay in the table for their prices, but the player doesn't hold
    // them.
    return GameAPIEvent(GameAPIEvent::COMPLETE, nullptr,
                        recordsFrom<ItemContext>(Item().findWhere("total_count > 0", {})), true);
}

ItemGrantAPIJob::ItemGrantAPIJob(int itemId, int checkPointId)
    : BaseAPIJob(Send::SEND, APIURLEnum::ITEM_GRANT, grantOf(itemId, checkPointId)), _itemId(itemId),
      _checkPointId(checkPointId) {
    _needs({"items"});
    _concernsItems();
}

void ItemGrantAPIJob::_fetchedHandler(const Json& data) {
    SelfStatus& self = SelfStatus::getInstance();
    GameAPIEvent::Collection items = keepCounts(data["items"]);
    if (_itemId == ItemID::LIFE_TIME_CARD) self.updateMAXLife();
    // The checkpoint is noted for the recovery after the server has granted the item, and not when
    // -1 was given.
    if (_itemId == ItemID::UNLOCK && _checkPointId >= 0) self.setRecoveryCheckpointId(_checkPointId);
    _complete(nullptr, std::move(items));
}
