/*
 * Plays through the special stage events as the player meets them: the list, an event's
 * introduction and courses, the start of a play, its result, its prizes and the way back to the
 * map. Taps go to fixed places and wait() moves the time until the next window has come, so the
 * order and length of the steps matter. Root records what the windows ask of the view behind them,
 * and aWeekLater() moves the clocks so that events come and go. Several tests disturb the server
 * or close windows early and check that nothing stays open, blocked or counted twice.
 */
#include "media/texts/SpecialStages.h"

#include "api/LifeAPI.h"
#include "api/SpecialStageAPI.h"
#include "api/StatusAPI.h"
#include "api/UpdateAPI.h"
#include "assets/ManifestCommands.h"
#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/ServerClock.h"
#include "data/tables/Item.h"
#include "media/SpecialStageTextureManager.h"
#include "platform/flow/Clock.h"
#include "platform/services/Sharing.h"
#include "platform/window/AlertDialogs.h"
#include "player/EventResult.h"
#include "server/Day.h"
#include "special/SpecialStageApiUtil.h"
#include "ui/IRootView.h"
#include "ui/ISceneManager.h"
#include "ui/Loading.h"
#include "ui/VisiblePictures.h"
#include "ui/VisibleTexts.h"
#include "windows/WindowsTest.h"

namespace {

// Takes the place of the game's root view and notes the calls instead of drawing. becomeInstance()
// registers it, so the code under test reaches it without being handed a reference.
struct Root : IRootView {
    Root() { becomeInstance(); }
    void gotoGameScene(PlaySetup setup) override { play = std::move(setup); }
    // Counts showing and hiding alike, as the argument is ignored; goOn() needs just the fact that
    // a call has come.
    void showFooter(bool) override { ++footers; }
    void showSpecialStageRanking(int, int, std::shared_ptr<IContext>, bool) override { isRankingShown = true; }
    void hideRanking(bool) override { isRankingShown = false; }
    std::string_view newSceneId() const override { return scene; }

    // Tells the windows which scene is coming. It does not own its text, so it has to be given a
    // constant such as SceneId::GAME.
    std::string_view scene;
    // Empty until a play begins, so a test for emptiness shows that a start was refused.
    std::optional<PlaySetup> play;
    int footers = 0;
    bool isRankingShown = false;
};

struct SpecialStagesTest : WindowsTest {
    static constexpr auto WITH_SKINS = "1_matsuri", WITH_ITEMS = "2_ocean";
    // Levels are numbered from 0 through the whole event: 0 to 4 belong to the first course, and
    // 24 is the last of 5 * 5.
    static constexpr int COURSES = 5, LEVELS = 5;
    static constexpr Point FIRST_ROW{315, 170}, SECOND_ROW{315, 360}, BACK{48, 48}, CLOSE{582, 48}, YES{393, 561},
        NO{118, 561}, PLAY{315, 580};

    SpecialStagesTest() {
        hearNews();
        std::make_shared<UpdateMasterManifestCommand>()->execute();
    }

    // As the map does it when it opens, and every half hour.
    void hearNews() {
        UpdateAPI& api = UpdateAPI::getInstance();
        ask(api, [&api] { api.update(); });
        // Puts the server's clock level with the local one. A test that sets the server's clock by
        // hand has to do so after this call.
        serverClock::set(Clock::instance().sinceEpoch());
    }
    void aWeekLater() {
        // The local clock moves first, so that the update is asked for, and the server's clock
        // set, at the new time.
        Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + 7 * DAY);
        hearNews();
    }

    std::string front() const { return windows._currentWindowId; }
    // This overload hides those of the base class, therefore the call inside has to name
    // WindowsTest.
    void tap(Point place) { WindowsTest::tap(place.x, place.y); }

    void openList() {
        SpecialStageApiUtil::openSpecialStageWindow(windows);
        wait(8);
        ASSERT_EQ(front(), WindowId::SPECIAL_STAGE);
    }

