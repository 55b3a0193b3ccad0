#include "puzzle/model/PuzzleItemInfo.h"

#include "puzzle/model/GameStateData.h"

void PuzzleItemInfo::readyGame(const GameStateData& start) {
    enableReduceColor = start.enableReduceColor;
    enableBillItem = start.enableBillItem;
    enablePersonItem = start.enablePersonItem;
    enableTurnUp = start.enableTurnUp;
    enableMoneyUp = start.enableMoneyUp;
    enableMoneyDrop = start.enableMoneyDrop;
    shuffleItemNum = start.shuffleItemNum;
    flipCoinItemNum = start.flipCoinItemNum;
    useItems = start.usedItems;
    tryItem = start.tryItem;
}

void PuzzleItemInfo::useItem(const ItemContext& item) {
    auto used = std::ranges::find(useItems, item.id, &ItemContext::id);
    if (used == useItems.end()) {
        used = useItems.insert(used, item);
        used->useCount = 0;
    }
    ++used->useCount;
}

unsigned PuzzleItemInfo::getUseCount(int id) {
    const auto used = std::ranges::find(useItems, id, &ItemContext::id);
    return used == useItems.end() ? 0 : used->useCount;
}
