/*
 * Starts the whole game up to its title and follows what a tap, an answer or a lost connection
 * leads to. Most tests run the game more than once: end() frees it, while the database, the save
 * of the play and the server stay as they are and decide how the next start goes. startPlay()
 * brings up a running stage, startAfterInterruption() leaves one in the middle and stops at the
 * question about it, and winWithoutRoom() makes a win that the queue cannot take. Time passes only
 * when a test advances the run loop, apart from the reading of the keyring, which is waited for in
 * real time.
 */
#include <thread>

#include "../TestKeyring.h"
#include "GameTest.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/SettingAPI.h"
#include "api/StatusAPI.h"
#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/tables/Level.h"
#include "data/tables/Status.h"
#include "media/sound/SoundManager.h"
#include "platform/data/Amf.h"
#include "platform/data/Files.h"
#include "platform/data/ProtectedStore.h"
#include "platform/data/Settings.h"
#include "platform/services/Browser.h"
#include "platform/services/GameServices.h"
#include "platform/services/Sharing.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/Device.h"
#include "platform/window/KeyEvent.h"
#include "player/Finger.h"
#include "player/Player.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/model/SavedPlay.h"
#include "puzzle/model/TempLevelDao.h"
#include "puzzle/rules/cycle/SetPuzzleRetryInfoTask.h"
#include "session/GameManager.h"
#include "ui/BaseWindow.h"

namespace {

struct TitleTest : GameTest {
    static constexpr Point START{320, 862}, NO{202, 722}, YES{437, 722};

    // High enough to be apart from the first level, which a new player is sent to by the title.
    static constexpr int PLAYED = 12;

    void tapStart() { finger::drag({START}); }
    static bool isRunning() { return GameManager::instance().isRunning(); }

    // One state for all keyrings that are opened, so that a test can change the mood while a
    // reading is under way.
    static TestKeyring::Held& held() {
        static TestKeyring::Held held;
        return held;
    }
    static void giveKeyring(TestKeyring::Mood mood) {
        held().mood = mood;
        // Replaced before the game starts, since the store calls it when it wants a keyring.
        ProtectedStore::openKeyring = [](const auto&) { return std::make_unique<TestKeyring>(held()); };
    }

    void startPlay() {
        start();
        Level().update({{"level_id", 0}}, {{"high_score", 1}});  // not his first play
        tapStart();
        RunLoop::instance().advanceFrames(300);
        // Goes to the stage directly, so that no test depends on finding it on the map.
        game->rootView().sceneManager().gotoGameScene({.level = LevelAPI::getInstance().getLevel(PLAYED)});
        waitFor(isRunning);
        RunLoop::instance().advanceFrames(150);
        finger::drag({{320, 480}});  // past the goal of the stage
    }

    // The game comes up with a play that was left in the middle, and asks about it.
    void startAfterInterruption() {
        startPlay();
        for (int turn = 0; turn < 3; ++turn) ASSERT_TRUE(player::playTurn());
        end();
        // Read between the two runs, while the save is still as the closed game left it.
        saved = amf::read(savedPlay::read()).value_or(nullptr);
        // Makes sure that a resumed score can be told from that of a new play, which is 0.
        ASSERT_GT(saved["totalScore"].toInt(), 0);

        start();
        tapStart();
        // The window is the question whether to go on. No play may run until it is answered.
        waitFor([this] { return windows().topWindow() != nullptr; });
        RunLoop::instance().advanceFrames(60);
        EXPECT_FALSE(isRunning());
    }
    static void win(int level) {
        auto result = std::make_shared<LevelResultContext>();
        result->levelID = level;
        result->status = LevelResultType::CLEAR;
        result->score = 1000;
        result->getStar = 2;
        // Gives each win a start time of its own, 1 for level 0 and 7 for level 6, so that they do
        // not pass for the same play.
        result->startTime = level + 1;
        LevelAPI::getInstance().registerResult(result);
    }
    // Plays until the win cannot be written, then closes the game and the database and makes room
    // again. With the server there, the win may still arrive on its side; without it, the save of
    // the play is all that is left.
    void winWithoutRoom(bool isServerThere) {
        ARDatabase::instance().keepInFiles();
        startPlay();
        server.setOff(!isServerThere);
        // A temporary trigger belongs to its connection in SQLite, so the close() below removes it
        // and the next start can write. It stops new rows in the queue alone; other tables can
        // still be written.
        ARDatabase::instance().open().execute(
            "CREATE TEMP TRIGGER full BEFORE INSERT ON offlinequeues BEGIN SELECT RAISE(ABORT, 'no room'); END");
        const auto isTold = [] { return AlertDialogs::instance().current() != nullptr; };
        while (!isTold() && player::playTurn()) {}
        // The last turn does not bring the alert at once, because the win is registered after the
        // play has run out.
        waitFor(isTold);
        RunLoop::instance().advanceFrames(300);
        EXPECT_TRUE(isRunning()) << "the map would show what isn't kept";
        end();
        AlertDialogs::instance().press(0);
        ARDatabase::instance().close();
        // The server is there again for the next start in both cases.
        server.setOff(false);
    }

