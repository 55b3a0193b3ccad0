#include "server/ItemSets.h"

#include <algorithm>
#include <array>

namespace {

struct Item {
    int id;
    std::string_view name, description;
};
constexpr auto ITEMS = std::to_array<Item>({
    {10001, "マネーコイン", "札束マスが3つある状態ではじまります。"},
    {10002, "グレートコイン", "偉人マスが1つある状態ではじまります。"},
    {10003, "スペシャルカラーコイン", "通貨の種類が1つ少ない状態ではじまります。"},
    {10004, "フリップコイン", "青いマスをランダムで3つ反転させます。"},
    {10005, "ライフコイン", "ライフを回復できます。"},
    {10006, "マネーアップコイン", "かせげる金額が30%増えます。"},
    {10007, "マネードロップコイン", "たまに札束が降ってきます。"},
    {10008, "ターンコイン", "5ターン、または10秒増えます。"},
});

const Item& find(int id) {
    const auto item = std::ranges::find(ITEMS, id, &Item::id);
    return item == ITEMS.end() ? ITEMS.front() : *item;
}

const std::vector<ItemSet>& sets() {
    static const std::vector<int> three{10001, 10002, 10003};
    static const std::vector<ItemSet> all{{1, 3, three},    {4, 10, {10005}}, {5, 1, three},    {17, 2, {10005}}, {22, 3, {10006}},
                                          {23, 3, {10007}}, {24, 3, {10008}}, {25, 1, {10006}}, {26, 1, {10007}}, {27, 1, {10008}},
                                          {28, 3, {10001}}, {29, 3, {10002}}, {30, 3, {10003}}};
    return all;
}

}  // namespace

std::string_view itemName(int item) {
    return find(item).name;
}

const ItemSet* ItemSet::find(int id) {
    const auto set = std::ranges::find(sets(), id, &ItemSet::id);
    return set == sets().end() ? nullptr : &*set;
}

void ItemSet::grantTo(ServerPlayer& player) const {
    for (const int item : items) player.addItem(item, pieces);
}

Json ItemSet::describe(int rarity) const {
    Json prizes = Json::array();
    for (const int item : items) {
        prizes.push(Json::object({{"item_id", item}, {"item_name", itemName(item)}, {"gift_count", pieces}}));
    }
    const bool isMixed = items.size() > 1;
    const std::string name(isMixed ? "コインセット" : itemName(items.front()));
    return Json::object({{"item_type", "normal"},
                         {"items", prizes},
                         {"rare", rarity},
                         {"item_set_id", id},
                         {"item_set_name", name + " ×" + std::to_string(pieces)},
                         {"item_set_desc", isMixed ? "はじめから使えるコインが3種類入っています。" : ::find(items.front()).description}});
}
