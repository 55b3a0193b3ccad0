/*
 * Turns the codes of fired dynamite and of the cells around it into what becomes of them, and
 * lists those cells in xySet. The dynamites are entered first, then the neighbours that blast
 * reports as hit. If isFireDynamite is set, the dynamites are taken off the board at once and the
 * neighbours stay untouched.
 */
#include "puzzle/rules/erase/DetectDynamitePieceTask.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/cycle/CellRules.h"
#include "puzzle/view/pieces/BasicPiece.h"

namespace {

// Third value of an entry in xySet; it tells a caught neighbour from the dynamite itself, which is
// entered without it.
constexpr unsigned CAUGHT = 1;

// Whether the cell is hit too.
bool blast(DropPiece& piece) {
    unsigned& code = FieldData::columnSet2[piece.xId][piece.yId];
    if (!cellRules::isTraceable(code)) return false;
    piece.stopTransform();
    // Dynamite and evolving persons get a new code instead of being erased, and are not listed.
    if (PieceModeUtil::isDynamiteMode(code)) {
        code = PieceMode::DYNAMITE_MODE;
        return false;
    }
    if (PieceModeUtil::isEvolvingPersonMode(code)) {
        code = PieceMode::EVOLVING_PERSON_MODE;
        return false;
    }
    if (auto* coin = dynamic_cast<BasicPiece*>(&piece); coin && PieceModeUtil::isNormalMode(code)) {
        coin->isEraseByDynamite = true;
    }
    // Drops the last two digits, so a resting code that ends in 01 becomes the fired one that ends
    // in 00.
    code = PieceModeUtil::isAnyEvolvingMode(code) ? code / 100 * 100 : PieceMode::VANISHING_MODE;
    return true;
}

}  // namespace

void DetectDynamitePieceTask::act() {
    FieldData::Pieces dynamites, around;
    std::ranges::copy_if(FieldData::pieceSet, std::back_inserter(dynamites), [](const Piece* piece) {
        return PieceModeUtil::isDynamiteFire(FieldData::columnSet2[piece->xId][piece->yId]);
    });
    // Makes the order depend on column and row, not on the order in pieceSet.
    std::ranges::stable_sort(dynamites, {}, [](const Piece* piece) { return std::pair(piece->xId, piece->yId); });

    PuzzleOperationInfo::xySet.clear();
    for (Piece* dynamite : dynamites) {
        FieldData::getNeighborPiece2(dynamite->xId, dynamite->yId, around);
        // Done for all dynamites before the first blast, which therefore meets this code on one
        // that lies beside another.
        FieldData::columnSet2[dynamite->xId][dynamite->yId] = PieceMode::VANISHING_MODE;
        PuzzleOperationInfo::xySet.push_back({dynamite->xId, dynamite->yId});
    }
    if (PuzzlePlayInfo::isFireDynamite) {
        for (Piece* dynamite : dynamites) {
            FieldData::pop(*dynamite);
            dynamite->vanish();
        }
        return;
    }
    for (Piece* piece : around) {
        if (blast(dynamic_cast<DropPiece&>(*piece))) {
            PuzzleOperationInfo::xySet.push_back({piece->xId, piece->yId, CAUGHT});
        }
    }
}
