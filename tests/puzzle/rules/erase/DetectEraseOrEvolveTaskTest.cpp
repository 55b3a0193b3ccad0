/*
 * Checks what the chain itself yields: the money for its length and its pieces, and the bills that
 * remain in place of some of them. Code and score are read right after the trace, before endTurn
 * could let new pieces fall into the cells. Most tests use a board of a single color, where any
 * path over neighbouring cells is a valid chain.
 */
#include "puzzle/rules/erase/DetectEraseOrEvolveTask.h"

#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/rules/DrawnPlay.h"

namespace {

class DetectEraseOrEvolveTaskTest : public DrawnPlay {
protected:
    // Down the first column, up the next, and so on.
    static std::vector<Cell> snake(int length) {
        std::vector<Cell> cells;
        // Even columns run down and odd ones up, so that each step leads to a neighbour: i = 6
        // gives (0, 6), i = 7 gives (1, 6), i = 13 gives (1, 0) and i = 14 gives (2, 0). The board
        // has room for 49.
        for (int i = 0; i < length; ++i) cells.push_back({i / 7, i / 7 % 2 == 0 ? i % 7 : 6 - i % 7});
        return cells;
    }

    void playOneColor() {
        std::string rows;
        for (int i = 0; i < 7; ++i) rows += "0 0 0 0 0 0 0\n";
        play(rows);
    }
};

}  // namespace

TEST_F(DetectEraseOrEvolveTaskTest, LongChainsScoreMoreAndMakeBills) {
    // Each piece brings 100, and 10 more for every piece of the chain beyond the third: 4 * 110 =
    // 440, 10 * 170 = 1700, 20 * 270 = 5400. Bills remain at places 4, 7 and 10, and the pattern
    // starts over after ten.
    const struct {
        int length, money;
        const char* evolved;  // by place in the chain
    } cases[]{{3, 300, ""},
              {4, 440, "4:201 "},
              {6, 780, "4:201 "},
              {10, 1700, "4:201 7:301 10:401 "},
              {11, 1980, "4:201 7:301 10:401 "},
              {20, 5400, "4:201 7:301 10:401 14:201 17:301 20:401 "}};
    for (const auto& [length, money, expected] : cases) {
        playOneColor();
        const auto cells = snake(length);
        trace(cells);
        std::string evolved;
        for (int i = 0; i < length; ++i) {
            // Erased cells read 0, so whatever is left along the chain is a bill made from it.
            const unsigned left = code(cells[i][0], cells[i][1]);
            if (left != 0) evolved += std::to_string(i + 1) + ':' + std::to_string(left) + ' ';
        }
        EXPECT_EQ(evolved, expected) << length;
        EXPECT_EQ(PuzzleScoreInfo::totalScore(), money) << length;
    }
}

TEST_F(DetectEraseOrEvolveTaskTest, OnlyMoneyScoresInAChain) {
    // Five pieces of money count 120 each, and a b0 counts four times: 4 * 120 + 480 = 960. Other
    // pieces bring nothing and do not lengthen the chain either: with two coins among five pieces
    // it is 2 * 100, not 2 * 120.
    const struct {
        const char* row;
        int money;
    } cases[]{{"0 0 0b0 0 0", 960}, {"0 0p 0d3 0 0", 2400}, {"0 0!5 0+1 0? 0", 200}, {"0!5 0v 0+1 0? 0v", 0}};
    for (const auto& [row, money] : cases) {
        play(std::string(row) + "\n 1 1 2 2 1\n 2 2 1 1 2");
        trace({{0, 0}, {1, 0}, {2, 0}, {3, 0}, {4, 0}});
        EXPECT_EQ(PuzzleScoreInfo::totalScore(), money) << row;
    }
}

TEST_F(DetectEraseOrEvolveTaskTest, AnItemRaisesEveryScore) {
    saved.enableMoneyUp = true;
    playOneColor();
    trace(snake(5));
    // Five pieces bring 5 * 120 = 600, and the item adds 30%.
    EXPECT_EQ(PuzzleScoreInfo::totalScore(), 780);
}

// A bill points along the step that led to it, clockwise from the top.
TEST_F(DetectEraseOrEvolveTaskTest, ABillPointsOn) {
    // Only the last step counts, and each sixth of a turn adds 10 to the mode. The step from (2,
    // 2) to (3, 2) keeps its row but still points up to the right, as odd columns sit higher, and
    // so gives 210.
    const struct {
        std::vector<Cell> cells;
        unsigned mode;
    } cases[]{{{{3, 6}, {3, 5}, {3, 4}, {3, 3}}, 200}, {{{1, 4}, {1, 3}, {2, 2}, {3, 2}}, 210},
              {{{2, 1}, {2, 2}, {2, 3}, {3, 4}}, 220}, {{{3, 0}, {3, 1}, {3, 2}, {3, 3}}, 230},
              {{{4, 1}, {4, 2}, {4, 3}, {3, 4}}, 240}, {{{5, 4}, {5, 3}, {4, 3}, {3, 3}}, 250}};
    for (const auto& [cells, mode] : cases) {
        playOneColor();
        trace(cells);
        EXPECT_EQ(FieldData::getPiece(cells.back()[0], cells.back()[1])->mode, mode);
    }
}
