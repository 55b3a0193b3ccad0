/*
 * Follows coins, messages and invitations between a linked player and his friends, from the tap to
 * what it leaves behind. The fixture links the player on the server before it asks for the first
 * message list. The cases then compare the window in front with the coins, the unread messages and
 * the requests that went out. Coins stay with the player within a test, so the loops check running
 * totals.
 */
#include "../windows/WindowsTest.h"
#include "api/ApiUtil.h"
#include "api/ItemAPI.h"
#include "api/MessageAPI.h"
#include "api/SettingAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "data/ItemID.h"
#include "data/RankingContext.h"
#include "data/SelfStatus.h"
#include "data/tables/Update.h"
#include "platform/services/Sharing.h"
#include "platform/window/AlertDialogs.h"
#include "server/Messages.h"
#include "ui/BaseWindow.h"
#include "ui/IRootView.h"

namespace {

// A linked player among his friends.
struct PresentsTest : WindowsTest {
    PresentsTest() {
        server.link("twitter");
        ask(MessageAPI::getInstance(), [] { MessageAPI::getInstance().getMessageList(); });
    }
    std::string_view front() const { return windows._currentWindowId; }
};

TEST_F(PresentsTest, EveryKindOfMessageIsOpenedInItsOwnWay) {
    // Here lives is the number of coins a message brings, window is what a tap on it opens, and
    // answered is what the button in that window leads to. MESSAGE as the last one means that
    // nothing is sent and the list comes back.
    struct {
        std::string_view type;
        int lives;
        std::string_view window, answered;
    } const cases[]{
        {messages::LIFE_REQUEST, 0, WindowId::MESSAGE_RECEIVED_REQUEST, WindowId::MESSAGE_REPLIED},
        {messages::REQUEST_REPLY, 1, WindowId::MESSAGE_RECEIVED, WindowId::MESSAGE},
        {messages::PRESENT, 1, WindowId::MESSAGE_RECEIVED_AND_REPLY, WindowId::MESSAGE_REPLIED},
        {messages::RETURN_GIFT, 1, WindowId::MESSAGE_RECEIVED, WindowId::MESSAGE},
        {messages::UNLOCK_REQUEST, 0, WindowId::MESSAGE_RECEIVED_REQUEST, WindowId::MESSAGE_REPLY_UNLOCK_SENT},
        {messages::UNLOCK_REPLY, 0, WindowId::MESSAGE_RECEIVED, WindowId::MESSAGE},
        {messages::LETTER, 2, WindowId::MESSAGE_RECEIVED, WindowId::MESSAGE},
    };
    // Grows with the rows, because the player keeps what he got: the totals run 0, 1, 2, 3, 3, 3,
    // 5.
    int coins = 0;
    for (const auto& one : cases) {
        server.sendMessage(one.type);
        coins += one.lives;
        windows.showMessageWindow();
        wait(3);
        tap(517, 268);
        wait(2);
        EXPECT_EQ(front(), one.window) << one.type;
        // A window that only leads back has its button in the middle; otherwise the right one of
        // two sends the answer.
        tap(one.answered == WindowId::MESSAGE ? 255 : 372, 561);
        wait(3);
        EXPECT_EQ(front(), one.answered) << one.type;
        EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount, static_cast<unsigned>(coins))
            << one.type;
        EXPECT_EQ(StatusAPI::getInstance().getUnReadMessageCount(), 0) << one.type;
        // Closes whatever is still open one by one, so that the next message starts without any
        // window.
        while (windows.topWindow()) {
            windows.topWindow()->requireClosing();
            wait(2);
        }
    }
}

