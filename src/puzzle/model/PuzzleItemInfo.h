#pragma once

#include <algorithm>
#include <vector>

#include "data/ItemContext.h"

// The items of the running play: chosen for its start, left in the hand, and used.
class PuzzleItemInfo {
public:
    PuzzleItemInfo() = delete;

    static constexpr int BILL_ITEM_NUM = 3;  // pieces that the bill item raises
    static constexpr int PERSON_ITEM_NUM = 1;
    static constexpr unsigned MAX_SHUFFLE_ITEM_NUM = 3;

    static void readyGame();
    static void retryGame();  // from the play that is being resumed

    // The first item of this kind among the used ones; taken from the player's items when it is not there yet. Null for
    // a kind that he never had.
    static ItemContext* getItemContextById(int id, bool add = true);
    static void useItemById(int id, bool freeUse = false);
    static bool isUsedItem() { return !useItems.empty(); }

    static int getFirstItemNum() { return static_cast<int>(std::ranges::count(firstItems(), true)); }
    static bool getEnableFirstItem() { return getFirstItemNum() > 0; }
    static bool getEnableShuffleItem() { return shuffleItemNum > 0; }
    static bool getEnableFlipCoinItem() { return flipCoinItemNum > 0; }
    static double scoreRatio() { return enableMoneyUp ? 1.3 : 1; }

    // Each of the first four is switched off once it has acted; the last two hold for the whole play.
    static inline bool enableReduceColor = false, enableBillItem = false, enablePersonItem = false, enableTurnUp = false;
    static inline bool enableMoneyUp = false, enableMoneyDrop = false;

    static inline unsigned shuffleItemNum = 0;
    static inline unsigned flipCoinItemNum = 0;
    static inline std::vector<ItemContext> useItems;  // in the order of their first use

private:
    static std::vector<bool> firstItems() {
        return {enableReduceColor, enableBillItem, enablePersonItem, enableTurnUp, enableMoneyUp, enableMoneyDrop};
    }
};
