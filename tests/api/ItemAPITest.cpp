/*
 * Checks the offers of the shop: their order in a window, and the ways in which fetching a single
 * item can end. The answer may come from the server's list, from what is kept locally or as an
 * error code.
 */
#include "api/ItemAPI.h"

#include "api/Client.h"
#include "data/ItemID.h"
#include "data/ItemType.h"
#include "puzzle/model/FirstItem.h"

namespace {

using ItemAPITest = Client;

TEST_F(ItemAPITest, ListsWhatAWindowOffersInItsOrder) {
    ItemAPI& items = ItemAPI::getInstance();
    EXPECT_TRUE(ask(items, [&] { items.getItemList("", true); })->isCompleted());
    EXPECT_TRUE(items.canBuyLimitedBeginnerItem());
    const auto listed = items.getSituationItemList(ItemSituationType::STAGE_WINDOW);
    ASSERT_EQ(listed.size(), FirstItem::all().size());
    EXPECT_EQ(listed[0].id, ItemID::MONEY_COIN);
    EXPECT_EQ(listed[0].buyCount, 3) << "in a set";
}

TEST_F(ItemAPITest, FindsOneItemAmongTheOffers) {
    ItemAPI& items = ItemAPI::getInstance();
    const auto fetch = [&](int id) { return ask(items, [&] { items.getItem(id, ItemAPI::FromRemote()); }); };
    EXPECT_EQ(contextOf<ItemContext>(fetch(ItemID::MONEY_COIN)).id, ItemID::MONEY_COIN);
    EXPECT_EQ(fetch(ItemID::LIFE_COIN)->errorCode(), "111") << "it is not sold";

    // Only the next request is refused. The item must then come from the local copy, and the
    // counter proves that the refusal itself is not reported as a second outcome.
    server.server.misbehave(
        {.kind = Fault::Kind::REFUSED, .path = "/item/itemlist", .times = 1, .text = "errors.none"});
    int outcomes = 0;
    const int counter =
        items.addEventListener(GameAPIEvent::EXECUTED, *this, [&outcomes](const Event&) { ++outcomes; });
    EXPECT_EQ(contextOf<ItemContext>(fetch(ItemID::LIFE_COIN)).id, ItemID::LIFE_COIN) << "as it is kept here";
    items.removeEventListener(counter);
    EXPECT_EQ(outcomes, 1);
    server.setOff(true);
    // Without a connection the local copy is no substitute, and the call fails.
    EXPECT_EQ(fetch(ItemID::LIFE_COIN)->errorCode(), "000");
}

}  // namespace
