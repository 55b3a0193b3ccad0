/*
 * Checks which buttons and item counts the header shows and which buttons can be touched. The
 * counts and the tutorial flag are static, and readyGame() brings the header up to date with them.
 */
#include "session/hud/GameHeader.h"

#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleTutorialInfo.h"
#include "session/PlayParts.h"

namespace {

class GameHeaderTest : public PlayParts {
protected:
    // The counts that are shown, then the number of buttons.
    std::string shown(unsigned shuffles, unsigned coins) {
        PuzzleItemInfo::shuffleItemNum = shuffles;
        PuzzleItemInfo::flipCoinItemNum = coins;
        // Has to follow the two counts above, or the header would show the previous ones.
        header.readyGame();
        int buttons = 0;
        for (int i = 0; i < layer.childCount(); ++i) {
            const DisplayObject& part = layer.childAt(i);
            buttons += part.isVisible() && dynamic_cast<const PuzzleHeaderBtn*>(&part);
        }
        return visibleTexts(layer) + "|" + std::to_string(buttons);
    }

    // Stands before the header, which takes it in its constructor.
    GameCycle cycle;
    GameHeader header{cycle};
};

TEST_F(GameHeaderTest, ShowsWhatThePlayerCanUse) {
    header.initialize();
    LevelVo stage;
    stage.level = 0;
    ready(stage);
    EXPECT_EQ(shown(3, 12), "x3 x12|3");
    // Counts above 999 are shown as 999, and an item with none left shows no count.
    EXPECT_EQ(shown(0, 1000), "x999|2");
    EXPECT_EQ(shown(0, 0), "|3");  // the shop in place of a count
    PuzzleTutorialInfo::isPlayingTutorial = true;
    EXPECT_EQ(shown(3, 12), "|0");
    stage.level = 1;
    // ready() copies the stage, so the new level takes effect through this call.
    ready(stage);
    EXPECT_EQ(shown(3, 12), "|1");
}

TEST_F(GameHeaderTest, UnlocksOnlyButtonsThatHaveSomethingToGive) {
    header.initialize();
    ready({});
    shown(0, 2);
    // Both items are unlocked, but there are no shuffles, so that button has to stay locked.
    header.enableUI(0);
    header.enableUI(1);
    std::string touchable;
    for (int i = 0; i < layer.childCount(); ++i) {
        // Hidden buttons count here, unlike in shown(), so the string has a digit for all four.
        if (const auto* button = dynamic_cast<const PuzzleHeaderBtn*>(&layer.childAt(i))) {
            touchable += button->isTouchable() ? "1" : "0";
        }
    }
    EXPECT_EQ(touchable, "1011");  // settings, shuffle, flip coin, shop
}

}  // namespace
