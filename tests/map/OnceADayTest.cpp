/*
 * Checks what the map shows by itself once a day: the news, the scratch card, the offer for
 * beginners and the question for a review. A test sets the stored times and flags, enters the map
 * and looks at what comes. Others hold back an answer of the server or tap between two windows, to
 * see that these pages give way to what the player has chosen.
 */
#include "map/OnceADay.h"

#include "MapTest.h"
#include "api/ApiUtil.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/StatusAPI.h"
#include "data/tables/Update.h"
#include "data/tables/User.h"
#include "platform/flow/Clock.h"
#include "player/VisibleParts.h"
#include "ui/Loading.h"
#include "windows/SkinApiUtil.h"

namespace {

struct OnceADayTest : MapTest {
    // A reading time of 0 makes the news due at the first entry. Tests that want none set the time
    // to now.
    OnceADayTest() { Update().update({}, {{"latest_news_read", 0}}); }
    static void beginAnotherDay() {  // with another scratch card
        constexpr int DAY = 86'400'000;
        // The clock counts milliseconds, and 24 * 60 * 60 * 1000 is 86,400,000.
        Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + DAY);
    }
    void openSkinsBeforeTheCard() {
        ASSERT_EQ(front(), WindowId::NEWS);
        windows().requireClosingCurrentWindow();
        wait(0.3);
        // The list of skins is asked for while the news are leaving and is answered late, so the
        // card becomes due before the skins are there. It must still wait until they have been
        // closed.
        server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/setting/getskin", .number = 2000});
        SkinApiUtil::getSkinList(windows());
        wait(6);
        EXPECT_EQ(front(), WindowId::SKIN);
        answer(false);
        EXPECT_EQ(front(), WindowId::DAILY_SCRATCH_START);
    }
    void showPages() {
        onceADay::show(windows(), false)->execute();
        wait(2);
    }
};

TEST_F(OnceADayTest, NewsOpensOnceADay) {
    enterMap();
    ASSERT_EQ(front(), WindowId::NEWS);
    answer(false);
    showPages();
    EXPECT_EQ(front(), "");
}

TEST_F(OnceADayTest, NewsComeOverTheStartWindowOfACancelledPlay) {
    enterMap();
    answer(false);
    Update().update({}, {{"latest_news_read", 0}});
    comeBack(5, LevelResultType::RESET);
    EXPECT_EQ(front(), WindowId::NEWS);
    EXPECT_EQ(windows().windowCount(), 2);
}

TEST_F(OnceADayTest, WhatIsLeftWaitsForWhatThePlayerHasOpened) {
    beginAnotherDay();
    enterMap();
    openSkinsBeforeTheCard();
}

TEST_F(OnceADayTest, ItAlsoWaitsWhereTheNewsHaveCoveredAWindow) {
    beginAnotherDay();
    start();
    // The lives are taken between the title and the map, which is why enterMap is not used.
    // Without any, the map opens a window of its own, and the news come over it: two windows.
    LifeAPI::getInstance().setLife(0);
    finger::drag({{320, 862}});
    wait(6);
    EXPECT_EQ(windows().windowCount(), 2);
    openSkinsBeforeTheCard();
}

TEST_F(OnceADayTest, NoButtonLeadsAwayFromTheCardThatThePlayerHasChosen) {
    beginAnotherDay();
    enterMap();
    answer(false);
    finger::drag({placeOf(*windows().topWindow(), "window_scratch_play")});
    // The start window of the card is leaving; a tap on the settings must not keep the card itself
    // from coming.
    wait(0.4);
    finger::drag({{50, 50}});
    wait(3);
    EXPECT_EQ(front(), WindowId::DAILY_SCRATCH_MAIN);
    EXPECT_EQ(windows().windowCount(), 1);
}

TEST_F(OnceADayTest, NoButtonLeadsAwayFromTheShopEither) {  // to which the offer for beginners leads
    User().update({}, {{"showed_buy_limited_item_window", 0}});
    enterMap();
    ASSERT_EQ(front(), WindowId::LIMITED_ITEM);
    finger::drag({placeOf(*windows().topWindow(), "window_limited_item_button.png")});
    wait(0.35);
    finger::drag({{50, 50}});
    // Looked at once as well, since settings that opened now might have made way for the shop by
    // the time of the last check.
    EXPECT_NE(front(), WindowId::SETTING);
    wait(3);
    EXPECT_EQ(front(), WindowId::SHOP);
}

TEST_F(OnceADayTest, FromTheTitleTheServerIsAskedTwiceWhetherItWantsAReview) {
    User().update({}, {{"never_get_review_present", 1}});
    Update().update({}, {{"latest_news_read", Clock::instance().sinceEpoch()}});
    int questions = 0;
    // Counts the requests for the review's text as they reach the server: true adds 1, false 0.
    server.server.heard = [&questions](std::string_view path, const Json&) {
        questions += path.ends_with("/getreviewtext");
    };
    enterMap();
    EXPECT_EQ(questions, 2);
    showPages();
    EXPECT_EQ(questions, 3);
}

TEST_F(OnceADayTest, NothingOpensOverAPlayThatHasBegunMeanwhile) {
    Update().update({}, {{"latest_news_read", Clock::instance().sinceEpoch()}});
    enterMap();
    // The news counted as read while the map was entered. Now they are due, but their answer is
    // slow, and the play begins before it arrives.
    Update().update({}, {{"latest_news_read", 0}});
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/information/info", .number = 3000});
    onceADay::show(windows(), false)->execute();
    wait(0.1);
    game->rootView().sceneManager().gotoGameScene({.level = LevelAPI::getInstance().getLevel(30)});
    wait(6);
    EXPECT_EQ(front(), "");
}

TEST_F(OnceADayTest, APlayThatBeginsBeforeTheNewsHaveComeIsNotCovered) {
    // So slow that the news are still being fetched when enterMap returns. The loading sign must
    // then go away with the beginning of the play.
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/information/info", .number = 25000});
    enterMap();
    EXPECT_TRUE(Loading::instance().isShown());
    game->rootView().sceneManager().gotoGameScene({.level = LevelAPI::getInstance().getLevel(30)});
    wait(3);
    EXPECT_FALSE(Loading::instance().isShown());
}

}  // namespace