    Json saved;
};

TEST_F(TitleTest, ANewPlayerBeginsWithTheFirstLevel) {
    start();
    tapStart();
    waitFor(isRunning);
    EXPECT_EQ(PuzzlePlayInfo::stageData->level, 0U);
}

TEST_F(TitleTest, APlayWaitsForNoMusicThatIsNotHeard) {
    std::string music;
    server.server.heard = [&music](std::string_view path, const Json&) {
        // Keeps the last part of the path, so "/assets/1_matsuri_4_bgm.swf" is noted as
        // "1_matsuri_4_bgm.swf" and a space.
        if (path.find("bgm") != path.npos) music.append(path.substr(path.rfind('/') + 1)) += ' ';
    };
    server.server.misbehave({.kind = Fault::Kind::STATUS, .path = "/assets/1_matsuri_4_bgm.swf", .number = 404});
    // Three cases: a skin that fetches nothing and plays the built-in loop, one whose music is
    // fetched, and one whose music is missing, so that another file is asked for. In all three the
    // play must be running after 600 frames.
    for (const auto& [skin, fetched] : {std::pair{"default_skin", ""}, std::pair{"1_matsuri_0", "1_matsuri_0_bgm.swf "},
                                        std::pair{"1_matsuri_4", "1_matsuri_4_bgm.swf game_bgm_0.ogg "}}) {
        start();
        // Forgets what the start itself has fetched.
        music.clear();
        StatusAPI::getInstance().setSkinID(skin);
        game->rootView().sceneManager().gotoGameScene({.level = LevelAPI::getInstance().getLevel(PLAYED)});
        RunLoop::instance().advanceFrames(600);
        EXPECT_TRUE(isRunning());
        EXPECT_EQ(music, fetched) << skin;
        // Looks at the first character: an empty text begins with the terminating zero, so the
        // first case alone expects the built-in loop.
        EXPECT_EQ(SoundManager::instance().currentLoop(), *fetched ? "" : "loop_game") << skin;
        end();
        // Otherwise the next round would start with the question about this play.
        savedPlay::remove();
    }
}

TEST_F(TitleTest, APhoneWithAchievementsSignsInFromTheTitle) {
    Device::manufacturer = "Android Linux";
    // With an error left in place the sign-in could not be expected to succeed.
    GameServices::instance().error.clear();
    start();
    constexpr Point SIGN_IN{70, 824};
    finger::drag({SIGN_IN});
    RunLoop::instance().advanceFrames(60);
    EXPECT_TRUE(GameServices::instance().isConnected());
    EXPECT_TRUE(StatusAPI::getInstance().getUseGoogleAutoLogin());
    finger::drag({SIGN_IN});  // the way out lies in its place now
    EXPECT_FALSE(GameServices::instance().isConnected());
}

TEST_F(TitleTest, ALinkFromAnotherPhoneIsAskedAboutFirst) {
    Device::manufacturer = "Android Linux";
    Sharing::instance().loginOutcome = Sharing::LOGGED_IN;
    start();
    // The first run makes the player known to the server, and the link is added there while the
    // game is closed.
    end();
    server.link("facebook");
    start();
    ASSERT_EQ(windows()._currentWindowId, WindowId::SNS_CANCEL_CONFIRM);
    // The tap falls on the start button while the question is open, and must not begin a play.
    tapStart();
    RunLoop::instance().advanceFrames(60);
    EXPECT_FALSE(isRunning()) << "the faded title took the touch";
    finger::drag({YES});
    RunLoop::instance().advanceFrames(300);
    EXPECT_TRUE(SettingAPI::getInstance().getSetting().fbConnect);
    // Closing one window may bring up another, so this goes on until none is left.
    while (windows().topWindow()) {  // the present for the first link
        windows().topWindow()->requireClosing();
        RunLoop::instance().advanceFrames(120);
    }
    tapStart();
    waitFor(isRunning);
}

TEST_F(TitleTest, ALinkThatEndsAfterItsWindowBringsFriendsAndTakesTheButtonAway) {
    constexpr Point LINK{558, 818}, FACEBOOK{182, 609};
    start();
    Level().update({{"level_id", 0}}, {{"high_score", 1}});
    end();
    start();
    finger::drag({LINK});
    RunLoop::instance().advanceFrames(120);
    ASSERT_EQ(windows()._currentWindowId, WindowId::SNS_CONNECT);
    Sharing::instance().loginOutcome = Sharing::LOGGED_IN;
    // The answer is held back, so that the window can be closed after 30 frames while the link is
    // still being made.
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/member/facebookid", .number = 2000});
    finger::drag({FACEBOOK});
    RunLoop::instance().advanceFrames(30);
    windows().topWindow()->requireClosing();
    RunLoop::instance().advanceFrames(240);
    ASSERT_TRUE(SettingAPI::getInstance().getSetting().fbConnect);
    // Noted before the present is closed, because the friends are asked for after that and exactly
    // one more request is expected.
    const int asked = server.server.asked("/friend/progress");
    const BaseWindow& present = *windows().topWindow();
    // The place is worked out from the window itself, in its own coordinates, and then turned into
    // those of the stage.
    finger::drag({present.toStage({present.localCenterX(), present.buttonBottomY()})});
    RunLoop::instance().advanceFrames(120);
    EXPECT_EQ(windows().topWindow(), nullptr) << "the picture lies over it";
    EXPECT_EQ(server.server.asked("/friend/progress"), asked + 1);
    // The same tap opened the window at first. Now that the link exists, nothing may open.
    finger::drag({LINK});
    RunLoop::instance().advanceFrames(120);
    EXPECT_EQ(windows().topWindow(), nullptr);
}

TEST_F(TitleTest, WithoutItsStageTheFirstPlayGivesWayToTheMap) {
    start();
    // Both sources of stages are emptied, or the first level could still be found in the other
    // one.
    for (const auto load : {&LevelDao::load, &TempLevelDao::initialize}) load(R"({"allStageData": []})");
    tapStart();
    RunLoop::instance().advanceFrames(200);
    EXPECT_EQ(game->rootView().sceneManager().newSceneId(), SceneId::MAP);
    EXPECT_EQ(windows()._currentWindowId, WindowId::ERROR);
}

TEST_F(TitleTest, AnInterruptedPlayGoesOnWhereItWas) {
    startAfterInterruption();
    finger::drag({YES});
    waitFor(isRunning);
    EXPECT_EQ(PuzzleScoreInfo::totalScore(), saved["totalScore"].toInt());
    // Going on is no new play, so no life is taken.
    EXPECT_EQ(LifeAPI::getInstance().getLife(), CoreConfig::MAX_LIFE);
}

// He is asked nothing, since nothing is at stake any more.
TEST_F(TitleTest, WhoeverWasInterruptedInHisClearComesBackToIt) {
    startPlay();
    while (!PuzzleResultInfo::isOver()) {
        ASSERT_TRUE(player::playTurn());
        // A turn ends either with the board waiting for the next chain or with the end of the
        // play; waiting for the first alone would hang on the last turn.
        waitFor([] { return GameManager::instance().isWaitingForTrail() || PuzzleResultInfo::isOver(); });
    }
    // Taken at the moment the play is decided, before the bonus is added. The game is closed right
    // here.
    const int score = PuzzleScoreInfo::totalScore();
    end();

    start();
    tapStart();
    waitFor(isRunning);
    // No finger moves from here on: the play comes back, finishes its clear and ends by itself.
    waitFor([] { return !isRunning(); });
    const auto level = LevelAPI::getInstance().getLevel(PLAYED);
    EXPECT_TRUE(level->isCleared);
    EXPECT_GT(level->highScore, score) << "the bonus money was still to come";
    EXPECT_EQ(LifeAPI::getInstance().getLife(), CoreConfig::MAX_LIFE);
}

TEST_F(TitleTest, AWinThatCannotBeKeptComesBackFromTheSaveOfItsPlay) {
    // Neither the queue nor the server has the win, so the level is still open after the start,
    // and the save has to bring it.
    winWithoutRoom(false);
    start();
    EXPECT_FALSE(LevelAPI::getInstance().getLevel(PLAYED)->isCleared);
    tapStart();
    waitFor(isRunning);
    waitFor([] { return !isRunning(); });
    EXPECT_TRUE(LevelAPI::getInstance().getLevel(PLAYED)->isCleared);
}

TEST_F(TitleTest, AWinThatOnlyTheServerHasKeptComesBackFromThere) {
    // The server took the win although the client could not write it. The start fetches it from
    // there and must not offer the play again as well.
    winWithoutRoom(true);
    start();
    EXPECT_FALSE(PuzzleRetryInfo::enabled()) << "it would count twice";
    EXPECT_TRUE(LevelAPI::getInstance().getLevel(PLAYED)->isCleared);
}

TEST_F(TitleTest, GivingItUpCostsALife) {
    startAfterInterruption();
    finger::drag({NO});
    RunLoop::instance().advanceFrames(60);
    EXPECT_EQ(LifeAPI::getInstance().getLife(), CoreConfig::MAX_LIFE - 1);
    EXPECT_FALSE(savedPlay::exists());

    savedPlay::write(amf::write(saved));  // the power failed before its removal had reached the disk
    std::make_shared<SetPuzzleRetryInfoTask>()->execute();
    EXPECT_FALSE(PuzzleRetryInfo::enabled());
    // The mark now belongs to a play that began one millisecond later. A save older than the last
    // ended play must be refused too, not just one with the same start time.
    PlayerProgress().setEnded(saved["startTime"].toInt64() + 1, true);  // nor had the next play
    std::make_shared<SetPuzzleRetryInfoTask>()->execute();
    EXPECT_FALSE(PuzzleRetryInfo::enabled());
}

TEST_F(TitleTest, AnotherMemberBeginsAnew) {
    start();
    // Gives the present player progress that a new member must not inherit. The row is passed on
    // to another name after the game has ended.
    Status().update({{"memid", SelfStatus::getInstance().memid()}}, {{"cleared_stage", 30}});
    // No readable save, and none is needed: the test asks whether it is removed, not what is in
    // it.
    savedPlay::write("left by somebody else");
    end();
    // Who plays is decided once in a run, so the tables change hands instead.
    Status().update({{"memid", SelfStatus::getInstance().memid()}}, {{"memid", "somebody"}});

    start();
    EXPECT_LT(StatusAPI::getInstance().getCleardLevel(), 30);
    EXPECT_FALSE(savedPlay::exists());
}

TEST_F(TitleTest, WhoeverIsAskedForBeforeTheStartKeepsWhatHeHas) {
    // Works out the id as the game will, so that the row is already his when the first run looks
    // for it.
    const std::string memid = SelfStatus::_validateMemid(Settings::instance().text("player.id"));
    Status().insert({{"memid", memid}, {"cleared_stage", 30}});
    // Asks for the player before the game has started. The progress of 30 must survive that.
    LifeAPI::getInstance().setLife(3);

    start();
    EXPECT_EQ(StatusAPI::getInstance().getCleardLevel(), 30);
}

TEST_F(TitleTest, AGameThatWasInstalledAgainFindsThePlayerWhereHeWas) {
    start();
    // Levels 0 to 6 at 1000 points and 2 stars each make 7000 points, 14 stars and 6 as the last
    // cleared level.
    for (int level = 0; level < 7; ++level) win(level);
    ItemAPI::getInstance().grantItem(ItemID::MONEY_COIN);
    // Leaves time for the wins and the coins to reach the server, which is all that remains after
    // the next step.
    RunLoop::instance().advanceFrames(600);
    const int coins = static_cast<int>(ItemAPI::getInstance().getItem(ItemID::MONEY_COIN).totalCount);
    EXPECT_GT(coins, 0);
    end();
    // Replaces the tables with empty ones, as a new installation would.
    ARDatabase::instance().keepInMemory({});

    start();
    EXPECT_EQ(StatusAPI::getInstance().getCleardLevel(), 6);
    EXPECT_EQ(StatusAPI::getInstance().getTotalScore(), 7000);
    EXPECT_EQ(StatusAPI::getInstance().getTotalStars(), 14);
    EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::MONEY_COIN).totalCount, static_cast<unsigned>(coins));
    tapStart();
    RunLoop::instance().advanceFrames(300);
    EXPECT_EQ(game->rootView().newSceneId(), SceneId::MAP);
}

