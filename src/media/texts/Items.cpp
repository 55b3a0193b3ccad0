/*
 * Finds the texts for an item by its id in one constant table and arranges them for the purchase
 * window, the start window's balloon or a free trial. The button texts share price, which sets the
 * currency's name after the amount. Ids outside the table get empty texts instead of an error.
 */
#include "media/texts/Items.h"

#include <algorithm>
#include <array>

#include "data/ItemID.h"
#include "media/texts/Formats.h"
#include "platform/data/Escape.h"
#include "puzzle/model/FirstItem.h"

namespace StringBuilder {
namespace {

struct ItemText {
    int id;
    const char* purchase;
    std::array<const char*, 3> balloon;  // up to the first null
    const char* trial;
};

// Balloons with two lines leave the third pointer null, which marks their end.
constexpr std::array ITEM_TEXTS{
    ItemText{ItemID::MONEY_COIN,
             "札束マスが3つある状態で",
             {"札束が3つ", "ある状態で", "はじまる"},
             "使うと札束マスが3つある状態ではじまるぞ！"},
    ItemText{ItemID::GRATE_COIN,
             "偉人マスが1つある状態で",
             {"偉人が1つ", "ある状態で", "はじまる"},
             "使うと偉人マスが1つある状態ではじまるぞ！"},
    ItemText{ItemID::SPECIAL_COLOR_COIN,
             "通貨の種類が1つ少ない状態で",
             {"通貨が1つ", "少ない状態で", "はじまる"},
             "使うと通貨の種類が1つ少ない状態ではじまるぞ！"},
    ItemText{ItemID::MONEY_UP_COIN, "かせげる金額が30%増えます。", {"稼げる金額が", "30%増える"}, ""},
    ItemText{ItemID::MONEY_DROP_COIN, "たまに札束が降ってくるようになります。", {"たまに札束が", "降ってくる"}, ""},
    ItemText{ItemID::TURN_UP_COIN, "5ターン、または10秒増えます。", {"5ターン、", "または10秒", "増える"}, ""},
};
// Its texts are empty but not null, so they can still become strings; its balloon has no lines at
// all.
constexpr ItemText UNKNOWN{0, "", {}, ""};

// The reference points to a constant, so callers may keep it.
const ItemText& find(int id) {
    const auto* found = std::ranges::find(ITEM_TEXTS, id, &ItemText::id);
    return found == ITEM_TEXTS.end() ? UNKNOWN : *found;
}

std::string price(const ItemContext& item) { return join(item.price, currency()); }

}  // namespace

Lines gameItemDescription(const ItemContext* itemContext, unsigned mode, bool isFreeUse) {
    if (!itemContext) return {""};
    // Answered before the lookup, as this item is not in the table, and with the same text in both
    // modes.
    if (itemContext->id == ItemID::FLIP_COIN) return {"パズル中に使うと", "青いマスをランダムで", "3つ反転させます。"};
    const ItemText& text = find(itemContext->id);
    if (mode != 1) return {text.purchase, "パズルがはじまります。"};
    const bool isPrize = FirstItem::find(itemContext->id).isPrize;
    // A prize item of which the player has none shows how to win it, unless this use is free.
    if (isPrize && itemContext->totalCount == 0 && !isFreeUse) return {"億ステなどで", "ゲットしよう！"};
    return {text.balloon.begin(), std::ranges::find(text.balloon, nullptr)};
}

Lines tryItemDescription(const ItemContext* itemContext) {
    if (!itemContext) return {""};
    // The name is unescaped before it is shown.
    return {"今回は特別に", join("「", unescapeText(itemContext->name), "」をプレゼントするぞ！"),
            find(itemContext->id).trial};
}

std::string gameContinueTimePurchaseButton(const ItemContext& itemContext) {
    return join("あと10秒追加 ", price(itemContext));
}

std::string gameContinueTurnPurchaseButton(const ItemContext& itemContext) {
    return join("あと5ターン追加 ", price(itemContext));
}

std::string unlockPurchaseButton(const ItemContext& itemContext) { return join("アンロック ", price(itemContext)); }

std::string itemPurchaseButton(const ItemContext& itemContext) {
    // A set of 3 begins with 3個セット; a count of 1 or less shows the price alone.
    return itemContext.buyCount > 1 ? join(itemContext.buyCount, "個セット ", price(itemContext)) : price(itemContext);
}

}  // namespace StringBuilder
