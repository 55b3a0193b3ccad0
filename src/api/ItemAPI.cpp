/*
 * Reads and changes item counts straight in the local table, and turns what needs the server into
 * jobs handed to `_start`. Lists for a place in the game are built from the local rows, then
 * filtered and sorted. The only state kept here is when the offers were last asked for.
 */
#include "api/ItemAPI.h"

#include <algorithm>

#include "data/DailyStamp.h"
#include "data/tables/Item.h"
#include "net/jobs/ItemJobs.h"
#include "platform/flow/Clock.h"

namespace {

constexpr std::int64_t BETWEEN_LISTS = 1'800'000;

}  // namespace

ItemAPI& ItemAPI::getInstance() {
    static ItemAPI api;
    return api;
}

ItemContext ItemAPI::getItem(int itemId) const {
    return Item::getCtx(itemId);
}

// The unnamed tag only selects this overload, which starts a fetch instead of reading the table.
void ItemAPI::getItem(int itemId, FromRemote) {
    _start(make<ItemFetchAPIJob>(itemId));
}

void ItemAPI::setTotalCount(int itemId, int count) {
    Item::setTotalCount(itemId, count);
}

void ItemAPI::addItemCount(int itemId, int count) {
    Item::addCount(itemId, count);
}

std::vector<ItemContext> ItemAPI::getSituationItemList(unsigned situation, bool freeUse) const {
    std::vector<ItemContext> items;
    for (const Json& row : Item().find()) {
        items.push_back(ItemContext().fromObject(row));
        items.back().freeUse = freeUse;
    }
    return getSituationItemList(situation, std::move(items));
}

std::vector<ItemContext> ItemAPI::getSituationItemList(unsigned situation, std::vector<ItemContext> items) {
    // Situations are bits, and one in common is enough: an item with binary 110 stays for a
    // request of 010 and goes for 001. An item with 0 never stays.
    std::erase_if(items, [situation](const ItemContext& item) { return (item.situation & situation) == 0; });
    // Stable, so items with equal `orderNumber` keep the order they came in.
    std::ranges::stable_sort(items, {}, &ItemContext::orderNumber);
    return items;
}

void ItemAPI::getItemList(const std::string& itemType, bool force) {
    // `_listAsked` is empty until the first request, so that one always goes out. The time is
    // noted when asking, not when the answer comes, so further unforced calls in the meantime
    // start no second job.
    if (!force && _listAsked && timeSince(*_listAsked) <= BETWEEN_LISTS) {
        _reportComplete();
        return;
    }
    _listAsked = Clock::instance().sinceEpoch();
    _start(make<ItemListFetchAPIJob>(itemType));
}

bool ItemAPI::canBuyLimitedBeginnerItem() const {
    return ItemListFetchAPIJob::canBuyLimitedBeginnerItem;
}

void ItemAPI::getHaveItemList() {
    _start(make<ItemHaveItemListAPIJob>());
}

void ItemAPI::grantItem(int itemId, int checkPointId) {
    _start(make<ItemGrantAPIJob>(itemId, checkPointId));
}