TEST_F(TitleTest, AnOlderCopyOfTheDatabaseIsBroughtUpToWhatTheServerKnows) {
    ARDatabase::instance().keepInFiles();
    const auto main = Files::player().folder() / "treminoMain.db", copy = Files::player().folder() / "yesterday.db";
    start();
    win(0);
    ItemAPI::getInstance().grantItem(ItemID::GRATE_COIN);
    RunLoop::instance().advanceFrames(60);
    end();
    // The file is copied after closing, so that the copy is complete. It knows of level 0 and the
    // first grant, but of nothing that follows.
    ARDatabase::instance().close();
    std::filesystem::copy_file(main, copy);
    start();
    for (const int level : {1, 2, 3}) win(level);
    ItemAPI::getInstance().grantItem(ItemID::MONEY_COIN);
    RunLoop::instance().advanceFrames(60);
    const unsigned coins = ItemAPI::getInstance().getItem(ItemID::MONEY_COIN).totalCount;
    // Stands for coins that were spent: the old copy has more of them than the server, and the
    // server's 0 has to win.
    server.server.database().run("UPDATE items SET count = 0 WHERE item = ?", {ItemID::GRATE_COIN});
    end();
    ARDatabase::instance().close();
    // Puts the older copy in the place of the newer database; rename replaces a file that is
    // already there.
    std::filesystem::rename(copy, main);

    start();
    EXPECT_EQ(StatusAPI::getInstance().getCleardLevel(), 3);
    // Level 0 comes from the copy and levels 1 to 3 from the server: four wins of 1000 points and
    // 2 stars.
    EXPECT_EQ(StatusAPI::getInstance().getTotalScore(), 4000);
    EXPECT_EQ(StatusAPI::getInstance().getTotalStars(), 8);
    EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::MONEY_COIN).totalCount, coins);
    EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::GRATE_COIN).totalCount, 0U) << "he has used them since";
    end();
    // The count is taken after the levels have been brought up to date, so a further start must
    // leave it unchanged.
    const int asked = server.server.asked("/map/eachstage");
    start();
    EXPECT_EQ(server.server.asked("/map/eachstage"), asked) << "once is enough";
}

