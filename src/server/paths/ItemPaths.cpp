#include <algorithm>
#include <array>

#include "data/ItemID.h"
#include "server/PathGroup.h"

namespace {

struct Offer {
    int item;
    int pieces;  // in one purchase
    int place;
    std::string_view description;
};

// Nothing costs money here.
constexpr int PRICE = 0;
constexpr int BEGINNER_SET = 40001;
constexpr auto OFFERS = std::to_array<Offer>({
    {BEGINNER_SET, 1, 1, "マネー、グレート、スペシャルカラーの各コインが3枚ずつ入った、1回かぎりのセットです。"},
    {10001, 3, 4, "札束マスが3つある状態ではじまります。"},
    {10002, 3, 5, "偉人マスが1つある状態ではじまります。"},
    {10003, 3, 6, "通貨の種類が1つ少ない状態ではじまります。"},
    {10004, 3, 7, "パズル中に使うと、青いマスをランダムで3つ反転させます。"},
    {20001, 1, 9, "ライフの上限が、ずっと8になります。"},
    {20002, 1, 10, "シャッフルが、毎回3回使えます。"},
    {30001, 1, 11, ""},
    {30002, 1, 12, ""},
    {30003, 1, 14, ""},
});
constexpr std::array BEGINNER_ITEMS{10001, 10002, 10003};
constexpr int BEGINNER_PIECES = 3;

bool isInstant(int item) {
    return item / 10000 == 3;  // takes effect at once, so nobody ever holds one
}
bool isForEver(int item) {
    return item / 10000 == 2;
}

Answer list(Request& request) {
    Json items = Json::array();
    for (const Offer& offer : OFFERS) {
        if (offer.item == BEGINNER_SET && request.player.get("beginner_set").toBool()) continue;
        items.push(Json::object({{"item_id", offer.item},
                                 {"price", PRICE},
                                 {"buy_count", offer.pieces},
                                 {"order_no", offer.place},
                                 {"desc", offer.description}}));
    }
    return Json::object({{"items", items}});
}

Answer held(Request& request) {
    return Json::object({{"items", request.database.rows("SELECT item AS item_id, count AS total_count FROM items"
                                                         " WHERE player = ? AND count > 0",
                                                         {request.player.id()})}});
}

Answer grantBeginnerSet(Request& request) {
    if (!request.player.get("beginner_set").toBool()) {
        for (const int item : BEGINNER_ITEMS) request.player.addItem(item, BEGINNER_PIECES);
        request.player.set("beginner_set", true);
    }
    return Json::object(
        {{"items", request.player.itemCounts({BEGINNER_ITEMS[0], BEGINNER_ITEMS[1], BEGINNER_ITEMS[2]})}});
}

// What is owned for ever and asked for again is answered with what is held: the first answer may have been lost.
Answer grant(Request& request) {
    const int item = request.data["item_id"].toInt();
    const auto offer = std::ranges::find(OFFERS, item, &Offer::item);
    if (offer == OFFERS.end()) return Answer::refusal("errors.item.nosuchitem");
    if (item == BEGINNER_SET) return grantBeginnerSet(request);
    const int pieces = offer->pieces * std::clamp(request.data["count"].toInt(), 1, 99);
    if (isForEver(item)) {
        request.player.addItem(item, 1 - request.player.itemCount(item));
    } else if (!isInstant(item)) {
        request.player.addItem(item, pieces);
    }
    return Json::object({{"items", request.player.itemCounts({item})}});
}

// A use is known by its time: sent again after a lost answer it counts once.
Answer use(Request& request) {
    const int item = request.data["item_id"].toInt();
    const Json time = request.data["use_time"];
    const bool isNew = time.isNull() || request.database.run("INSERT OR IGNORE INTO item_uses VALUES (?, ?, ?)",
                                                             {request.player.id(), time.toInt64(), item}) > 0;
    if (isNew && !request.data["free_use"].toBool()) {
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
                                 "CREATE TABLE IF NOT EXISTS item_uses (player TEXT, time INTEGER, item INTEGER, "
                                 "PRIMARY KEY (player, time, item))"
                                 " WITHOUT ROWID;"};
    return group;
}
