/*
 * Plays through a weekly stage against the test server: opening it, naming the player, starting a
 * play, sending a result and moving on to the next week. The fixture is both the window test and
 * the root view, so a requested game scene ends up in a field instead of starting. Time is
 * simulated, and each step must be followed by a wait long enough for answers and window changes
 * before the front window is checked. The later tests set faults on the server and then check that
 * no window or loading sign is left behind.
 */
#include "../windows/WindowsTest.h"
#include "api/LifeAPI.h"
#include "api/WeeklyStageAPI.h"
#include "data/tables/Item.h"
#include "platform/flow/Clock.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/TextInput.h"
#include "player/WeeklyResult.h"
#include "server/Week.h"
#include "ui/BaseWindow.h"
#include "ui/IRootView.h"
#include "ui/Loading.h"
#include "weekly/WeeklyApiUtil.h"

namespace {

// The week's stage, from its banner to its results, touched as a player would.
struct WeeklyStageTest : WindowsTest, IRootView {
    // The clock moves one week on from a money fight and two from any other week. Where the two
    // kinds alternate, both steps land on a week without a money fight.
    WeeklyStageTest() {
        becomeInstance();
        const Week week = Week::at(Clock::instance().sinceEpoch());
        goTo(Week{week.number + (week.isMoneyFight() ? 1 : 2)});
    }

    // Keeps the setup for the tests to read. Until a play is asked for, its level is empty, which
    // shows that a tap on the start button led nowhere.
    void gotoGameScene(PlaySetup setup) override { play = std::move(setup); }

    // An hour past the start puts the clock clearly inside the week instead of on its border.
    static void goTo(Week week) { Clock::instance().setSinceEpoch(week.begin() + HOUR); }
    void open() {
        WeeklyApiUtil::openWeeklyStage(windows);
        wait(5);
    }
    std::string_view front() const { return windows._currentWindowId; }
    void tapAndWait(double x, double y) {
        tap(x, y);
        wait(2);
    }
    // Needs an open window, as the place of the button is taken from the top one.
    void tapOk() { tapAndWait(windows.topWindow()->localCenterX(), windows.topWindow()->buttonBottomY()); }
    // Closing one window may bring up the next, so this goes on until none is left, with a wait
    // for each to go and its successor to come.
    void closeAll() {
        while (windows.topWindow()) {
            windows.topWindow()->requireClosing();
            wait(2);
        }
    }
    // Confirms the name already in the field, then presses the first button of the dialog that
    // follows. A failed assertion leaves just this helper, and the calling test runs on.
    void chooseName() {
        ASSERT_EQ(front(), WindowId::WEEKRY_SETTING_FOR_FIRST);
        tapAndWait(255, 495);
        AlertDialogs::instance().press(0);
        wait(2);
    }

    void send(int time) {
        WeeklyApiUtil::sendWeeklyStageResult(weeklyResult(time), windows);
        wait(5);
    }
    // Looks through the ranking held by the client, and gives -1 if the player has no row there.
    int ownRank() {
        for (const auto& row : WeeklyStageAPI::getStageContext()->thisWeekRankings->collection) {
            if (WeeklyStageAPI::isMyRanking(*row)) return row->rank;
        }
        return -1;
    }

