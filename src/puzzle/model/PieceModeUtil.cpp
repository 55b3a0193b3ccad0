#include "puzzle/model/PieceModeUtil.h"

#include <algorithm>
#include <array>
#include <string>

#include "puzzle/model/Piece.h"
#include "puzzle/model/PuzzleMathUtil.h"
#include "puzzle/model/PuzzlePlayInfo.h"

namespace {

// In the order of the weights.
constexpr std::array<unsigned, 9> CHANGE_KINDS{100, 200, 300, 400, 800, 700, 710, 1105, 1115};

unsigned code(unsigned base, int number) {
    return base + static_cast<unsigned>(number);
}

}  // namespace

int PieceModeUtil::digit(unsigned code, std::size_t place) {
    const std::string digits = std::to_string(code);
    return place < digits.size() ? digits[place] - '0' : 0;
}

unsigned PieceModeUtil::getNormalPieceMode(const Piece& piece) {
    return code(100, piece.colorId);
}

unsigned PieceModeUtil::getEvolvePieceMode(const Piece& piece) {
    return code(200, 10 * piece.updateType + piece.colorId);
}

unsigned PieceModeUtil::getEvolvePieceMode2(const Piece& piece) {
    return code(300, 10 * piece.updateType + piece.colorId);
}

unsigned PieceModeUtil::getPersonPieceMode(const Piece& piece) {
    return code(400, piece.colorId);
}

unsigned PieceModeUtil::getChangePieceMode(const Piece& piece) {
    return code(600, piece.colorId);
}

unsigned PieceModeUtil::getEnergyPieceMode(const Piece& piece) {
    return code(700, piece.turn > 0 ? piece.turn : 10 - piece.turn);
}

unsigned PieceModeUtil::getDynamitePieceMode(const Piece& piece) {
    return code(800, piece.turn);
}

unsigned PieceModeUtil::getDiamondPieceMode(const Piece& piece) {
    return code(5000, piece.colorId);
}

unsigned PieceModeUtil::getGoldenShutterPieceMode(const Piece& piece) {
    return code(6000, piece.turn);
}

int PieceModeUtil::getRandomColorId() {
    const auto& bounds = PuzzlePlayInfo::colorProb;
    std::size_t slot = 0;
    if (PuzzlePlayInfo::isUseProb && !bounds.empty()) {
        const unsigned draw = PuzzlePlayInfo::mt.nextUint(100);
        // A draw that equals a bound belongs to it; what is above the third is the fourth.
        while (slot < 3 && draw > bounds[slot]) ++slot;
    } else {
        slot = PuzzlePlayInfo::mt.nextUint(PuzzlePlayInfo::stageData->colorNum);
    }
    return PuzzlePlayInfo::colorSet[slot];
}

unsigned PieceModeUtil::getRandomPieceMode(const std::vector<unsigned>& probs) {
    return CHANGE_KINDS[std::min(PuzzleMathUtil::getRandomFromProbability(probs), CHANGE_KINDS.size() - 1)];
}
