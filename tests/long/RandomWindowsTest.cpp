/*
 * Opens, closes and taps windows at random, 10,000 acts for a seed, and then checks that the stack
 * can be emptied and still works. The constructor first fetches the events and loads the master
 * data and the common atlas. The acts are drawn from a generator of the test's own, so the same
 * seed chooses the same acts again. One test runs with plain answers, the other with those of
 * OddHttp, which takes over only after the constructor has had proper ones.
 */
#include "OddHttp.h"
#include "api/ApiUtil.h"
#include "api/LevelAPI.h"
#include "api/ScratchAPI.h"
#include "api/UpdateAPI.h"
#include "assets/ManifestCommands.h"
#include "data/ItemContext.h"
#include "data/ItemID.h"
#include "data/LevelResultContext.h"
#include "data/ServerClock.h"
#include "platform/data/Random.h"
#include "platform/drawing/MissingContent.h"
#include "platform/flow/Clock.h"
#include "platform/window/AlertDialogs.h"
#include "player/EventResult.h"
#include "player/WeeklyResult.h"
#include "puzzle/model/DataImportCommand.h"
#include "server/Day.h"
#include "session/effects/EffectManager.h"
#include "special/SpecialStageApiUtil.h"
#include "weekly/WeeklyApiUtil.h"
#include "windows/SkinApiUtil.h"
#include "windows/WindowsTest.h"

