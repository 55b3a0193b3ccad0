#include "puzzle/model/PuzzleItemInfo.h"

#include "data/LocalTables.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleRetryInfo.h"

void PuzzleItemInfo::readyGame() {
    enableReduceColor = enableBillItem = enablePersonItem = enableTurnUp = enableMoneyUp = enableMoneyDrop = false;
    shuffleItemNum = flipCoinItemNum = 0;
    useItems.clear();
}

void PuzzleItemInfo::retryGame() {
    const GameStateData& saved = *PuzzleRetryInfo::gameStateData;
    enableReduceColor = saved.enableReduceColor;
    enableBillItem = saved.enableBillItem;
    enablePersonItem = saved.enablePersonItem;
    enableTurnUp = saved.enableTurnUp;
    enableMoneyUp = saved.enableMoneyUp;
    enableMoneyDrop = saved.enableMoneyDrop;
    shuffleItemNum = saved.shuffleItemNum;
    flipCoinItemNum = saved.flipCoinItemNum;
    useItems = saved.usedItems;
}

ItemContext* PuzzleItemInfo::getItemContextById(int id, bool add) {
    const auto used = std::ranges::find(useItems, id, &ItemContext::id);
    if (used != useItems.end()) {
        return &*used;
    }
    const auto& owned = LocalTables::instance().items;
    const auto row = owned.find(id);
    if (!add || row == owned.end()) {
        return nullptr;
    }
    return &useItems.emplace_back(row->second);
}

void PuzzleItemInfo::useItemById(int id, bool freeUse) {
    if (ItemContext* item = getItemContextById(id)) {
        item->freeUse = freeUse;
        ++item->useCount;
    }
}