    // Sends a result the way a finished play does and waits for the window that follows. The level
    // counts from 0 through all courses, and 0 stars means a lost play.
    void finish(const char* event, int level, int stars) {
        SpecialStageApiUtil::sendSpecialStageResult(eventResult(event, level, stars), windows);
        wait(8);
    }
    // Up to the levels of the course, until the bars of the map are back; gives the number of prizes on the way.
    int goOn() {
        int prizes = 0;
        // The count is taken before the first step, so earlier calls of showFooter() do not end
        // the loop. A new call is its one way out.
        for (const int before = root.footers; root.footers == before; wait(3)) {
            if (front() == WindowId::OPEN_SKIN_SPECIAL_STAGE) ++prizes;
            EXPECT_TRUE(SpecialStageTextureManager::instance().getStageAtlas()) << front() << " has its pictures";
            // The select window is where the way ends, so it is left open while the windows before
            // it are closed one by one.
            if (front() != WindowId::SPECIAL_STAGE_SELECT) windows.topWindow()->requireClosing(true);
        }
        EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_SELECT);
        return prizes;
    }

    // As a member it exists before the constructor's body runs, so the first update already finds
    // a root view.
    Root root;
};

// Splash and description come on the first visit; after going back, the same tap leads straight to
// the courses.
TEST_F(SpecialStagesTest, AnEventIntroducesItselfOnce) {
    openList();
    tap(FIRST_ROW);
    wait(1);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_OPENING_SPLASH);
    wait(4);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_ABOUT);
    tap(CLOSE);
    wait(2);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_COURSE);

    tap(BACK);
    wait(2);
    ASSERT_EQ(front(), WindowId::SPECIAL_STAGE);
    tap(FIRST_ROW);
    wait(4);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_COURSE);
}

TEST_F(SpecialStagesTest, WhatThePlayerOpensInsteadOfTheCoursesStaysAlone) {
    openList();
    tap(FIRST_ROW);
    wait(5);
    ASSERT_EQ(front(), WindowId::SPECIAL_STAGE_ABOUT);
    windows.requireClosingCurrentWindow();
    wait(0.3);
    windows.showExSplashWindow(OnResult(windows, [this] { windows.showMapWindow({0}); }));
    wait(12);
    EXPECT_EQ(front(), WindowId::MAP);
    EXPECT_EQ(windows.windowCount(), 1);
}

TEST_F(SpecialStagesTest, AnEventWithoutPicturesOpensWithPlainOnes) {
    for (const auto* path : {"/assets/specialstage_menu_1_matsuri_img.atf", "/assets/specialstage_1_matsuri_img.atf"}) {
        server.server.misbehave({.kind = Fault::Kind::STATUS, .path = path, .number = 404});
    }
    const auto& pictures = SpecialStageTextureManager::instance();
    openList();
    // EMPTY() is what the manager gives for a picture it does not have, so any other texture shows
    // that a plain one has been put in its place.
    EXPECT_NE(pictures.getMenuTexture(WITH_SKINS, "plate"), SpecialStageTextureManager::EMPTY());
    tap(FIRST_ROW);
    wait(1.5);
    ASSERT_EQ(front(), WindowId::SPECIAL_STAGE_OPENING_SPLASH);
    // The event's name is still readable on the splash, as text.
    EXPECT_NE(visibleTexts(*windows.topWindow()).find("ロメカまつり"), std::string::npos);
    wait(2.5);
    tap(CLOSE);
    wait(2);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_COURSE);
    EXPECT_NE(pictures.getStageTexture("course_0"), SpecialStageTextureManager::EMPTY());
}

// The list is closed or replaced while the answer for the event is delayed. The first look checks
// that the loading sign goes at once, the second, ten seconds later, that the late answer opens
// nothing.
TEST_F(SpecialStagesTest, AListThatIsClosedMeanwhileOpensNothing) {
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/specialstage/display", .number = 3000});
    for (const bool isReplaced : {false, true}) {
        openList();
        tap(FIRST_ROW);
        if (isReplaced) {
            windows.showStatusWindow();
        } else {
            windows.requireClosingCurrentWindow();
        }
        wait(1);
        EXPECT_FALSE(Loading::instance().isShown()) << isReplaced;
        wait(10);
        EXPECT_EQ(front(), isReplaced ? WindowId::STATUS : "");
    }
}

