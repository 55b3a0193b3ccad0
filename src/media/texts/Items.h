#pragma once

#include <string>

#include "data/ItemContext.h"
#include "media/texts/Join.h"

// What items do and cost.
namespace StringBuilder {

// Mode 0 is the purchase window, mode 1 the balloon of an item in the start window. One empty line without an item.
Lines gameItemDescription(const ItemContext* itemContext, unsigned mode = 0, bool isFreeUse = false);
Lines tryItemDescription(const ItemContext* itemContext);
inline Lines limitedItemDescription() {
    return {"お得なアイテムセットが初回限定で", "今だけこの価格！ショップへ急ぐのじゃ！"};
}

std::string gameContinueTimePurchaseButton(const ItemContext& itemContext);
std::string gameContinueTurnPurchaseButton(const ItemContext& itemContext);
std::string unlockPurchaseButton(const ItemContext& itemContext);
std::string itemPurchaseButton(const ItemContext& itemContext);

}  // namespace StringBuilder
