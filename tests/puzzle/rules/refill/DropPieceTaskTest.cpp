/*
 * Clears a row and checks where the pieces above or below it come to rest, given holes, blocks,
 * fences and the gravity of the column. Dynamite serves as the marker, since it can be told from
 * the coins that come in. The last test covers energy, which leaves the board at the edge.
 */
#include "puzzle/rules/refill/DropPieceTask.h"

#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/rules/DrawnPlay.h"

namespace {

class DropPieceTaskTest : public DrawnPlay {
protected:
    // Where the only dynamite has landed.
    static Cell dynamite() {
        for (const Piece* piece : FieldData::pieceSet) {
            if (PieceModeUtil::isDynamiteMode(piece->mode)) return {piece->xId, piece->yId};
        }
        // No cell has this position, so a dynamite that is lost fails the comparison.
        return {-1, -1};
    }
};

}  // namespace

TEST_F(DropPieceTaskTest, PiecesFallOverHolesAndRestOnWhatIsThere) {
    // The dynamite starts in column 0 and row 2 is cleared. Over a hole it drops two cells, to (0,
    // 2). A stone or a shutter below holds it at (0, 0), and one that has a stone on itself stays
    // at (0, 1).
    const struct {
        const char* rows;
        Cell lands;
    } cases[]{
        {"1!9 1 2\n  .  2 1\n  0 0 0\n  2 1 1", {0, 2}},  {"1!9 1 2\n  1## 2 1\n  0 0 0\n  2 1 1", {0, 0}},
        {"1!9 1 2\n  1H 2 1\n  0 0 0\n  2 1 1", {0, 0}},  {"1!9F0 1 2\n  1F0 2 1\n  0F1 0 0\n  2 1 1", {0, 1}},
        {"1 1 2\n  1!9## 2 1\n  0 0 0\n  2 1 1", {0, 1}}, {"1!9 1 2\n  2 2 1\n  0 0 0\n  . 1 1", {0, 1}},
    };
    // Out of reach for one chain, so the shutter in the third case stays closed.
    stage.shutterScore = 1'000'000;
    for (const auto& [rows, lands] : cases) {
        play(rows);
        trace({{0, 2}, {1, 2}, {2, 2}});
        endTurn();
        EXPECT_EQ(dynamite(), lands) << rows;
    }
}

TEST_F(DropPieceTaskTest, SomeColumnsFallUp) {
    // One entry for each column. With -1 the dynamite rises from (1, 2) into the cleared cell (1,
    // 1); falling, it would have stayed.
    stage.gravityData = {1, -1, 1};
    play(R"(
        1    2    1
        0    0    0
        2    1!9  2
        1    2    1
    )");
    trace({{0, 1}, {1, 1}, {2, 1}});
    endTurn();
    EXPECT_EQ(dynamite(), (Cell{1, 1}));
}

// Energy that reaches the edge is lost, even where only holes lie before it.
TEST_F(DropPieceTaskTest, EnergyFallsOut) {
    play(R"(
        1    1    1    2    1
        2    2    1    1    2
        1+3  2-3  1+3  2+3  1+3
        .    .    2    1    2
    )");
    EXPECT_FALSE(PieceModeUtil::isEnergyMode(code(0, 2)));
    EXPECT_FALSE(PieceModeUtil::isEnergyMode(code(1, 2)));
    // A piece lies below this one, so it has not reached the edge.
    EXPECT_EQ(code(2, 2), 703U);
    play(R"(
        1     1     1      2      1
        2     2     1      1      2
        1+3#  2-3M  1+3g2  2+3F0  1+3B
    )");
    // On the bottom row a stone, glass or a brick holds the energy in place, while the ones marked
    // M and F0 do not.
    EXPECT_EQ(code(0, 2), 703U);
    EXPECT_NE(code(1, 2), 713U);
    EXPECT_EQ(code(2, 2), 703U);
    EXPECT_NE(code(3, 2), 703U);
    EXPECT_EQ(code(4, 2), 703U);
}