TEST_F(SpecialStagesTest, AnEventThatCannotBeReachedLeavesTheListOpenAndComesTheNextTime) {
    openList();
    // Opening an event needs both requests, so they fail in turn. After either failure the alert
    // is dismissed and the list must be usable for the next tap.
    for (const auto* path : {"/specialstage/display", "stages_"}) {
        server.server.misbehave({.kind = Fault::Kind::STATUS, .path = path, .number = 500});
        tap(SECOND_ROW);
        wait(10);
        ASSERT_TRUE(AlertDialogs::instance().current()) << path;
        EXPECT_EQ(AlertDialogs::instance().current()->title, "通信エラー");
        AlertDialogs::instance().press(0);
        EXPECT_EQ(front(), WindowId::SPECIAL_STAGE);
        EXPECT_FALSE(Loading::instance().isShown());
    }
    server.server.behave();
    tap(SECOND_ROW);
    wait(5);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_ABOUT);  // still the first visit
}

// The result is tried three times, twice without a server and once with it. The total of 2 stars
// shows that it was booked once, and that the repeated question did not lose it.
TEST_F(SpecialStagesTest, AResultThatCannotBeSentIsSentLaterAndCountsOnce) {
    server.setOff(true);
    finish(WITH_SKINS, 0, 2);
    ASSERT_EQ(front(), WindowId::MESSAGE_RECEIVED_REQUEST);
    tap(YES);
    wait(8);
    ASSERT_EQ(front(), WindowId::MESSAGE_RECEIVED_REQUEST);
    server.setOff(false);
    tap(YES);
    wait(8);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_GAME_CLEARED);
    EXPECT_EQ(SelfStatus::getInstance().fetch().specialStageStars, 2);
    EXPECT_EQ(goOn(), 0);
}

TEST_F(SpecialStagesTest, GivingAResultUpTakesTwoAnswersAndLocksNothing) {
    server.setOff(true);
    finish(WITH_SKINS, 0, 2);
    // The first window asks whether to send again. No leads to a second question, and yes there
    // drops the result, after which the map's bars are back and no stars are booked.
    tap(NO);
    wait(1);
    tap(YES);
    wait(2);
    EXPECT_EQ(front(), "");
    EXPECT_EQ(root.footers, 1);
    EXPECT_FALSE(Loading::instance().isShown());
    EXPECT_EQ(SelfStatus::getInstance().fetch().specialStageStars, 0);
}

TEST_F(SpecialStagesTest, AWonLevelIsSharedByItsName) {
    Sharing::instance().tweetSheetAvailable = true;
    finish(WITH_SKINS, 1, 3);
    tap({155, 571});
    wait(2);
    ASSERT_EQ(front(), WindowId::SHARE);
    tap({405, 329});
    ASSERT_EQ(Sharing::instance().tweets.size(), 1u);
    // Level 1 is called number 2 in the text, since levels count from 0 inside and from 1 for the
    // player.
    EXPECT_TRUE(Sharing::instance().tweets[0].starts_with("「ロメカまつり」のちょうちん2をクリア！"))
        << Sharing::instance().tweets[0];
}

// The ranking belongs to the root view and not to the window, so it has to stay away while another
// window is on top and appear once that one has closed.
TEST_F(SpecialStagesTest, AQuickHandFindsNoRankingOverTheWindowThatItHasOpened) {
    finish(WITH_SKINS, 0, 3);
    const std::function<void()> openers[] = {
        [this] { windows.showSpecialStageGameStartWindow(WITH_SKINS, 0, 0); },
        [this] { windows.showSpecialStageGameClearedWindow(eventResult(WITH_SKINS, 0, 3)); },
    };
    for (const auto& open : openers) {
        open();
        // Waits in tiny steps so that the next window opens as soon as this one can be touched,
        // before its ranking has come. The pointer is tested first, as there may be no window yet.
        do wait(0.02);
        while (!windows.topWindow() || !windows.topWindow()->isTouchable());
        windows.showHowtoWindow();
        wait(3);
        EXPECT_FALSE(root.isRankingShown);
        windows.topWindow()->requireClosing();
        wait(2);
        EXPECT_TRUE(root.isRankingShown) << front();
    }
}

TEST_F(SpecialStagesTest, ALostOrCancelledPlayCanBeRepeatedAtOnce) {
    // No stars makes it a loss. Closing that window leads to the start window of the level and not
    // to the courses.
    finish(WITH_ITEMS, 0, 0);
    ASSERT_EQ(front(), WindowId::SPECIAL_STAGE_GAME_FAILED);
    windows.topWindow()->requireClosing(true);
    wait(3);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_GAME_START);
    windows.topWindow()->requireClosing();
    wait(3);

    // With no lives left, the window for lives comes before the start window, and once more when
    // play is tapped, so no play begins.
    LifeAPI::getInstance().setLife(0);
    const auto cancelled = eventResult(WITH_ITEMS, 0, 0);
    // eventResult() has filled in a status for a lost play, which is replaced here to make it a
    // cancelled one.
    cancelled->status = LevelResultType::RESET;
    SpecialStageApiUtil::sendSpecialStageResult(cancelled, windows);
    wait(8);
    ASSERT_EQ(front(), WindowId::LIFE);  // before it
    windows.topWindow()->requireClosing();
    wait(3);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_GAME_START);
    tap(PLAY);
    wait(3);
    EXPECT_EQ(front(), WindowId::LIFE);
    EXPECT_FALSE(root.play);
}