    PlaySetup play;
};

TEST_F(WeeklyStageTest, TheFirstVisitLeadsPastTheNameToAFreePlay) {
    const int lives = LifeAPI::getInstance().getLife();
    open();
    ASSERT_EQ(front(), WindowId::WEEKRY_INTRO);
    tapOk();
    ASSERT_TRUE(TextInput::focused());
    TextInput::focused()->setText("");
    // A wide space, a zero width joiner and a variation selector: characters are there, but
    // nothing can be seen. The tap must therefore send nothing, which the absent loading sign
    // shows.
    TextInput::focused()->type("　\u200D\uFE0F");
    tap(255, 495);
    EXPECT_FALSE(Loading::instance().isShown()) << "a blank name is no name";
    EXPECT_FALSE(WeeklyApiUtil::checkEmptyString("😀"));
    // A blank at the front of a real name is allowed and kept. The name read back after the second
    // opening still begins with it.
    TextInput::focused()->setText("　");
    TextInput::focused()->type("ロメオ");
    chooseName();
    ASSERT_EQ(front(), WindowId::WEEKRY_GAME_START);
    EXPECT_FALSE(TextInput::focused());
    tap(315, 730);
    EXPECT_EQ(play.stageType, GameStageType::WEEKLY_STAGE);
    EXPECT_TRUE(WeeklyStageAPI::getStageContext()->levelVo);
    EXPECT_EQ(play.level, WeeklyStageAPI::getStageContext());
    EXPECT_FALSE(play.takesLife);

    // The result uses up the free play of the day, so the next start is expected to take a life.
    send(3000);
    closeAll();
    open();
    ASSERT_EQ(front(), WindowId::WEEKRY_RANKING);
    EXPECT_EQ(WeeklyStageAPI::getStageContext()->weekNickName, "　ロメオ");
    tapAndWait(315, 775);
    ASSERT_EQ(front(), WindowId::WEEKRY_GAME_START);
    tap(315, 730);
    EXPECT_TRUE(play.takesLife) << "the day's second play";
    EXPECT_EQ(LifeAPI::getInstance().getLife(), lives) << "it hasn't begun yet";
}

TEST_F(WeeklyStageTest, WhatFollowsAWindowWaitsForTheOneThatThePlayerHasOpenedMeanwhile) {
    open();
    // Closing the introduction with true asks for the name window next. The error dialog comes 0.3
    // seconds later, before that window can appear, and must stay the sole window until it is
    // closed itself.
    windows.topWindow()->requireClosing(true);
    wait(0.3);
    windows.showErrorDialog("");
    wait(2);
    EXPECT_EQ(windows.windowCount(), 1);
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_EQ(front(), WindowId::WEEKRY_SETTING_FOR_FIRST);
}

TEST_F(WeeklyStageTest, AResultThatCannotBeSentIsSentLaterAndCountsOnce) {
    open();
    closeAll();
    server.setOff(true);
    WeeklyApiUtil::sendWeeklyStageResult(weeklyResult(3000), windows);
    // Long enough for the attempts to fail and the player to be asked.
    wait(40);
    ASSERT_EQ(front(), WindowId::MESSAGE_RECEIVED_REQUEST);
    // The same false has two meanings here: in the first request it declines another attempt, in
    // the second it declines giving up, so the result is sent after all now that the server is
    // back.
    windows.topWindow()->requireClosing(false);
    wait(2);
    ASSERT_EQ(front(), WindowId::MESSAGE_RECEIVED_REQUEST) << "giving up is asked about once more";
    server.setOff(false);
    windows.topWindow()->requireClosing(false);
    wait(5);
    ASSERT_EQ(front(), WindowId::WEEKRY_GAME_CLEAR);
    tapAndWait(435, 576);
    wait(3);
    EXPECT_EQ(front(), WindowId::WEEKRY_SETTING_FOR_FIRST) << "on to the ranking, for which a name is needed";
    EXPECT_EQ(ownRank(), 1);
}

TEST_F(WeeklyStageTest, AnOpenRankingLeadsOnWhenItsWeekEnds) {
    open();
    closeAll();
    send(3000);
    closeAll();
    open();
    chooseName();
    ASSERT_EQ(front(), WindowId::WEEKRY_RANKING);
    // The ranking stays open while the clock jumps. No tap follows, so the window has to notice
    // the new week by itself within the wait.
    goTo(Week{Week::at(Clock::instance().sinceEpoch()).number + 1});
    wait(8);
    ASSERT_EQ(front(), WindowId::MESSAGE_RECEIVED);
    windows.topWindow()->requireClosing();
    wait(5);
    EXPECT_EQ(front(), WindowId::WEEKRY_LAST_RANKING);
}

TEST_F(WeeklyStageTest, TheNextWeekBeginsWithThePrizesOfTheLast) {
    open();
    // Read before the clock moves, because the context of the next week may name another gift.
    const int prize = WeeklyStageAPI::getStageContext()->thisWeekGiftID;
    closeAll();
    send(3000);
    closeAll();
    goTo(Week{Week::at(Clock::instance().sinceEpoch()).number + 1});
    open();
    // Counted while the name is still being asked for, so the prize is already credited before a
    // window announces it. The same count after those windows shows that they add nothing.
    const unsigned won = Item::getCtx(prize).totalCount;
    EXPECT_GT(won, 0u);
    chooseName();
    // The result window is expected twice in a row under one id, and closing each window leads to
    // the next.
    for (const std::string_view id :
         {WindowId::WEEKRY_LAST_RANKING, WindowId::WEEKRY_LAST_RANKING_RESULT, WindowId::WEEKRY_LAST_RANKING_RESULT}) {
        ASSERT_EQ(front(), id);
        wait(3);
        windows.topWindow()->requireClosing();
        wait(2);
    }
    EXPECT_EQ(front(), WindowId::WEEKRY_RANKING);
    EXPECT_EQ(Item::getCtx(prize).totalCount, won) << "they are given once";
    closeAll();
    open();
    EXPECT_EQ(front(), WindowId::WEEKRY_RANKING);
}

TEST_F(WeeklyStageTest, APlayCountsForTheWeekInWhichItBegan) {
    open();
    closeAll();
    // The result has to be made before the clock moves, since it is to belong to the week that is
    // about to end.
    const auto result = weeklyResult(3000);
    goTo(Week{Week::at(Clock::instance().sinceEpoch()).number + 1});
    WeeklyStageAPI::setStageContext(nullptr);  // as after a new start, in which the play was taken up again
    WeeklyApiUtil::sendWeeklyStageResult(result, windows);
    wait(5);
    ASSERT_EQ(front(), WindowId::WEEKRY_GAME_CLEAR);
    tapAndWait(435, 576);
    wait(3);
    chooseName();
    EXPECT_EQ(front(), WindowId::WEEKRY_LAST_RANKING);
    EXPECT_TRUE(WeeklyStageAPI::getStageContext()->gift);
}

TEST_F(WeeklyStageTest, WhoeverOvertakesAFriendIsToldSo) {
    // The account is linked before the stage is opened, so that friends are known by the time the
    // result is sent.
    server.link("twitter");
    open();
    closeAll();
    send(3000);
    ASSERT_EQ(front(), WindowId::WEEKRY_GAME_CLEAR);
    windows.topWindow()->requireClosing(false);
    wait(3);
    EXPECT_EQ(front(), WindowId::WEEKRY_FRIEND_OVERTAKE) << "in whatever way the other window was closed";
}

TEST_F(WeeklyStageTest, AWeekThatEndsUnderItsWindowsGivesWayToTheNext) {
    open();
    tapOk();
    chooseName();
    goTo(Week{Week::at(Clock::instance().sinceEpoch()).number + 1});
    // The start button is tapped after the week has ended: a message comes instead of a play, and
    // confirming it opens the introduction of the new week.
    tapAndWait(315, 730);
    ASSERT_EQ(front(), WindowId::MESSAGE_RECEIVED);
    EXPECT_FALSE(play.level);
    tapOk();
    wait(5);
    EXPECT_EQ(front(), WindowId::WEEKRY_INTRO);
}

TEST_F(WeeklyStageTest, TheBoardMayBeClosedWhileTheCountrysRankingIsFetched) {
    open();
    closeAll();
    send(3000);
    closeAll();
    open();
    chooseName();
    ASSERT_EQ(front(), WindowId::WEEKRY_RANKING);
    // The slow answer leaves time to close the board while loading is still shown. After the wait
    // the late answer must have removed the loading sign and opened no window.
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/weekly/thisweeknationalrank", .number = 4000});
    tap(315, 131);
    EXPECT_TRUE(Loading::instance().isShown());
    EXPECT_TRUE(windows.requireClosingCurrentWindow()) << "by the back key";
    wait(6);
    EXPECT_FALSE(Loading::instance().isShown());
    EXPECT_FALSE(windows.topWindow());
}

struct Failure {
    const char* name;
    Fault fault;

