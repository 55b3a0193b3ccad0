/*
 * Draws a random stage and the text of a board that suits it, and offers small helpers to play on
 * it and compare saves. One generator serves all draws, so their order decides what a seed stands
 * for: one more draw anywhere changes the boards that follow from it. drawBoard seeds it and fills
 * the stage first, because drawCell reads the number of colors from there.
 */
#include "puzzle/rules/RandomPlay.h"

#include <algorithm>
#include <cstdlib>

#include "player/ChainFinder.h"

// Puts a cell together as color, piece, cover and floor, in this order, for example "1b0#*". One
// cell in twelve gets a single sign without a color instead.
std::string RandomPlay::drawCell(bool isInner) {
    static constexpr const char* PIECES[]{"b0", "b1", "b5", "d0", "d2", "p", "?", "+3", "-2", "!4", "v"};
    static constexpr const char* COVERS[]{"#", "##", "B", "H", "W", "F12", "R41", "g1", "g3", "G2", "M"};
    if (below(12) == 0) return oneOf({".", "s", "S", "k"});
    std::string cell = std::to_string(below(stage.colorNum));
    if (below(3) == 0) cell += oneOf(PIECES);
    std::string cover;
    // An inner cell gets one of these in 10% of cases and a cover from the list in 20% of the
    // other 90%, so 18%.
    if (isInner && below(10) == 0) {
        cover = oneOf({"C", "c"});
    } else if (below(5) == 0) {
        cover = oneOf(COVERS);
    }
    cell += cover;
    if (below(5) != 0) return cell;
    // What closes a cell would be left behind where that falls away, so no stage has both.
    const bool isClosed = cover.find_first_of("#BHWgGM") != cover.npos;
    return cell + (isClosed || below(2) == 0 ? oneOf({"*", "**", "~", "="}) : oneOf({"%2", "%3", "%100"}));
}

std::string RandomPlay::drawBoard(unsigned seed) {
    _chance.seed(seed);
    stage = LevelVo();
    // 2 to 4 colors; below(n) gives 0 to n - 1.
    stage.colorNum = 2 + below(3);
    stage.targetScore = below(3) == 0 ? 3000 : 1'000'000;
    if (below(2) == 0) stage.condition = "[[100,10,20],[90,10,2]]";
    stage.shutterScore = 3000;
    stage.dynamiteProbability2 = stage.lock1Probability = stage.energy2Probability = below(3);
    stage.hatenaPieceRatio = stage.diamondPieceRatio = below(80);
    if (below(3) == 0) stage.gravityData = {1, -1, 1, 1, -1, -1, 1};
    saved.stageType = below(4) == 0 ? "weeklyStageMoney" : "normalStage";
    const unsigned columns = 3 + below(5), rows = 3 + below(5);
    std::string board;
    for (unsigned y = 0; y < rows; ++y, board += '\n') {
        for (unsigned x = 0; x < columns; ++x) {
            // Inner cells have a neighbour on all four sides. A board of 3 by 3 has just one, at
            // (1, 1).
            board += ' ' + drawCell(x > 0 && y > 0 && x + 1 < columns && y + 1 < rows);
        }
    }
    // Nor has any stage several keys.
    std::replace(board.begin() + static_cast<std::ptrdiff_t>(board.find('k') + 1), board.end(), 'k', 's');
    // On a board without a key, find returns npos, which wraps to 0 when 1 is added. The
    // replacement then runs over the whole text and finds nothing.
    return board;
}

// Returns cells and not pieces, so that the same chain can be traced again after the board was
// built anew.
std::vector<DrawnPlay::Cell> RandomPlay::bestChain() {
    std::vector<Cell> chain;
    for (const Piece* piece : ChainFinder::best()) chain.push_back({piece->xId, piece->yId});
    return chain;
}

// Goes through the members of wanted only; a key that just state has is not noticed.
void RandomPlay::expectSame(const Json& state, const Json& wanted) {
    for (const auto& [key, value] : wanted.members()) EXPECT_EQ(state[key].write(), value.write()) << key;
}

unsigned RandomPlay::countOfBoards(unsigned usual) {
    const char* const wanted = std::getenv("RANDOM_BOARDS");
    // Text that is not a number becomes 0, and then no board is played.
    return wanted ? static_cast<unsigned>(std::atoi(wanted)) : usual;
}