TEST_F(TitleTest, ALostLinkHoldsTheStartOnlyUntilThePlayerHasAnswered) {
    Sharing::instance().loginOutcome = Sharing::LOGIN_CANCELLED;
    // Either button of the alert has to let the start go on and end the link.
    for (const int answer : {0, 1}) {
        start();
        SettingContext setting = SettingAPI::getInstance().getSetting();
        setting.fbConnect = true;
        // Kept on the client, so that the next start believes in a link for which the login is
        // then cancelled.
        SettingAPI::getInstance().saveToLocal(setting);
        end();

        // Not start(), which waits until the game is initialized and would not come to an end
        // before the alert is answered.
        open();
        waitFor([] { return AlertDialogs::instance().current() != nullptr; });
        EXPECT_EQ(AlertDialogs::instance().current()->title, "Facebookログインエラー");
        AlertDialogs::instance().press(answer);
        waitFor(Velmoran::initialized);
        EXPECT_FALSE(SettingAPI::getInstance().getSetting().fbConnect);
        end();
    }
}

TEST_F(TitleTest, WaitsSomeSecondsForTheKeyringAndHearsThePlayer) {
    giveKeyring(TestKeyring::IS_SILENT);
    held().text = R"({"token":"kept"})";
    open();
    // Just before the game gives up waiting: after 4.9 seconds it still has asked for no new
    // credential, and after 3 more, at 7.9 seconds, it has started without the keyring.
    RunLoop::instance().advanceMilliseconds(4900);
    EXPECT_EQ(server.server.asked("/auth/tempcredential"), 0) << "he may have a session";
    // The back key must bring its alert even while the start is held up.
    RunLoop::instance().pressKey(KeyEvent::BACK);
    ASSERT_TRUE(AlertDialogs::instance().current());
    AlertDialogs::instance().press(0);
    EXPECT_FALSE(Velmoran::initialized());
    RunLoop::instance().advanceMilliseconds(3000);
    EXPECT_TRUE(Velmoran::initialized());
    // The reading that was silent so far now gets its answer. It runs beside the run loop, so the
    // test waits for it by yielding and not by advancing frames.
    held().mood = TestKeyring::ANSWERS;
    while (ProtectedStore::instance().isReading()) std::this_thread::yield();
    EXPECT_EQ(ProtectedStore::instance().get("token"), "kept") << "it came late";
}