TEST_F(PresentsTest, ACoinForAFriendAsksUntilThePlayerHasHadEnough) {
    const auto level = ask(RankingAPI::getInstance(), [] { RankingAPI::getInstance().getRanking(0); });
    const auto ranking = std::make_shared<RankingContextSet>(contextOf<RankingContextSet>(level));
    ASSERT_FALSE(ranking->collection.empty());
    bool isSubmitted = false;
    windows.showSendCoinWindow(ranking->collection.front(), true,
                               OnResult(*this, [&](bool value) { isSubmitted = value; }));
    wait(2);
    // The first tap is for not being asked again, which notReopen confirms below; the second sends
    // the coin.
    tap(119, 466);
    tap(255, 561);
    wait(3);
    EXPECT_TRUE(isSubmitted);
    EXPECT_EQ(front(), WindowId::MESSAGE_REPLIED);
    EXPECT_EQ(server.server.asked("/message/sendlife"), 1);
    EXPECT_TRUE(SettingAPI::getInstance().getSetting().notReopen.contains(WindowId::SEND_COIN));

    const auto again = ask(RankingAPI::getInstance(), [] { RankingAPI::getInstance().getRanking(0); });
    const auto ranks = contextOf<RankingContextSet>(again).collection;
    // The coin went to the first in the ranking. The last one got none, so he can still be given
    // his.
    EXPECT_FALSE(ranks.front()->userCtx.lifePresent) << "one a day";
    EXPECT_TRUE(ranks.back()->userCtx.lifePresent);
    // Sets the mark of the last sync back to 0, so that the stored friends don't pass for fresh
    // ones.
    Update().update({}, {{"latest_friend_synced", 0}});
    const auto friends = ask(UserAPI::getInstance(), [] { UserAPI::getInstance().getFirendProgress(); });
    for (const UserContext& one : friends->collection<UserContext>()) {
        // Has to be false for the one friend who got the coin and true for the others.
        EXPECT_EQ(one.lifePresent, one.memid != ranks.front()->memid);
        EXPECT_TRUE(one.lifeRequest) << "he can still be asked for one";
    }
}

TEST_F(PresentsTest, WhatHasComeOfACoinIsToldAfterThePlayThatHasBegunMeanwhile) {
    const auto level = ask(RankingAPI::getInstance(), [] { RankingAPI::getInstance().getRanking(0); });
    const std::string person = contextOf<RankingContextSet>(level).collection.front()->memid;
    // The first round has a network and ends in the reply. It is switched off at the end of that
    // round, so the second ends in the error.
    for (const auto window : {WindowId::MESSAGE_REPLIED, WindowId::ERROR}) {
        ApiUtil::sendCoin(person, windows);
        // The answer comes while the map is taken, so no window may open before it is free again.
        windows.setMapFree(false);
        wait(2);
        EXPECT_EQ(front(), "");
        windows.setMapFree(true);
        wait(2);
        ASSERT_EQ(front(), window);
        windows.topWindow()->requireClosing();
        wait(2);
        server.setOff(true);
    }
}

TEST_F(PresentsTest, EachInvitationOfADayBringsACoinUpToThree) {
    // Once it has become the instance, code that asks the root view for the front windows gets
    // those of the test.
    struct Root : IRootView {
        explicit Root(WindowManager& windows) : windows(windows) { becomeInstance(); }
        WindowManager* frontWindows() override { return &windows; }
        WindowManager& windows;
    } const root(windows);
    // Both rounds expect 3: the first invitation brings the coins up to the limit, the second
    // still goes out but adds none. That is why two requests are counted at the end.
    for (const unsigned coins : {3U, 3U}) {
        windows.showLifeInviteWindow();
        wait(2);
        tap(315, 640);
        wait(2);
        const AlertDialog* const question = AlertDialogs::instance().current();
        ASSERT_TRUE(question);
        EXPECT_EQ(std::ranges::count(question->message, '\n'), 4) << question->message;
        AlertDialogs::instance().press(1);
        wait(3);
        EXPECT_EQ(front(), WindowId::MESSAGE_RECEIVED);
        EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount, coins);
        windows.topWindow()->requireClosing();
        wait(2);
    }
    EXPECT_EQ(Sharing::instance().requests.size(), 2U);
}

}  // namespace
