#include "Player.h"

#include <algorithm>

#include "ChainFinder.h"
#include "Finger.h"
#include "platform/RunLoop.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/TutorialLevelData.h"
#include "puzzle/view/BlackPiece.h"
#include "session/GameManager.h"

namespace {

constexpr Point HARMLESS{320, 20};

bool isDimmed(const PuzzleOperationInfo::Cell& cell) {
    return std::ranges::any_of(FieldData::tutorialBlackPiece, [&cell](const Piece* piece) {
        return piece->xId == cell.xId && piece->yId == cell.yId && dynamic_cast<const BlackPiece&>(*piece).alpha() > 0;
    });
}

// The chain that a lesson asks for: all that it leaves lit.
std::vector<Point> taughtChain() {
    const auto isLit = [](const Piece* piece) { return !isDimmed({piece->xId, piece->yId}); };
    const auto lit = static_cast<std::size_t>(std::ranges::count_if(FieldData::tutorialBlackPiece, isLit));
    const int level = static_cast<int>(PuzzlePlayInfo::stageData->level);
    std::vector<Point> places;
    for (int message = 0; message < 4 && places.empty(); ++message) {
        const auto& path = TutorialLevelData::getTrailXYSet(level, message);
        if (path.size() != lit || std::ranges::any_of(path, isDimmed)) continue;
        for (const auto& cell : path) places.push_back(Finger::placeOfCell(cell.xId, cell.yId));
    }
    return places;
}

}  // namespace

bool Player::playTurn() {
    constexpr int PATIENCE = 60 * 60;  // frames
    constexpr int LANDING = 60;        // a chain that ends on a piece on its way down would be refused
    RunLoop& loop = RunLoop::instance();
    for (int waited = 0; !GameManager::instance().isWaitingForTrail(); ++waited) {
        if (waited == PATIENCE || !GameManager::instance().isRunning()) return false;
        loop.advanceFrame();
        if (waited % LANDING != LANDING - 1) continue;
        if (const auto chain = taughtChain(); !chain.empty()) {
            Finger::drag(chain);
            return true;
        }
        Finger::drag({HARMLESS});  // past what the player is told
    }
    loop.advanceFrames(LANDING);
    if (!GameManager::instance().isWaitingForTrail()) return true;  // the time was up

    std::vector<Point> places;
    for (const Piece* piece : ChainFinder::best()) places.push_back(Finger::placeOfCell(piece->xId, piece->yId));
    if (places.size() < 3) return false;
    Finger::drag(places);
    return true;
}