TEST_F(SpecialStagesTest, APlayThatEndsAfterItsEventCountsAndIsThereWhenThatComesBack) {
    // One week on, this event is away, and after the second week it is back. The result is sent in
    // between, so it must count although the list does not offer the event.
    aWeekLater();
    // Level 4 ends the first course, which gives its prize even though the levels before it were
    // not played.
    finish(WITH_ITEMS, LEVELS - 1, 3);
    EXPECT_EQ(goOn(), 1);
    aWeekLater();
    openList();
    tap(SECOND_ROW);
    wait(4);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE_COURSE) << "it has introduced itself";
    const auto best = SpecialStageAPI::getInstance().getProgressContext(0, LEVELS - 1);
    ASSERT_TRUE(best);
    EXPECT_EQ(best->stars, 3);
    EXPECT_EQ(SelfStatus::getInstance().fetch().specialStageStars, 3);
}

TEST_F(SpecialStagesTest, EachPrizeIsGivenOnce) {
    const int last = COURSES * LEVELS - 1;
    SpecialStageAPI& api = SpecialStageAPI::getInstance();
    for (int level = 0; level < last; ++level) {
        // Levels 0 to 23 except 4 are booked directly, without windows. Level 4 is left for
        // finish(), so that the prize of its course is shown and can be counted.
        if (level != LEVELS - 1) ask(api, [&] { api.registGame(eventResult(WITH_SKINS, level, 3)); });
    }
    finish(WITH_SKINS, LEVELS - 1, 3);
    // One prize, because level 24 is still missing and the stars are not complete.
    EXPECT_EQ(goOn(), 1);
    finish(WITH_SKINS, last, 3);
    EXPECT_EQ(goOn(), 2);  // of the course, and for all stars
    finish(WITH_SKINS, last, 3);
    EXPECT_EQ(goOn(), 0);
    // 3 * 5 * 5 makes 75 stars; playing the last level twice adds nothing.
    EXPECT_EQ(SelfStatus::getInstance().fetch().specialStageStars, 3 * COURSES * LEVELS);
}

TEST_F(SpecialStagesTest, OnlyPrizesAreStillToComeAfterAnotherPlay) {
    const int last = COURSES * LEVELS - 1;
    SpecialStageAPI& api = SpecialStageAPI::getInstance();
    // Here level 4 is booked directly too, so two prizes are left for the last level.
    for (int level = 0; level < last; ++level) ask(api, [&] { api.registGame(eventResult(WITH_SKINS, level, 3)); });
    finish(WITH_SKINS, last, 3);
    // Set while the cleared window is open, as if another play were on its way. Both prizes still
    // have to come, each after the window before it has closed.
    root.scene = SceneId::GAME;
    for (const char* prize : {"of the course", "for all stars"}) {
        windows.topWindow()->requireClosing(true);
        wait(2);
        ASSERT_EQ(front(), WindowId::OPEN_SKIN_SPECIAL_STAGE) << prize;
        EXPECT_TRUE(SpecialStageTextureManager::instance().getStageAtlas()) << prize;
    }
    // Even with the map as the scene again, the courses do not open after the last prize, whereas
    // goOn() does end there when no play came between.
    root.scene = SceneId::MAP;
    windows.topWindow()->requireClosing(true);
    wait(2);
    EXPECT_EQ(front(), "");
}

TEST_F(SpecialStagesTest, AnEventHasItsOwnViewBehindTheStars) {
    // The event is opened through the list first, because getStageTexture() takes no event name
    // and answers for the one that is loaded.
    openList();
    tap(SECOND_ROW);
    wait(4);
    windows.showSpecialStageGameStartWindow(WITH_ITEMS, 0, 0);
    wait(3);
    const TexturePtr view = SpecialStageTextureManager::instance().getStageTexture("view");
    EXPECT_TRUE(isSeenIn(*windows.topWindow(), view));
}

