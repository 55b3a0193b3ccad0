/*
 * Loses or garbles the server's answers after the server has done its work, and checks that the
 * item counts here and there agree again. A test compares countsHere(), read from the Item table,
 * with countsThere(), read from the server's database, after talk() has fetched the user data. The
 * gifts are asked for twice to show that nothing is counted double. The last test spends life
 * coins with the server off, on, and cut short in its answer.
 */
#include "../api/Client.h"
#include "api/ItemAPI.h"
#include "api/LifeAPI.h"
#include "api/MessageAPI.h"
#include "api/ScratchAPI.h"
#include "api/SkinAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "api/WeeklyStageAPI.h"
#include "data/ItemID.h"
#include "data/MessageContext.h"
#include "data/SelfStatus.h"
#include "data/tables/Item.h"
#include "data/tables/ItemExchange.h"
#include "net/TaskQueue.h"
#include "platform/data/Escape.h"
#include "platform/data/Settings.h"
#include "player/WeeklyResult.h"
#include "server/Week.h"

namespace {

// Something that brings the player items, and what has to be there before.
struct Gift {
    const char* path;
    std::function<void()> ask;
    // The API whose events tell ask() how the call ended.
    EventDispatcher& api;
};

struct LostAnswersTest : Client {
    // Both counts go through the same ids in the same order, so the two texts can be compared
    // directly. An item must be listed here to be checked.
    static constexpr auto ITEMS = {10001, 10002, 10003, 10004, 10005, 10006, 10007, 10008, 20001, 20002};

    // The chance for the client to put its counts right: the user data is fetched, and 5 more
    // seconds are left for whatever follows from it.
    void talk() {
        ask(UserAPI::getInstance(), [] { UserAPI::getInstance().getUserData(); });
        RunLoop::instance().advanceMilliseconds(5000);
    }
    static std::string countsHere() {
        std::string all;
        for (const int id : ITEMS) all += std::to_string(Item::getCtx(id).totalCount) + " ";
        return all;
    }
    std::string countsThere() {
        // SelfStatus holds the memid in escaped form, while the server's database knows the player
        // by the plain one.
        const ServerPlayer player(server.server.database(), unescapeText(SelfStatus::getInstance().memid()));
        std::string all;
        for (const int id : ITEMS) all += std::to_string(player.itemCount(id)) + " ";
        return all;
    }
    // Gives -1 when there is no message, which the caller has to rule out before using it as an
    // ID.
    int firstMessage() {
        MessageAPI& api = MessageAPI::getInstance();
        const auto messages = ask(api, [&api] { api.getMessageList(); })->collection<MessageContext>();
        return messages.empty() ? -1 : messages.front().messageID;
    }
};

TEST_F(LostAnswersTest, GiftsArriveAllTheSameAndOnce) {
    talk();
    WeeklyStageAPI& weekly = WeeklyStageAPI::getInstance();
    // The week needs a result first and must then be over, so that /weekly/display has something
    // to give. That is why the clock moves on 7 days after the game.
    ask(weekly, [&weekly] { weekly.getDisplay(0); });
    ask(weekly, [&weekly] { weekly.registGame(weeklyResult(3000), 0); });
    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + 7 * DAY);
    server.sendMessage("S");
    const int message = firstMessage();
    ASSERT_GE(message, 0);

    UserAPI& user = UserAPI::getInstance();
    IPersonContext stranger;
    stranger.fbID = "910000001";
    const std::vector<Gift> gifts{
        {"/message/getitem", [=] { MessageAPI::getInstance().getItem(message); }, MessageAPI::getInstance()},
        {"/map/clearextrastage", [] { StatusAPI::getInstance().getClearExtraGift(0); }, StatusAPI::getInstance()},
        {"/member/review", [&] { user.getReviewPresent(); }, user},
        {"/member/facebookid", [&] { user.setFacebookID("facebook-" + Settings::instance().text("player.id")); }, user},
        {"/facebook/sendinvite", [&] { user.sendInvite({stranger}); }, user},
        {"/scratch/play", [] { ScratchAPI::getInstance().playDailyScratch(); }, ScratchAPI::getInstance()},
        {"/member/openincentive", [] { SkinAPI::getInstance().openIncentive("2_ocean", 5); }, SkinAPI::getInstance()},
        {"/weekly/display", [&] { weekly.getDisplay(0); }, weekly},
        {"/item/grant", [] { ItemAPI::getInstance().grantItem(ItemID::MONEY_COIN); }, ItemAPI::getInstance()},
    };
    for (const Gift& gift : gifts) {
        const std::string before = countsThere();
        // The server gives the gift, but its answer breaks off, so the call fails although the
        // counts there have changed. The fault holds for one request, so asking again further down
        // gets a whole answer.
        server.server.misbehave({.kind = Fault::Kind::CUT_SHORT, .path = gift.path, .times = 1});
        EXPECT_FALSE(ask(gift.api, gift.ask)->isCompleted()) << gift.path;
        const bool mayBeOnetime = std::string_view(gift.path) == "/scratch/play";  // which the server doesn't count
        if (!mayBeOnetime) EXPECT_NE(countsThere(), before) << gift.path << " gives nothing";
        talk();
        EXPECT_EQ(countsHere(), countsThere()) << gift.path;
        // Whether the server gives a second time is its own affair; what matters is that both
        // sides agree afterwards.
        ask(gift.api, gift.ask);
        talk();
        EXPECT_EQ(countsHere(), countsThere()) << gift.path << " asked again";
    }
}

