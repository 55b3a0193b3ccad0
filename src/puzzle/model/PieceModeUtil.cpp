/*
 * Turns pieces into mode codes and draws such codes by chance. Each builder adds a number taken
 * from the piece, its color or its remaining turns, to the base of its kind, and the tests in the
 * header find the kind again from the range the code lies in. The random draws advance the shared
 * generator of PuzzlePlayInfo, so their order is part of what a seed reproduces.
 */
#include "puzzle/model/PieceModeUtil.h"

#include <array>
#include <string>

#include "puzzle/model/Piece.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzleMathUtil.h"
#include "puzzle/model/PuzzlePlayInfo.h"

namespace {

unsigned code(unsigned base, int number) {
    return base + static_cast<unsigned>(number);
}

}  // namespace

// Counts places from the left, starting at 0: in 20431 place 2 is 4. A place beyond the last digit
// gives 0.
int PieceModeUtil::digit(unsigned code, std::size_t place) {
    const std::string digits = std::to_string(code);
    return place < digits.size() ? digits[place] - '0' : 0;
}

unsigned PieceModeUtil::getMoneyMode(const Piece& piece) {
    // The rank is the index, so the order of the builders matters; at() throws for a rank outside
    // 0 to 3.
    constexpr std::array BUILDERS{getNormalPieceMode, getEvolvePieceMode, getEvolvePieceMode2, getPersonPieceMode};
    return BUILDERS.at(piece.rankId)(piece);
}

unsigned PieceModeUtil::getNormalPieceMode(const Piece& piece) {
    return code(PieceMode::NORMAL_MODE, piece.colorId);
}

unsigned PieceModeUtil::getEvolvePieceMode(const Piece& piece) {
    // Tens carry the update type and ones the color: type 2 with color 3 adds 23. A color above 9
    // would spill into the type.
    return code(PieceMode::EVOLVING_MODE, 10 * piece.updateType + piece.colorId);
}

unsigned PieceModeUtil::getEvolvePieceMode2(const Piece& piece) {
    return code(PieceMode::EVOLVING_MODE2, 10 * piece.updateType + piece.colorId);
}

unsigned PieceModeUtil::getPersonPieceMode(const Piece& piece) {
    return code(PieceMode::EVOLVING_PERSON_MODE, piece.colorId);
}

unsigned PieceModeUtil::getChangePieceMode(const Piece& piece) {
    return code(PieceMode::CHANGE_MODE, piece.colorId);
}

unsigned PieceModeUtil::getEnergyPieceMode(const Piece& piece) {
    // Turns that are used up go above 10 instead of below the base: 3 adds 3, 0 adds 10, -2 adds
    // 12.
    return code(PieceMode::ENERGY_MODE, piece.turn > 0 ? piece.turn : 10 - piece.turn);
}

unsigned PieceModeUtil::getDynamitePieceMode(const Piece& piece) {
    return code(PieceMode::DYNAMITE_MODE, piece.turn);
}

unsigned PieceModeUtil::getDiamondPieceMode(const Piece& piece) {
    return code(PieceMode::DIAMOND_MODE, piece.colorId);
}

unsigned PieceModeUtil::getGoldenShutterPieceMode(const Piece& piece) {
    return code(PieceMode::GOLDEN_SHUTTER_MODE, piece.turn);
}

int PieceModeUtil::getRandomColorId() {
    const auto& bounds = PuzzlePlayInfo::colorProb;
    std::size_t slot = 0;
    if (PuzzlePlayInfo::isUseProb && !bounds.empty()) {
        const unsigned draw = PuzzlePlayInfo::mt.nextUint(100);
        // A draw that equals a bound belongs to it; what is above the third is the fourth.
        while (slot < 3 && draw > bounds[slot]) ++slot;
    } else {
        // An even draw among the first colorNum entries of colorSet, which has room for four.
        slot = PuzzlePlayInfo::mt.nextUint(PuzzlePlayInfo::stageData->colorNum);
    }
    return PuzzlePlayInfo::colorSet[slot];
}

unsigned PieceModeUtil::getRandomPieceMode(const std::vector<unsigned>& probs) {
    // The drawn place is an index into CHANGE_KINDS, so probs may have at most nine entries or
    // at() can throw.
    return CHANGE_KINDS.at(PuzzleMathUtil::getRandomFromProbability(probs));
}
