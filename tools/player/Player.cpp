#include "Player.h"

#include "ChainFinder.h"
#include "Finger.h"
#include "platform/RunLoop.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "session/GameManager.h"

bool Player::playTurn() {
    constexpr int PATIENCE = 60 * 60;  // frames
    constexpr int LANDING = 60;        // a chain that ends on a piece on its way down would be refused
    RunLoop& loop = RunLoop::instance();
    for (int waited = 0; !GameManager::instance().isWaitingForTrail(); ++waited) {
        if (waited == PATIENCE || !GameManager::instance().isRunning()) return false;
        loop.advanceFrame();
    }
    loop.advanceFrames(LANDING);
    if (!GameManager::instance().isWaitingForTrail()) return true;  // the time was up

    std::vector<Point> places;
    for (const Piece* piece : ChainFinder::longest()) places.push_back(Finger::placeOfCell(piece->xId, piece->yId));
    if (places.size() < 3) return false;
    Finger::drag(places);
    return true;
}