namespace {

// Whatever is tapped, and whatever opens while others come and go, the stack stays whole.
struct RandomWindowsTest : WindowsTest {
    RandomWindowsTest();
    void touchAnything(int seed);
};

RandomWindowsTest::RandomWindowsTest() {
    UpdateAPI& update = UpdateAPI::getInstance();
    ask(update, [&update] { update.update(); });  // brings the events
    std::make_shared<UpdateMasterManifestCommand>()->execute();
    // The server's clock starts at the game's own time, whatever that is when the test begins.
    serverClock::set(Clock::instance().sinceEpoch());
    std::make_shared<DataImportCommand>()->execute();
    EffectManager::instance().setCommonAtlas(TextureManager::readAtlas("CommonEffect"));
}

// Acts by chance, closes what is left and then tries one more window by hand. When its checks hold
// it leaves an empty stack, from which the next seed can start.
void RandomWindowsTest::touchAnything(int seed) {
    Random random;
    random.seed(static_cast<unsigned>(seed));
    // The result is used as an index into openers, so limit itself has to stay excluded.
    const auto below = [&random](int limit) { return static_cast<int>(random.between(0, limit)); };
    // The openers capture this and the other locals by reference, so they may be called only
    // within this function.
    auto result = std::make_shared<LevelResultContext>();
    result->levelID = 5;
    result->getStar = 3;
    result->score = 12'000;
    result->status = LevelResultType::CLEAR;
    const auto checkPoint = LevelAPI::getInstance().getCheckPoint(1);
    // clang-format off
    const std::function<void()> openers[] = {
        [&] { SpecialStageApiUtil::sendSpecialStageResult(eventResult("1_matsuri", below(25), below(4)), windows); },
        [&] { WeeklyApiUtil::openWeeklyStage(windows); },
        [&] { WeeklyApiUtil::sendWeeklyStageResult(weeklyResult(below(9000)), windows); },
        [&] { Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + DAY * below(8)); },  // another week
        [&] { windows.showSettingWindow(); },        [&] { windows.showOthersWindow(); },
        [&] { windows.showHelpWindow(); },           [&] { windows.showHowtoWindow(); },
        [&] { windows.showStatusWindow(); },         [&] { windows.showShopWindow(); },
        [&] { windows.showModalShopWindow(); },      [&] { windows.showReleaseItemWindow(); },
        [&] { windows.showLimitedItemWindow(); },    [&] { windows.showGameSettingWindow(true); },
        [&] { windows.showErrorDialog("…"); },       [&] { windows.showMessageReceivedExchangeWindow("…"); },
        [&] { windows.showPurchaseItemWindow(ItemID::GRATE_COIN); },
        [&] { windows.showTryItemWindow(ItemContext(ItemID::GRATE_COIN)); },
        [&] { windows.showGameAllClearedWindow(); }, [&] { windows.showClearExtraStageWindow(3); },
        [&] { windows.showExSplashWindow(); },       [&] { windows.showExClearSplashWindow(); },
        [&] { windows.showStarLevelUpWindow(5); },   [&] { SkinApiUtil::openAreaSkin(windows, below(14), [] {}); },
        [&] { SkinApiUtil::getSkinList(windows); },  [&] { ApiUtil::openMapWindow(windows); },
        [&] { ScratchAPI::getInstance().checkAndOpenDailyScratch(windows, below(2) == 0); },
        [&] { windows.showDailyScratchMainWindow(std::make_shared<DailyScratchPlayContext>()); },
        [&] { windows.showLifeWindow(); },
        [&] { windows.showLifeWindow(false, WindowType::MODAL); },
        [&] { windows.showMessageWindow(); },
        [&] { windows.showGameStartWindow(LevelAPI::getInstance().getLevel(5)); },
        [&] { windows.showGameClearedWindow(result); },
        [&] { windows.showGameFailedWindow(result); },
        [&] { windows.showGameContinueWindow("turn", 300); },
        [&] { windows.showUnlockWindow(checkPoint, nullptr); },
        [&] { windows.showUnlockStarWindow(1); },
        [&] { windows.showUnlockSuccessWindow(1, "P"); },
        [&] { windows.showGeneralShareWindow({"LINE", "Twitter", "Facebook", "Facebook"}); },
        [&] { SpecialStageApiUtil::openSpecialStageWindow(windows); },
    };
    // clang-format on
    for (int i = 0; i < 10'000; ++i) {
        // The inner draw sets the limit of the outer one, which makes short waits likelier: 9
        // leads to 0 to 9 frames, 59 to 0 to 59. After 0 frames the next act falls into the same
        // frame.
        RunLoop::instance().advanceFrames(below(below(60) + 1));
        if (AlertDialogs::instance().current()) AlertDialogs::instance().press(0);
        // Of 100 acts about 10 open something, 5 close the current window, 2 the top one and 83
        // tap. Without a window, 15 and 16 become taps too.
        const int kind = below(100);
        if (kind < 10) {
            openers[below(std::size(openers))]();
        } else if (kind < 15) {
            windows.requireClosingCurrentWindow();
        } else if (kind < 17 && windows.topWindow()) {
            windows.topWindow()->requireClosing(below(2) == 0);
        } else {
            finger::drag({{below(640) * 1.0, below(960) * 1.0}});
        }
    }
    wait(2);  // for what is still on its way
    // Closing one thing may bring up another, so window and dialog are asked for anew in each
    // round. The limit of 100 makes a window that won't go fail the checks below instead of
    // hanging the test.
    for (int i = 0; i < 100 && (windows.topWindow() || AlertDialogs::instance().current()); ++i) {
        if (AlertDialogs::instance().current()) AlertDialogs::instance().press(0);
        if (windows.topWindow()) windows.topWindow()->requireClosing();
        wait(2);
    }
    EXPECT_EQ(windows.windowCount(), 0);
    EXPECT_EQ(windows._currentWindowId, "");
    // An empty stack is not enough: a window must still open, and close by a finger instead of a
    // call.
    windows.showHowtoWindow();
    wait(2);
    tap(582, 48);
    wait(2);
    EXPECT_EQ(windows.windowCount(), 0);
}

TEST_F(RandomWindowsTest, TakeTenThousandTouches) {
    touchAnything(1);
}

TEST_F(RandomWindowsTest, TakeThemAlsoWhenAnswersMakeNoSense) {
    server.link("twitter");
    for (const char* type : {"R", "E", "S", "O", "U", "C", "M"}) server.sendMessage(type);
    // Comes after the link and the messages, so these are in place before the answers turn odd.
    Http::replace(std::make_unique<OddHttp>(server.server));
    // The clock is not set back in between, so each seed begins in the week to which the one
    // before has moved it.
    for (const int seed : {38, 39, 40}) touchAnything(seed);
    missingContent::forget();  // nobody has drawn what such an answer names
}

}  // namespace