TEST_F(TitleTest, AKeyringThatRefusesEndsNoLink) {
    giveKeyring(TestKeyring::REFUSES);
    while (ProtectedStore::instance().isReading()) std::this_thread::yield();
    start();
    // The link is entered on both sides, on the server here and in the client's setting below,
    // before the second start checks it.
    server.link("twitter");
    SettingContext setting = SettingAPI::getInstance().getSetting();
    setting.twConnect = true;
    SettingAPI::getInstance().saveToLocal(setting);
    end();
    start();
    EXPECT_FALSE(SelfStatus::getInstance().fetch().twID.empty());
    EXPECT_TRUE(SettingAPI::getInstance().getSetting().twConnect);
    // A start that took the refusal for a lost link would send him to the browser to sign in
    // again.
    EXPECT_TRUE(Browser::instance().opened.empty()) << "he has signed in already";
}

TEST_F(TitleTest, WithoutTablesTheGameEndsAndSaysWhy) {
    ARDatabase::instance().keepInFiles();
    // With files asked for and no folder to put them in, the tables cannot be opened.
    Files::player().setFolder({});  // the system has none for the player
    // The game does not get as far as initialized here, so the alert is waited for instead.
    open();
    waitFor([] { return AlertDialogs::instance().current() != nullptr; });
    EXPECT_EQ(AlertDialogs::instance().current()->title, "データベースエラー");
    EXPECT_FALSE(Velmoran::initialized());
    AlertDialogs::instance().press(0);
    // The game is left after the answer, not before, so that the player can read the reason.
    EXPECT_TRUE(RunLoop::instance().isExiting());
}

}  // namespace
