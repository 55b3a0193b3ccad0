/*
 * Keeps the shop and the player's stock of items. The list of offers serves both list(), which
 * shows it, and grant(), which gives out nothing that isn't in it. Because an answer can get lost
 * and the game then asks again, the beginner set, items owned for ever and uses with a time are
 * handled so that a repetition changes nothing.
 */
#include <algorithm>
#include <array>

#include "data/ItemID.h"
#include "server/ItemKinds.h"
#include "server/PathGroup.h"

namespace {

struct Offer {
    int item;
    int pieces;  // in one purchase
    int place;
};

// Nothing costs money here.
constexpr int PRICE = 0;
constexpr auto OFFERS = std::to_array<Offer>({
    {ItemID::LIMITED_BEGINNER_SET, 1, 1},
    {ItemID::MONEY_COIN, 3, 4},
    {ItemID::GRATE_COIN, 3, 5},
    {ItemID::SPECIAL_COLOR_COIN, 3, 6},
    {ItemID::FLIP_COIN, 3, 7},
    {ItemID::LIFE_TIME_CARD, 1, 9},
    {ItemID::SHUFFLE_CARD, 1, 10},
    {ItemID::CONTINUE, 1, 11},
    {ItemID::UNLOCK, 1, 12},
    {ItemID::LIFE_FILLUP, 1, 14},
});
constexpr auto BEGINNER_ITEMS = {ItemID::MONEY_COIN, ItemID::GRATE_COIN, ItemID::SPECIAL_COLOR_COIN};
constexpr int BEGINNER_PIECES = 3;

Answer list(Request& request) {
    Json offers = Json::array();
    for (const Offer& offer : OFFERS) {
        // Once granted, the set is no longer offered, though grant() still answers for it.
        if (offer.item == ItemID::LIMITED_BEGINNER_SET && request.player.get("beginner_set").toBool()) continue;
        offers.push(Json::object({{"item_id", offer.item},
                                  {"price", PRICE},
                                  {"buy_count", offer.pieces},
                                  {"order_no", offer.place},
                                  {"desc", ""}}));  // the game has a picture of it
    }
    return Json::object({{"items", offers}});
}

Answer held(Request& request) {
    return Json::object({{"items", request.database.rows("SELECT item AS item_id, count AS total_count FROM items"
                                                         " WHERE player = ? AND count > 0",
                                                         {request.player.id()})}});
}

Answer grantBeginnerSet(Request& request) {
    // The mark beginner_set makes this work once; each later call only reports what is held of the
    // three items.
    if (!request.player.get("beginner_set").toBool()) {
        for (const int item : BEGINNER_ITEMS) request.player.addItem(item, BEGINNER_PIECES);
        request.player.set("beginner_set", true);
    }
    return Json::object({{"items", request.player.itemCounts(BEGINNER_ITEMS)}});
}

// What is owned for ever and asked for again is answered with what is held: the first answer may have been lost.
Answer grant(Request& request) {
    const int item = request.data["item_id"].toInt();
    const auto offer = std::ranges::find(OFFERS, item, &Offer::item);
    if (offer == OFFERS.end()) return Answer::refusal("errors.item.nosuchitem");
    if (item == ItemID::LIMITED_BEGINNER_SET) return grantBeginnerSet(request);
    // The count is brought into 1 to 99, so 0 still gives one purchase, and five purchases of a
    // coin sold in threes give 15.
    const int pieces = offer->pieces * std::clamp(request.data["count"].toInt(), 1, 99);
    if (itemKinds::isForEver(item)) {
        // Fills up to exactly one: adds 1 if there is none and 0 if it is already owned.
        request.player.addItem(item, 1 - request.player.itemCount(item));
    } else if (!itemKinds::isInstant(item)) {
        request.player.addItem(item, pieces);
    }
    return Json::object({{"items", request.player.itemCounts({item})}});
}

// A use is known by its time: sent again after a lost answer it counts once.
Answer use(Request& request) {
    const int item = request.data["item_id"].toInt();
    const Json time = request.data["use_time"];
    const bool isNew =
        time.isNull() || request.database.run("INSERT OR IGNORE INTO item_uses (player, time, item) VALUES (?, ?, ?)",
                                              {request.player.id(), time.toInt64(), item}) > 0;
    if (isNew && !request.data["free_use"].toBool()) {
        // A negative count is taken as 0, since it would otherwise add items. A free use gets as
        // far as being noted but takes nothing.
        request.player.addItem(item, -std::max(request.data["use_count"].toInt(), 0));
    }
    return Json::object({{"item_id", item}, {"remain_count", request.player.itemCount(item)}});
}

}  // namespace

const PathGroup& itemPaths() {
    static const PathGroup group{{
                                     {"/item/itemlist", list},
                                     {"/item/getitem", held},
                                     {"/item/grant", grant},
                                     {"/item/useitem", use},
                                 },
                                 "CREATE TABLE IF NOT EXISTS item_uses (player TEXT, time INTEGER, item INTEGER,"
                                 " PRIMARY KEY (player, time, item)) WITHOUT ROWID;"};
    return group;
}
