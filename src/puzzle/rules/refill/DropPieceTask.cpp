/*
 * Settles the field data first and animates afterwards. Each piece is carried cell by cell as far
 * as it can go, and those that moved are collected; then their falls start together and the
 * longest one sets the wait. AddPieceTask uses setNextPos() for new pieces too, so both kinds fall
 * by the same rules.
 */
#include "puzzle/rules/refill/DropPieceTask.h"

#include <algorithm>

#include "devkit/brambletoft/VectorUtil.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/cycle/CellRules.h"

namespace {

void moveTo(DropPiece& piece, int xId, int from, int to) {
    FieldData::columnSet[xId][to] = &piece;
    FieldData::columnSet2[xId][to] = FieldData::columnSet2[xId][from];
    FieldData::pushSpace(xId, from);
    piece.yId = to;
}

}  // namespace

void DropPieceTask::act() {
    Moved moved;
    for (int xId = 0; xId < static_cast<int>(FieldData::columnSet.size()); ++xId) {
        const bool normalG = FieldData::isNormalGravityAt(xId);
        const int rows = static_cast<int>(FieldData::columnSet[xId].size());
        // From the edge to which they fall, so that each lands on what has already come to rest.
        for (int i = 0; i < rows; ++i) {
            const int yId = normalG ? rows - 1 - i : i;
            if (auto* const piece = dynamic_cast<DropPiece*>(FieldData::columnSet[xId][yId])) {
                // The row before the fall, kept because setNextPos() overwrites yId.
                piece->lastYId = piece->yId;
                setNextPos(*piece, xId, yId, moved, normalG);
            }
        }
    }

    constexpr double SETTLING = 0.3;
    double wait = 0;
    for (DropPiece* piece : moved) {
        const double seconds = piece->dropById2(0, false, 0, FieldData::isNormalGravityAt(piece->xId));
        wait = std::max(wait, SETTLING + seconds);
    }
    // Set and not raised, so it replaces the wait of an earlier turn; AddPieceTask builds on it
    // and has to come later.
    PuzzleOperationInfo::dropWaitTime = wait;
}

void DropPieceTask::setNextPos(DropPiece& piece, int xId, int yId, Moved& moved, bool normalG) {
    const int step = normalG ? 1 : -1;
    const auto& codes = FieldData::columnSet2[xId];
    const auto& covers = FieldData::enemySet2[xId];
    const int rows = static_cast<int>(codes.size());
    int next = yId + step;
    for (; next >= 0 && next < rows; next += step) {
        // A blocking cover stops the piece from leaving its cell as well as from entering the
        // next.
        if (cellRules::isBlocking(covers[yId]) || cellRules::isBlocking(covers[next])) return;
        if (codes[next] == 0) {
            brambletoft::VectorUtil::addOnce(moved, &piece);
            moveTo(piece, xId, yId, next);
            // Moves along only with the piece, so vacant cells are jumped: from row 2, with row 3
            // vacant and row 4 empty, it goes straight to 4.
            yId = next;
        } else if (codes[next] != PieceMode::VACANT_MODE) {
            return;
        }
    }
    leaveField(piece, xId, yId, moved, normalG);
}

void DropPieceTask::leaveField(DropPiece& piece, int xId, int yId, Moved& moved, bool normalG) {
    const unsigned cover = FieldData::enemySet2[xId][yId];
    // A blocking cover on the last cell holds the piece in, except for a mirror.
    if (!piece.isEraseAtBottom || (cellRules::isBlocking(cover) && !PieceModeUtil::isMirrorMode(cover))) return;
    piece.isExecuteErase = true;
    brambletoft::VectorUtil::addOnce(moved, &piece);
    // Done while the piece still has its cell, since yId points outside the field from here on.
    FieldData::pop(piece);
    // With a verticalNum of 7 this is (7 − 3) / 2 = 2, so the piece ends at row 10, or at −2 when
    // it falls upward. The cast keeps the subtraction signed.
    const int beyond = (static_cast<int>(PuzzlePlayInfo::stageData->verticalNum) - 3) / 2;
    piece.yId = normalG ? 8 + beyond : -beyond;
    piece.stopTransform();
}
