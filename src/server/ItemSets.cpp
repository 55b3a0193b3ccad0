/*
 * Holds the sets of items that can be won, finds them by id, books them to a player and describes
 * them for the game. Granting and describing are separate steps: `describe` changes nothing, so a
 * caller needs `grantTo` as well for the player to own what he is shown.
 */
#include "server/ItemSets.h"

#include <algorithm>

#include "data/ItemID.h"
#include "server/ItemKinds.h"

namespace {

const std::vector<ItemSet>& sets() {
    using ID = ItemID;
    // A prize shows the last one on top, away from the number.
    static const std::vector<int> three{ID::MONEY_COIN, ID::SPECIAL_COLOR_COIN, ID::GRATE_COIN};
    static const std::vector<ItemSet> all{
        {1, 3, three},
        {2, 2, three},  // only for the week, which shows the items themselves
        {4, 10, {ID::LIFE_COIN}},
        {5, 1, three},
        {17, 2, {ID::LIFE_COIN}},
        {22, 3, {ID::MONEY_UP_COIN}},
        {23, 3, {ID::MONEY_DROP_COIN}},
        {24, 3, {ID::TURN_UP_COIN}},
        {25, 1, {ID::MONEY_UP_COIN}},
        {26, 1, {ID::MONEY_DROP_COIN}},
        {27, 1, {ID::TURN_UP_COIN}},
        {28, 3, {ID::MONEY_COIN}},
        {29, 3, {ID::GRATE_COIN}},
        {30, 3, {ID::SPECIAL_COLOR_COIN}},
    };
    return all;
}

}  // namespace

// Null for an unknown id. The sets are built once and never change, so the pointer stays good.
const ItemSet* ItemSet::find(int id) {
    const auto set = std::ranges::find(sets(), id, &ItemSet::id);
    return set == sets().end() ? nullptr : &*set;
}

// The pieces count for each item: set 1 gives 3 of three kinds, 9 coins in all.
void ItemSet::grantTo(ServerPlayer& player) const {
    for (const int item : items) player.addItem(item, pieces);
}

Json ItemSet::describe(int rarity) const {
    Json prizes = Json::array();
    for (const int item : items) prizes.push(itemKinds::gift(item, pieces));
    // The first item speaks for the whole set, so the list must not be empty, and onetime items
    // must not be mixed with others.
    const bool isMixed = items.size() > 1, isOnetime = itemKinds::isOnetime(items.front());
    const std::string name(isMixed ? "コインセット" : itemKinds::name(items.front()));
    const std::string_view description =
        isMixed ? "プレイの前に使うコインが3種類入っています。" : itemKinds::description(items.front());
    // Set 4 is named "ライフコイン ×10"; a onetime item keeps its bare name.
    return Json::object({{"item_type", isOnetime ? "onetime" : "normal"},
                         {"items", prizes},
                         {"rare", rarity},
                         {"item_set_id", id},
                         {"item_set_name", isOnetime ? name : name + " ×" + std::to_string(pieces)},
                         {"item_set_desc", description}});
}