TEST_F(SpecialStagesTest, AnEventThatComesWhileAnotherIsOpenHasItsPictureInTheList) {
    aWeekLater();
    openList();
    const auto banner = [](const char* event) {
        return SpecialStageTextureManager::instance().getMenuTexture(event, "menu_button");
    };
    // The event must be missing from the first list; otherwise its picture later on would prove
    // nothing.
    ASSERT_EQ(banner(WITH_ITEMS), SpecialStageTextureManager::EMPTY()) << "it is away";
    tap(FIRST_ROW);
    wait(5);
    tap(CLOSE);  // the page about it
    wait(2);
    ASSERT_EQ(front(), WindowId::SPECIAL_STAGE_COURSE);

    // The event comes back while the courses of the other one are open, so the list has to fetch
    // the new picture when the player returns to it.
    aWeekLater();
    tap(BACK);
    wait(2);
    ASSERT_EQ(front(), WindowId::SPECIAL_STAGE);
    for (const char* event : {WITH_SKINS, WITH_ITEMS}) {
        // Checked before looking for the picture, as finding EMPTY() in the window would say
        // nothing about the banner.
        ASSERT_NE(banner(event), SpecialStageTextureManager::EMPTY()) << event;
        EXPECT_TRUE(isSeenIn(*windows.topWindow(), banner(event))) << event;
    }
    EXPECT_FALSE(Loading::instance().isShown());
}

TEST_F(SpecialStagesTest, LevelsThatCannotBeReadAreTold) {
    openList();
    tap(FIRST_ROW);
    wait(4);
    // The table is renamed after the event has been opened, so that just the reading of the levels
    // fails. The window must then show the error and no other text.
    ARDatabase::instance().open().execute("ALTER TABLE specialstageinfo RENAME TO unreadable");
    windows.showSpecialStageSelectWindow(WITH_SKINS, 0);
    wait(3);
    EXPECT_EQ(visibleTexts(*windows.topWindow()), StringBuilder::errorGetSpecialStageLevelListFailed());
}

TEST_F(SpecialStagesTest, AnEventThatHasEndedIsNotPlayed) {
    newPlayer::reach(30);
    hearNews();
    Item::setTotalCount(ItemID::MONEY_COIN, 1);
    StatusAPI& status = StatusAPI::getInstance();
    status.updateTryItem(1);
    // Three losses at level 30 make checkTryItem() give an item, which has to be so before the
    // test can show that the refused start clears it.
    for (int loss = 0; loss < 3; ++loss) status.updateLatestStageFlaild(30);
    ASSERT_NE(status.checkTryItem(30), 0);
    openList();
    tap(SECOND_ROW);
    wait(4);
    tap(CLOSE);  // the page about it
    wait(2);
    windows.showSpecialStageGameStartWindow(WITH_ITEMS, 0, 0);
    wait(3);
    const auto event = SpecialStageAPI::getInstance().getSpecialStageInfoContext(WITH_ITEMS);
    // One past the end is outside the event. The clock is moved after the start window has opened,
    // so the tap on play has to check the time itself.
    serverClock::set(event->eventEndTime + 1);
    // The item is chosen before play is tapped, because taking one along is what resets the count
    // of losses.
    tapPicture("item_icon_" + std::to_string(ItemID::MONEY_COIN));
    tap(PLAY);
    wait(1);
    EXPECT_FALSE(root.play);
    EXPECT_EQ(status.checkTryItem(30), 0) << "whoever takes an item along has to lose anew";
    EXPECT_EQ(front(), WindowId::MESSAGE_RECEIVED);
    tap({255, 561});
    wait(3);
    EXPECT_EQ(front(), WindowId::SPECIAL_STAGE);

    // The very first moment of the event already counts as inside it, so the same tap now starts
    // the play.
    serverClock::set(event->eventStartTime);
    windows.showSpecialStageGameStartWindow(WITH_ITEMS, 0, 0);
    wait(3);
    tap(PLAY);
    wait(1);
    // An ASSERT, because the next line reads the optional and must not do so when it is empty.
    ASSERT_TRUE(root.play);
    EXPECT_EQ(root.play->stageType, GameStageType::SPECIAL_STAGE);
    EXPECT_EQ(front(), "");
}

}  // namespace
