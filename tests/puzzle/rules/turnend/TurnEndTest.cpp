/*
 * Plays one chain and checks what the end of the turn does to the board, the turns left and the
 * score. trace() erases the chain, and endTurn() then lets the steps between two chains run. Where
 * the time of a change matters, a test reads the state both between these calls and after them.
 * Stage values such as turnNum and shutterScore are set before play().
 */
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/rules/DrawnPlay.h"

// What happens once in a turn, before the next chain.
using TurnEndTest = DrawnPlay;

TEST_F(TurnEndTest, CarouselsCarryWhatIsAroundThem) {
    // The ring has six cells, and a turn moves things by one of them. Around (1, 1) they are (1,
    // 0), (2, 0), (2, 1), (1, 2), (0, 1) and (0, 0); C goes in this order and c against it. So the
    // dynamite from (1, 0) goes to (2, 0) or to (0, 0).
    const struct {
        const char* carousel;
        Cell dynamite, glass, tile;
    } cases[]{{"1C", {2, 0}, {1, 2}, {0, 0}}, {"1c", {0, 0}, {2, 0}, {1, 2}}};
    for (const auto& [carousel, dynamite, glass, tile] : cases) {
        play("1 2!9 2 0 1\n 2* " + std::string(carousel) + " 2g2 0 2\n 1 1 2 0 1\n 2 2 1 1 2");
        trace({{3, 0}, {3, 1}, {3, 2}});
        endTurn();
        EXPECT_EQ(code(dynamite[0], dynamite[1]), 801U) << carousel;
        EXPECT_EQ(cover(glass[0], glass[1]), 1720U) << carousel;
        EXPECT_EQ(floor(tile[0], tile[1]), 1000U) << carousel;
    }
}

TEST_F(TurnEndTest, EnergyCountsAtOnceAndIsSeenLater) {
    // The end is the turns plus the energy, less one for the chain: 10 + 3 - 1 = 12. It does not
    // go below 0, as 2 - 3 - 1 shows. With 10 turns the display waits until the turn ends, but
    // with 1 or 2 it changes at once.
    const struct {
        const char* energy;
        unsigned turns;
        int shown, after;
    } cases[]{{"0+3", 1, 4, 3}, {"0+3", 10, 10, 12}, {"0-3", 10, 10, 6}, {"0-3", 2, 0, 0}};
    for (const auto& [energy, turns, shown, after] : cases) {
        stage.turnNum = turns;
        play(std::string(energy) + " 0 0\n 1 1 1\n 1 1 2");
        trace({{0, 0}, {1, 0}, {2, 0}});
        EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, shown) << energy << turns;
        endTurn();
        EXPECT_EQ(GameGlobal::turnLogic.currentTurnNum, after) << energy << turns;
        EXPECT_EQ(GameGlobal::turnLogic.currentSaveTurnNum, after) << energy << turns;
        // The play stops just once, and just in the case that has no turns left.
        EXPECT_EQ(stops, after == 0) << energy << turns;
    }
}

TEST_F(TurnEndTest, AnEmptyFieldPaysAFifthMore) {
    play("0 0 0");
    trace({{0, 0}, {1, 0}, {2, 0}});
    endTurn();
    // 300 for the coins and a fifth of that, 60, for the empty field.
    EXPECT_EQ(PuzzleScoreInfo::totalScore(), 360);
}

TEST_F(TurnEndTest, ShuttersOpenForEnoughMoney) {
    // Three coins earn exactly this much, so reaching the sum is enough.
    stage.shutterScore = 300;
    play(R"(
        0    0    0
        1H   2    1H
        1    1    1
    )");
    EXPECT_EQ(cover(0, 1), 1200U);
    trace({{0, 0}, {1, 0}, {2, 0}});
    endTurn();
    EXPECT_EQ(cover(0, 1), 0U);
    EXPECT_EQ(cover(2, 1), 0U);
}

TEST_F(TurnEndTest, DiamondsOpenGoldenShutters) {
    play(R"(
        0v   0    0v
        1G2  2    1G3
        1    1    1
    )");
    trace({{0, 0}, {1, 0}, {2, 0}});
    endTurn();
    EXPECT_EQ(cover(0, 1), 0U);
    // Both diamonds count for both shutters: the one that wants two opens, and the one that wants
    // three still wants 3 - 2 = 1.
    EXPECT_EQ(cover(2, 1), 6001U);
}

// The tile goes too, or the play could never be won.
TEST_F(TurnEndTest, CrumblingCellsFallAwayWithWhatIsOnThem) {
    play(R"(
        0%2  0%100*  0%100F2
        1    1       1
        2    1       2
    )");
    EXPECT_FALSE(FieldData::isAllErase());
    trace({{0, 0}, {1, 0}, {2, 0}});
    // The cell is already gone from the map before the turn has ended.
    EXPECT_EQ(code(1, 0), 999U);
    endTurn();
    // Its count of 2 has gone down by one, so this cell stays for another turn.
    EXPECT_EQ(FieldData::getMapTurn(0, 0), 1U);
    EXPECT_NE(code(0, 0), 999U);
    EXPECT_EQ(cover(2, 0), 0U);
    EXPECT_TRUE(FieldData::isAllErase());
}

// What it becomes is not hit by the chain that it was in.
TEST_F(TurnEndTest, AChangePieceMayBecomeAStone) {
    stage.hatenaPieceDescription = "0,0,0,0,0,0,0,0,100";
    play(R"(
        0    0?   0
        1    1    1
        2    1    2
    )");
    trace({{0, 0}, {1, 0}, {2, 0}});
    // The piece has changed within the chain and shows no hit from it. The next chain runs right
    // below and takes it to 1125.
    EXPECT_EQ(code(1, 0), 1115U);
    endTurn();
    trace({{0, 1}, {1, 1}, {2, 1}});
    EXPECT_EQ(code(1, 0), 1125U);
}
