/*
 * Looks up the texts of an item by its id in one constant table, and builds from them the entry by
 * which answers name a gift. An id that isn't in the table is no error: its texts are empty.
 */
#include "server/ItemKinds.h"

#include <algorithm>
#include <array>

#include "data/ItemID.h"
#include "data/OnetimeItemId.h"

namespace {

struct Item {
    int id;
    std::string_view name;
    std::string_view description = {};  // of what scratch cards and the week give
};
constexpr auto ITEMS = std::to_array<Item>({
    {ItemID::MONEY_COIN, "マネーコイン", "札束マスが3つある状態ではじまります。"},
    {ItemID::GRATE_COIN, "グレートコイン", "偉人マスが1つある状態ではじまります。"},
    {ItemID::SPECIAL_COLOR_COIN, "スペシャルカラーコイン", "通貨の種類が1つ少ない状態ではじまります。"},
    {ItemID::FLIP_COIN, "フリップコイン"},
    {ItemID::LIFE_COIN, "ライフコイン", "ライフを回復できます。"},
    {ItemID::MONEY_UP_COIN, "マネーアップコイン", "かせげる金額が30%増えます。"},
    {ItemID::MONEY_DROP_COIN, "マネードロップコイン", "たまに札束が降ってきます。"},
    {ItemID::TURN_UP_COIN, "ターンコイン", "5ターン、または10秒増えます。"},
    {ItemID::LIFE_TIME_CARD, "ずっとライフアップコイン"},
    {ItemID::SHUFFLE_CARD, "ずっとシャッフルコイン"},
    {ItemID::LIMITED_BEGINNER_SET, "初心者セット"},
    {OnetimeItemId::MONEY_1, "マネーアップコイン（小）", "次のプレイで、かせげる金額が20%増えます。"},
    {OnetimeItemId::DROP_1, "マネードロップコイン", "次のプレイで、たまに札束が降ってきます。"},
    {OnetimeItemId::TURN_1, "ターンコイン+1", "次のプレイで、1ターン、または2秒増えます。"},
    {OnetimeItemId::TURN_2, "ターンコイン+2", "次のプレイで、2ターン、または4秒増えます。"},
    {OnetimeItemId::TURN_3, "ターンコイン+3", "次のプレイで、3ターン、または6秒増えます。"},
    {OnetimeItemId::TURN_4, "ターンコイン+4", "次のプレイで、4ターン、または8秒増えます。"},
    {OnetimeItemId::TURN_5, "ターンコイン+5", "次のプレイで、5ターン、または10秒増えます。"},
});

// Returns a copy, yet the views that `name` and `description` take from it outlive it, because
// they point to literals. A text built at run time would not last here.
Item find(int id) {
    const auto item = std::ranges::find(ITEMS, id, &Item::id);
    return item == ITEMS.end() ? Item() : *item;
}

}  // namespace

std::string_view itemKinds::name(int item) {
    return find(item).name;
}

std::string_view itemKinds::description(int item) {
    return find(item).description;
}

// The id goes in unchecked, so an unknown item still makes a gift, with an empty name. The count
// is passed on as it is.
Json itemKinds::gift(int item, int count) {
    return Json::object({{"item_id", item}, {"item_name", name(item)}, {"gift_count", count}});
}
