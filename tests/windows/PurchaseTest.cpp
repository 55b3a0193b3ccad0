/*
 * Buys lives, checkpoints, continues and coins while the server is slow, silent, refusing or cut
 * off, and checks that the player gets the goods and the caller hears the outcome once. The first
 * fixture works on windows alone; the second starts a real level, because continues and flip coins
 * change the state of a running puzzle. Outcomes are collected in a log string, so a second report
 * would show up as a repeated word.
 */
#include "WindowsTest.h"
#include "api/ApiUtil.h"
#include "api/ItemAPI.h"
#include "api/LifeAPI.h"
#include "app/Content.h"
#include "app/FirstLevels.h"
#include "data/ItemID.h"
#include "data/ItemType.h"
#include "data/SelfStatus.h"
#include "data/tables/Life.h"
#include "platform/services/PlatformScreens.h"
#include "platform/window/AlertButton.h"
#include "platform/window/AlertDialogs.h"
#include "puzzle/model/FirstItem.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "session/GameManager.h"
#include "session/LifeAPIUtil.h"
#include "ui/FramesGateway.h"
#include "ui/NativeAlertDialog.h"
#include "ui/NativeErrorDialog.h"

namespace {

// The server takes its time, and something else comes in the place of the window before its answer does.
struct PurchaseTest : WindowsTest {
    // The order matters: the answer is slowed before the tap, and the other window is opened right
    // after it, while the purchase is still under way. The long wait covers late answers as well
    // as failing ones.
    void buy(double x, double y) {
        server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/item/grant", .number = 3000});
        tap(x, y);
        windows.showMessageReceivedExchangeWindow("");
        wait(60);
    }
    // Appends instead of overwriting, so two reports would read "bought bought " and fail the
    // comparison.
    OnResult hear() {
        return {*this, [this](bool isSubmitted) { log += isSubmitted ? "bought " : "closed "; }};
    }
    std::string log;
};

TEST_F(PurchaseTest, LivesAreFilledUp) {
    LifeAPI::getInstance().setLife(0);
    windows.showLifeWindow();
    wait(2);
    buy(315, 310);
    EXPECT_EQ(LifeAPI::getInstance().getLife(), 5);
}

TEST_F(PurchaseTest, ACheckpointIsOpened) {
    ApiUtil::checkAndOpenUnlockWindow(0, windows, hear());
    wait(3);
    buy(315, 460);
    // The success window must come to the front although another window was opened while the
    // answer was awaited.
    ASSERT_EQ(windows._currentWindowId, WindowId::UNLOCK_SUCCESS);
    EXPECT_TRUE(LevelAPI::getInstance().getCheckPoint(0)->isOpened);
}

TEST_F(PurchaseTest, WhoOffersAnItemHearsOfItOnce) {
    windows.showPurchaseItemWindow(ItemID::FLIP_COIN, hear());
    wait(2);
    buy(255, 455);
    EXPECT_EQ(log, "bought ");

    // Emptied so that the second purchase is judged alone. With the server off it has to report
    // once too, this time as closed.
    log = "";
    windows.showPurchaseItemWindow(ItemID::FLIP_COIN, hear());
    wait(2);
    server.setOff(true);
    buy(255, 455);
    EXPECT_EQ(log, "closed ");
}

TEST_F(PurchaseTest, TheShopShowsWhatALostAnswerHasGiven) {
    windows.showShopWindow();
    wait(2);
    // The first tap proves that an empty place is shown; tapPicture throws if the picture is not
    // there. After the purchase that throw is what the test wants.
    tapPicture("window_shop_root_own_none");
    // The purchase is carried out, but its answer breaks off. The shop has to show the item all
    // the same.
    server.server.misbehave({.kind = Fault::Kind::CUT_SHORT, .path = "/item/grant"});
    tap(430, 500);
    wait(2);
    AlertDialogs::instance().dismiss();
    EXPECT_ANY_THROW(tapPicture("window_shop_root_own_none")) << "something stands there";
}

TEST_F(PurchaseTest, WhoComesBackAfterDaysHearsThatThereIsNoWallOfOffers) {
    SelfStatus::getInstance().enabledXPromoOfferwall = true;
    windows.showShopWindow();
    wait(2);
    // Scrolls the shop down to the button of the offers, which the tap below has to find.
    for (int i = 0; i < 3; ++i) finger::drag({{100, 780}, {100, 600}, {100, 340}});
    wait(2);
    tapPicture("window_shop_root_button_offerwall");
    EXPECT_EQ(PlatformScreens::instance().opened, std::vector{PlatformScreen::OFFER_WALL});
    EXPECT_TRUE(AlertDialogs::instance().current());
}

// The shop looks up the coin and the text of each, and a test fails when one is missing.
TEST_F(PurchaseTest, EachItemThatAWindowOffersIsSold) {
    windows.showShopWindow();
    wait(2);
    ItemAPI& items = ItemAPI::getInstance();
    // Joins both places into one mask, to get the items of the shop and of the stage window in a
    // single list.
    constexpr unsigned PLACES = ItemSituationType::SHOP_BUY_LIST | ItemSituationType::STAGE_WINDOW;
    for (const ItemContext& item : items.getSituationItemList(PLACES)) {
        // Prizes are not for sale, so they are left out.
        if (FirstItem::find(item.id).isPrize) continue;
        EXPECT_TRUE(ask(items, [&] { items.grantItem(item.id); })->isCompleted()) << "not sold: " << item.id;
    }
}

TEST_F(PurchaseTest, ARefusedWindowCanTryAgain) {
    windows.showPurchaseItemWindow(ItemID::FLIP_COIN, hear());
    wait(2);
    // The refusal holds for one request. The log stays empty after it, because the window is still
    // open and has nothing final to report, and the same button then succeeds.
    server.server.misbehave(
        {.kind = Fault::Kind::REFUSED, .path = "/item/grant", .times = 1, .text = "errors.unknown"});
    tap(255, 455);
    wait(2);
    AlertDialogs::instance().dismiss();
    EXPECT_EQ(log, "");
    tap(255, 455);
    wait(2);
    EXPECT_EQ(log, "bought ");
}

struct PurchaseInPlayTest : Client {
    // The content has to be loaded before the levels are made, which is why they are held in an
    // optional and filled here. The frames in between let the stage start and its goal go by
    // before a test touches anything.
    PurchaseInPlayTest() {
        loadContent();
        levels.emplace(5);
        levels->start();
        RunLoop::instance().advanceFrames(150);
        finger::drag({{320, 480}});  // past the goal of the stage
        RunLoop::instance().advanceFrames(300);
        server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/item/grant", .number = 3000});
    }
    void wait(int seconds) { RunLoop::instance().advanceFrames(seconds * 60); }
    // Turns a place within the top window into one on the stage, where fingers work. A window must
    // be open.
    Point place(double x, double y) { return levels->scenes().windowManager().topWindow()->toStage({x, y}); }

