/*
 * Holds which items the play starts with and counts those used. readyGame copies all of it from
 * the saved or new start state.
 */
#include "puzzle/model/PuzzleItemInfo.h"

#include <algorithm>

#include "puzzle/model/FirstItem.h"
#include "puzzle/model/GameStateData.h"

void PuzzleItemInfo::readyGame(const GameStateData& start) {
    // FirstItem pairs a switch with the member of the start state that sets it.
    for (const FirstItem& item : FirstItem::all()) *item.isOn = start.*item.isChosen;
    shuffleItemNum = start.shuffleItemNum;
    flipCoinItemNum = start.flipCoinItemNum;
    useItems = start.usedItems;
    tryItem = start.tryItem;
}

void PuzzleItemInfo::useItem(const ItemContext& item) {
    auto used = std::ranges::find(useItems, item.id, &ItemContext::id);
    if (used == useItems.end()) {
        used = useItems.insert(used, item);
        // The copy may bring a count of its own; starting from 0 makes the first use 1.
        used->useCount = 0;
    }
    ++used->useCount;
}

unsigned PuzzleItemInfo::getUseCount(int id) {
    const auto used = std::ranges::find(useItems, id, &ItemContext::id);
    return used == useItems.end() ? 0 : used->useCount;
}

int PuzzleItemInfo::getFirstItemNum() {
    // Counts switches that are on now, so an item switched off after acting drops out.
    return static_cast<int>(std::ranges::count_if(FirstItem::all(), [](const FirstItem& item) { return *item.isOn; }));
}
