/*
 * Ties each item to its picture, its key in a save and its two flags, one in the running play and
 * one in the state that a play begins with. Saving and loading walk this one table, so a new row
 * is enough for both.
 */
#include "puzzle/model/FirstItem.h"

#include <algorithm>
#include <array>

#include "data/ItemID.h"
#include "data/OnetimeItemId.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleItemInfo.h"

namespace {

using ID = ItemID;
using Play = PuzzleItemInfo;
using Start = GameStateData;

// The keys are read back from saved plays, so a changed key loses the flag of an older save.
constexpr auto ITEMS = std::to_array<FirstItem>({
    {ID::MONEY_UP_COIN, "マネーアップコイン", OnetimeItemId::MONEY_1, true,  //
     "enableMoneyUp", &Play::enableMoneyUp, &Start::enableMoneyUp},
    {ID::MONEY_DROP_COIN, "マネードロップコイン", OnetimeItemId::DROP_1, true,  //
     "enableMoneyDrop", &Play::enableMoneyDrop, &Start::enableMoneyDrop},
    {ID::MONEY_COIN, "マネーコイン", ID::MONEY_COIN, false,  //
     "enableBillItem", &Play::enableBillItem, &Start::enableBillItem},
    {ID::GRATE_COIN, "グレートコイン", ID::GRATE_COIN, false,  //
     "enablePersonItem", &Play::enablePersonItem, &Start::enablePersonItem},
    {ID::SPECIAL_COLOR_COIN, "スペシャルカラーコイン", ID::SPECIAL_COLOR_COIN, false,  //
     "enableReduceColor", &Play::enableReduceColor, &Start::enableReduceColor},
    {ID::TURN_UP_COIN, "ターンコイン", OnetimeItemId::TURN_0, true,  //
     "enableTurnUp", &Play::enableTurnUp, &Start::enableTurnUp},
});
// Its isOn and isChosen are null, so a caller of find must not follow them unchecked.
constexpr FirstItem OTHER;

}  // namespace

std::span<const FirstItem> FirstItem::all() {
    return ITEMS;
}

const FirstItem& FirstItem::find(int id) {
    const auto* const item = std::ranges::find(ITEMS, id, &FirstItem::id);
    return item == ITEMS.end() ? OTHER : *item;
}