    std::optional<FirstLevels> levels;
    std::string log;
};

TEST_F(PurchaseInPlayTest, AContinueCountsWhateverElseIsTapped) {
    const int turns = GameGlobal::turnLogic.currentSaveTurnNum;
    const OnResult ended(*this, [this](bool goesOn) { log += goesOn ? "goes on " : "given up "; });
    FramesGateway::instance().openContinueWindow(ended, "turn", 100);
    wait(2);
    const Point giveUp = place(255, 455);
    // One finger rests on giving up while another taps the purchase. Lifting the first afterwards
    // must not count as a second answer, so the log holds one entry and five turns are added.
    finger::hold(giveUp);
    finger::drag({place(255, 345)});
    wait(1);
    finger::lift(giveUp);
    wait(1);
    levels->scenes().windowManager().showMessageReceivedExchangeWindow("");
    wait(6);
    EXPECT_EQ(log, "goes on ");
    EXPECT_EQ(GameGlobal::turnLogic.currentSaveTurnNum, turns + 5);
}

TEST_F(PurchaseInPlayTest, ADoubleClickAnswersOnlyTheDialogOverAContinue) {
    const OnResult ended(*this, [this](bool goesOn) { log += goesOn ? "goes on " : "given up "; });
    FramesGateway::instance().openContinueWindow(ended, "turn", 100);
    wait(2);
    Point button;
    for (const bool isQuestion : {false, true}) {
        // The cast gives both branches the type void, as the conditional operator demands here.
        isQuestion ? NativeAlertDialog::showApplicationCloseDialog(*this)
                   : void(NativeErrorDialog::showServerError(*this));
        std::vector<Point> buttons;
        eachVisiblePart(Stage::instance().dialogLayer(), [&buttons](DisplayObject& part) {
            if (dynamic_cast<AlertButton*>(&part)) buttons.push_back(middleOf(part));
        });
        // Throws if the dialog shows no button, so the test cannot pass by clicking on nothing.
        button = buttons.at(0);
        // The first click closes the dialog; the second comes ten frames later at the same spot,
        // where a button of the continue window lies. The empty log shows that it went no further.
        for (int click = 0; click < 2; ++click) {
            finger::drag({button});
            RunLoop::instance().advanceFrames(10);
        }
        wait(6);
        EXPECT_FALSE(AlertDialogs::instance().current());
        EXPECT_EQ(log, "");
    }
    // The counterproof: once the dialogs are gone, a click at the same spot does reach the window
    // below.
    finger::drag({button});
    wait(6);
    EXPECT_EQ(log, "goes on ") << "one of the window lies below";
}

TEST_F(PurchaseInPlayTest, GivingUpCostsOneLifeWheneverTheGameEnds) {
    LifeAPIUtil::onTurnEnd();
    GameManager::instance().stopGame();
    wait(2);
    finger::drag({place(255, 455)});
    // The cost may sit in either column, as a life already taken or as one in temporary use. Their
    // difference must be 4 in each of the 300 frames, so that leaving the game at any of them
    // costs one life, neither none nor two.
    for (int frame = 0; frame < 300; ++frame) {
        const Json lives = Life().findone({});
        ASSERT_EQ(lives["life"].toInt() - lives["temp_used_life"].toInt(), 4) << "after " << frame << " frames";
        RunLoop::instance().advanceFrame();
    }
    EXPECT_EQ(LifeAPI::getInstance().getLife(), 4);
}

TEST_F(PurchaseInPlayTest, FlipCoinsCanBeUsedAtOnce) {
    // Starting from none makes the three coins at the end those of this purchase.
    ASSERT_EQ(PuzzleItemInfo::flipCoinItemNum, 0U);
    finger::drag({{582, 48}});
    wait(2);
    finger::drag({place(255, 455)});
    wait(1);
    levels->scenes().windowManager().showMessageReceivedExchangeWindow("");
    wait(6);
    EXPECT_EQ(PuzzleItemInfo::flipCoinItemNum, 3U);
}

TEST_F(PurchaseInPlayTest, FlipCoinsAreThereThoughTheAnswerWasLost) {
    // Removes the slowness set by the constructor, so that the broken answer is the one fault at
    // work.
    server.server.behave();
    server.server.misbehave({.kind = Fault::Kind::CUT_SHORT, .path = "/item/grant"});
    finger::drag({{582, 48}});
    wait(2);
    finger::drag({place(255, 455)});
    wait(3);
    AlertDialogs::instance().dismiss();
    // The window is closed as if nothing had been bought, yet the coins must be counted in the
    // running game.
    levels->scenes().windowManager().topWindow()->requireClosing(false);
    wait(1);
    EXPECT_EQ(PuzzleItemInfo::flipCoinItemNum, 3U);
}

}  // namespace