    // Lets a failed test print the name of the case instead of the bytes of the struct.
    friend void PrintTo(const Failure& failure, std::ostream* out) { *out << failure.name; }
};
struct WeeklyFailureTest : WeeklyStageTest, testing::WithParamInterface<Failure> {};

TEST_P(WeeklyFailureTest, IsExplainedAndLocksNothing) {
    server.server.misbehave(GetParam().fault);
    // Called directly, as the wait in open() is too short for a server that never answers; the
    // case without an answer needs the long one below.
    WeeklyApiUtil::openWeeklyStage(windows);
    wait(100);
    ASSERT_TRUE(AlertDialogs::instance().current());
    EXPECT_EQ(AlertDialogs::instance().current()->title, "通信エラー");
    AlertDialogs::instance().press(0);
    wait(1);
    EXPECT_FALSE(Loading::instance().isShown());
    EXPECT_FALSE(windows.topWindow());
    // With the faults gone, an ordinary opening must work at once, which proves that the failure
    // left no lock.
    server.server.behave();
    open();
    EXPECT_EQ(front(), WindowId::WEEKRY_INTRO);
}

INSTANTIATE_TEST_SUITE_P(
    All, WeeklyFailureTest,
    testing::Values(Failure{"Refused",
                            {.kind = Fault::Kind::REFUSED, .path = "/weekly/display", .text = "errors.none"}},
                    Failure{"Silent", {.kind = Fault::Kind::SILENT, .path = "/weekly/display"}},
                    Failure{"NoStage", {.kind = Fault::Kind::RUBBISH, .path = "/assets/stages_weekly.json"}}),
    [](const auto& info) { return info.param.name; });

}  // namespace
