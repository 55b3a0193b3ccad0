/*
 * Plays the cut-ins that announce events of a play and checks when they appear, what they show and
 * how long they last. The fixture builds a GameCutin over the layer that it inherits, with real
 * atlases loaded and a default stage made ready. Tests start the tween that a show call returns,
 * move time on through the shared RunLoop, then look for a parent or for a picture in the layer.
 * Flags that choose a message are static and are set before the show call.
 */
#include "session/cutins/GameCutin.h"

#include "data/ItemID.h"
#include "media/TextureManager.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "session/PlayParts.h"
#include "ui/ItemListArticle.h"
#include "ui/VisiblePictures.h"

namespace {

class GameCutinTest : public PlayParts {
protected:
    GameCutinTest() {
        factory.initializeFromTextureAtlas({TextureManager::readAtlas("BaseParts")});
        TextureManager::instance().loadTextureAtlas("ItemIcon");
        ready({});
        cutins = make<GameCutin>(layer);
    }

    bool isOnScreen() const { return cutins->parent() != nullptr; }
    bool isSeen(std::string_view picture) { return isSeenIn(layer, factory.getTexturesById(picture).front()); }

    Owned<GameCutin> cutins;
};

TEST_F(GameCutinTest, StandsOnTheScreenOnlyWhileItAnnounces) {
    // Asking for the tween puts nothing on the screen; that happens when it is played.
    const TweenPtr bonus = cutins->showBonusMoney();
    EXPECT_FALSE(isOnScreen());
    bonus->play();
    RunLoop::instance().advanceFrames(60);
    EXPECT_TRUE(isSeen("bonus_money_1"));
    RunLoop::instance().advanceFrames(60);
    EXPECT_FALSE(isOnScreen());

    // The second announcement starts before the first has had a frame. The cut-in has to stay on
    // the screen although the first was cut short.
    cutins->showFlipCoin()->play();
    cutins->showShuffle()->play();
    EXPECT_TRUE(isOnScreen());
}

TEST_F(GameCutinTest, ALossStaysUntilTheNextPlay) {
    cutins->showLose()->play();
    // 600 frames are five times as long as the bonus gets above, so a loss that removed itself
    // would be noticed.
    RunLoop::instance().advanceFrames(600);
    EXPECT_TRUE(isSeen("zannen_1"));
    cutins->readyGame();
    EXPECT_FALSE(isOnScreen());
}

TEST_F(GameCutinTest, TellsWhyAPlayIsLost) {
    struct Case {
        bool isNotTrail, isFireDynamite;
        const char* message;
    };
    // Both flags are true in the last case, which fixes the order of precedence: isNotTrail wins
    // over isFireDynamite.
    for (const Case& one : {Case{false, false, "turnEnd_sub"}, Case{false, true, "dynamiteCutin_sub"},
                            Case{true, true, "not_trail_message"}}) {
        PuzzlePlayInfo::isNotTrail = one.isNotTrail;
        PuzzlePlayInfo::isFireDynamite = one.isFireDynamite;
        const TweenPtr end = cutins->showResourceEnd();
        end->play();
        // Looks for all three messages in each case, so a wrong one shown beside the right one
        // fails too.
        for (const char* message : {"turnEnd_sub", "dynamiteCutin_sub", "not_trail_message"}) {
            EXPECT_EQ(isSeen(message), std::string_view(message) == one.message) << message;
        }
        // Ends the announcement without waiting, so that the next case starts from an empty
        // screen.
        end->skipToEnd();
        EXPECT_FALSE(isOnScreen());
    }
}

TEST_F(GameCutinTest, NamesTheItemThatTakesEffect) {
    // A onetime item has its caption built from this name: "お金2倍" gives "お金2倍発動！".
    PuzzleOnetimeItemInfo::itemName = "お金2倍";
    struct Case {
        int itemId;
        const char *caption, *icon;
    };
    for (const Case& one : {Case{ItemID::GRATE_COIN, "グレートコイン発動！", "item_icon_10002"},
                            Case{ItemID::TURN_UP_COIN, "ターンコイン発動！", "item_icon_30001"},
                            Case{OnetimeItemId::MONEY_3, "お金2倍発動！", "item_icon_51003"}}) {
        EXPECT_EQ(FirstItemCutin::caption(one.itemId), one.caption);
        EXPECT_EQ(ItemListArticle::iconOf(one.itemId), one.icon);
    }
}

TEST_F(GameCutinTest, SeveralItemsAreShownFaster) {
    const auto frames = [this] {
        const TweenPtr item = cutins->showFirstItem(ItemID::MONEY_COIN, 0);
        item->play();
        int count = 0;
        // The count of frames until the tween stops is its length. A tween that didn't end would
        // keep this loop running.
        for (; item->isPlaying(); ++count) RunLoop::instance().advanceFrame();
        return count;
    };
    // Two flags give 2.6 * 60 = 156 frames, and the third shortens that to 1.9 * 60 = 114. One
    // frame of tolerance absorbs rounding.
    PuzzleItemInfo::enableBillItem = PuzzleItemInfo::enablePersonItem = true;
    EXPECT_NEAR(frames(), 2.6 * 60, 1);
    PuzzleItemInfo::enableMoneyUp = true;
    EXPECT_NEAR(frames(), 1.9 * 60, 1);
}

}  // namespace
