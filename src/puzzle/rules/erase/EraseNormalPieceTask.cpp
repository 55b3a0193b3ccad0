/*
 * Walks the field once and erases the piece of each cell whose code in columnSet2 is an erase
 * mode. The score codes, the diamonds and the energy of pieces without a wait gather in members
 * during that walk, and act() settles each of them in one call afterwards. A change piece takes
 * its own path, which brings no score and puts a new piece into its cell.
 */
#include "puzzle/rules/erase/EraseNormalPieceTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleBgInfo.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleWeeklyStageInfo.h"
#include "puzzle/rules/erase/EnergyRecovery.h"
#include "puzzle/rules/erase/ScoreLogic.h"
#include "puzzle/rules/erase/ShutterTasks.h"
#include "puzzle/rules/refill/AddPieceUtil.h"
#include "puzzle/view/pieces/BasicPiece.h"
#include "puzzle/view/pieces/ChangePiece.h"
#include "puzzle/view/pieces/DiamondPiece.h"
#include "puzzle/view/pieces/EnergyPiece.h"

namespace {

// What the clear conditions count an erased piece as.
unsigned conditionCode(const DropPiece& piece) {
    // An energy piece with no turns left counts as ERASED_LOSS; a piece of another kind counts as
    // its own mode.
    if (!dynamic_cast<const EnergyPiece*>(&piece)) return piece.mode;
    return piece.turn > 0 ? PieceMode::ENERGY_MODE : PieceMode::ERASED_LOSS;
}

}  // namespace

void EraseNormalPieceTask::act() {
    for (std::size_t xId = 0; xId < FieldData::columnSet.size(); ++xId) {
        for (std::size_t yId = 0; yId < FieldData::columnSet[xId].size(); ++yId) {
            auto* const piece = dynamic_cast<DropPiece*>(FieldData::columnSet[xId][yId]);
            // The mark is read from the cell's code, not from the piece's mode. The cast gives
            // null for an empty cell too, so that is passed over.
            if (piece && PieceModeUtil::isEraseMode(FieldData::columnSet2[xId][yId])) erase(*piece);
        }
    }
    if (PuzzleClearConditionInfo::enabled()) GameGlobal::footer->updateCondition();
    if (!_scoreCodes.empty()) ScoreLogic::updateScore(_scoreCodes);
    if (!_energySet.empty()) energyRecovery::apply(_energySet);
    if (_diamondNum > 0) run<UpdateGoldenShutterTask>(_diamondNum);
    // Asked after the walk, when the erased pieces have been popped. The flag is only raised here,
    // not cleared.
    if (FieldData::getExistErasablePieceNum() == 0) PuzzleOperationInfo::allErase = true;
}

void EraseNormalPieceTask::erase(DropPiece& piece) {
    if (dynamic_cast<ChangePiece*>(&piece)) {
        replaceChangePiece(piece);
        return;
    }
    FieldData::pop(piece);
    countValue(piece);
    if (!PieceModeUtil::isLockMode(piece.mode)) {  // a falling stone is broken by the hits that follow
        vanish(piece);
    }
}

void EraseNormalPieceTask::replaceChangePiece(DropPiece& piece) {
    constexpr double DELAY = 0.1;
    // Copied first, because after vanish() the piece may be back in its pool and must not be read.
    const int xId = piece.xId, yId = piece.yId;
    const double wait = piece.waitTime;
    FieldData::pop(piece);
    vanish(piece);
    // The new piece trails the old one: a wait of 0.2 hands it 0.3.
    DropPiece& replacement = AddPieceUtil::addRandomPiece(xId, yId, wait + DELAY, _eraseMode);
    replacement.runTransform();
    if (PuzzleBgInfo::enabled && FieldData::getMapTurn(xId, yId) < 1) {
        replacement.dropBySwing(true);
        FieldData::pushVacant(xId, yId, &replacement);
    }
}

// Before it vanishes, since a piece that does so at once is back in its pool.
void EraseNormalPieceTask::countValue(const DropPiece& piece) {
    _diamondNum += dynamic_cast<const DiamondPiece*>(&piece) != nullptr;
    if (const auto* money = dynamic_cast<const BasicPiece*>(&piece); money && !money->isCalculated) {
        _scoreCodes.push_back(piece.mode);
    }
    if (!dynamic_cast<const EnergyPiece*>(&piece) || PuzzleBonusInfo::isBonusTime) return;
    // A piece that waits gets its own recovery, timed to its vanishing: a wait of 0.2 gives 0.3.
    // The others are gathered for one call in act().
    if (piece.waitTime > 0) {
        constexpr double DELAY = 0.1;
        energyRecovery::apply({piece.turn}, DELAY + piece.waitTime);
    } else {
        _energySet.push_back(piece.turn);
    }
}

void EraseNormalPieceTask::vanish(DropPiece& piece) {
    if (PuzzleClearConditionInfo::enabled()) PuzzleClearConditionInfo::update(conditionCode(piece), piece.colorId);
    if (PuzzleStageTypeInfo::isWeeklyMoney()) PuzzleWeeklyStageInfo::play.update(piece.mode);
    // updateMapData() needs the cell after vanish(), when the piece can no longer be asked for it.
    const int xId = piece.xId, yId = piece.yId;
    piece.vanish(piece.waitTime, isAtOnce(_eraseMode));
    if (PuzzleBgInfo::enabled) FieldData::updateMapData(xId, yId, 1);
}