TEST_F(LostAnswersTest, ACountThatMakesNoSenseIsAskedForAgain) {
    talk();
    ItemAPI& items = ItemAPI::getInstance();
    // Each text becomes the value of "items": no list at all, a list whose entry lacks its count,
    // or a count that is null, empty, negative or no number.
    for (const std::string told :
         {R"(5)", R"(null)", R"({"item_id":10001,"total_count":9})", R"([{"item_id":10001}])",
          R"([{"item_id":10001,"total_count":null}])", R"([{"item_id":10001,"total_count":""}])",
          R"([{"item_id":10001,"total_count":-1}])", R"([{"item_id":10001,"total_count":"x"}])"}) {
        server.server.misbehave(
            {.kind = Fault::Kind::DATA, .path = "/item/grant", .times = 1, .text = R"({"items":)" + told + "}"});
        const std::string before = countsThere();
        ask(items, [&items] { items.grantItem(ItemID::MONEY_COIN); });
        // The fault replaces the answer and not the work, so the coin was granted there and talk()
        // has to bring the true count.
        EXPECT_NE(countsThere(), before);
        talk();
        EXPECT_EQ(countsHere(), countsThere()) << told;
    }
}

TEST_F(LostAnswersTest, CoinsStayWhenTheirCountMakesNoSense) {
    talk();
    // The 3 coins of each kind exist only here. The answer names the first kind without a usable
    // count, which keeps its 3, and leaves out the second, which therefore drops to 0.
    for (const int id : {ItemID::MONEY_COIN, ItemID::GRATE_COIN}) Item::setTotalCount(id, 3);
    server.server.misbehave({.kind = Fault::Kind::DATA,
                             .path = "/item/getitem",
                             .text = R"({"items":[{"item_id":10001,"total_count":""}]})"});
    ItemExchange::doubtCounts();
    talk();
    EXPECT_EQ(Item::getCtx(ItemID::MONEY_COIN).totalCount, 3U);
    EXPECT_EQ(Item::getCtx(ItemID::GRATE_COIN).totalCount, 0U) << "only those that he has none of are not named";
}

TEST_F(LostAnswersTest, EachLifeCoinGivesOneLife) {
    talk();
    LifeAPI& lives = LifeAPI::getInstance();
    // Server and client both start with 3 coins, and the player has 1 life, so three uses must end
    // at 0 coins and 4 lives.
    ServerPlayer(server.server.database(), unescapeText(SelfStatus::getInstance().memid()))
        .addItem(ItemID::LIFE_COIN, 3);
    Item::setTotalCount(ItemID::LIFE_COIN, 3);
    lives.setLife(1);
    const auto use = [&] { return ask(lives, [&] { lives.useCoins(1); })->isCompleted(); };

    server.setOff(true);
    EXPECT_TRUE(use());
    // The use is waiting in the queue, and this count is the one from before it, so it still says
    // 3.
    EXPECT_EQ(Item::countsBeforeQueue()[ItemID::LIFE_COIN], 3);
    server.setOff(false);
    EXPECT_TRUE(use());
    // The server has heard of the second use alone and has 2 left; taking off the one that still
    // waits gives 1.
    EXPECT_EQ(Item::getCtx(ItemID::LIFE_COIN).totalCount, 1U) << "the server hasn't heard of the first one yet";
    server.server.misbehave({.kind = Fault::Kind::CUT_SHORT, .path = "/item/useitem", .times = 1});
    EXPECT_TRUE(use());
    EXPECT_EQ(Item::getCtx(ItemID::LIFE_COIN).totalCount, 0U);
    // Sends what still waits: the first use, which the server never heard, and the third, whose
    // answer was lost. The third must not cost a second coin.
    TaskQueue::getInstance().fromByOffline();
    talk();
    EXPECT_EQ(countsHere(), countsThere());
    EXPECT_EQ(Item::getCtx(ItemID::LIFE_COIN).totalCount, 0U);
    EXPECT_EQ(lives.getLife(), 4);
}

}  // namespace
