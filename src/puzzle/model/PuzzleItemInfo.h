#pragma once

#include <vector>

#include "data/ItemContext.h"

class GameStateData;

// The items of the running play: chosen for its start, left in the hand, and used.
class PuzzleItemInfo {
public:
    PuzzleItemInfo() = delete;

    static constexpr int BILL_ITEM_NUM = 3;  // pieces that the bill item raises
    static constexpr int PERSON_ITEM_NUM = 1;
    static constexpr unsigned MAX_SHUFFLE_ITEM_NUM = 3;

    static void readyGame(const GameStateData& start);

    static void useItem(const ItemContext& item);  // one more of these, as the player's items have it
    static unsigned getUseCount(int id);
    static bool isUsedItem() { return !useItems.empty(); }

    static int getFirstItemNum();
    static bool getEnableFirstItem() { return getFirstItemNum() > 0; }
    static bool getEnableShuffleItem() { return shuffleItemNum > 0; }
    static bool getEnableFlipCoinItem() { return flipCoinItemNum > 0; }
    static constexpr double MONEY_UP_RATIO = 1.3;
    static double scoreRatio() { return enableMoneyUp ? MONEY_UP_RATIO : 1; }

    // Each of these is switched off once it has acted.
    static inline bool enableReduceColor = false, enableBillItem = false, enablePersonItem = false,
                       enableTurnUp = false;
    // These hold for the whole play.
    static inline bool enableMoneyUp = false, enableMoneyDrop = false;

    static inline unsigned shuffleItemNum = 0;
    static inline unsigned flipCoinItemNum = 0;
    static inline std::vector<ItemContext> useItems;  // in the order of their first use
    static inline int tryItem = 0;  // the play's item that was given on trial, by its place in the list
};
