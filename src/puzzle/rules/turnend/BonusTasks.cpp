/*
 * Runs the steps of bonus time and the bonus for an emptied field. The first BonusMoneyTask sets
 * the flags in PuzzleBonusInfo and plays the cut-ins; while isBonusTime stays set, later ones go
 * straight to fire(). There, turns or seconds are spent on evolving pieces if the field has none,
 * and EnforceFirePieceTask then marks pieces for firing.
 */
#include "puzzle/rules/turnend/BonusTasks.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameConfig.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/erase/ScoreLogic.h"
#include "puzzle/rules/items/EvolveRandomPieceTask.h"
#include "puzzle/screen/IGameSound.h"

namespace {

// Asking uses the second up, whatever the answer.
bool spendSecond() {
    if (!GameGlobal::timer.enableBonus()) return false;
    GameGlobal::footer->updateSecond(static_cast<int>(GameGlobal::timer.lifeCount()));
    return true;
}

bool spendTurn() {
    if (!GameGlobal::turnLogic.enableGame()) return false;
    GameGlobal::turnLogic.progress();
    GameGlobal::footer->updateInfo();
    return true;
}

constexpr int ENOUGH = 2;

int fire(unsigned kind) {
    int fired = 0;
    for (Piece* piece : FieldData::pieceSet) {
        // Without its last two digits a mode is its kind, so 345 would match 300. A kind that is
        // no multiple of 100 could not match at all.
        if (fired < ENOUGH && piece->mode / 100 * 100 == kind) {
            piece->mode = FieldData::columnSet2[piece->xId][piece->yId] = kind;
            PuzzleOperationInfo::existFirePiece = true;
            ++fired;
        }
    }
    return fired;
}

}  // namespace

void EvolveByResourceTask::act() {
    const bool isTimed = PuzzlePlayInfo::stageData->isTimed();
    for (int i = 0; i < 3; ++i) {
        // Each pass asks anew, so one request granted out of three evolves one piece.
        if (isTimed ? spendSecond() : spendTurn()) run<EvolveRandomPieceTask>();
    }
}

void EnforceFirePieceTask::act() {
    // Cleared first, because fire() sets existFirePiece again when it finds a piece.
    PuzzleOperationInfo::existFirePiece = PuzzleOperationInfo::existFireDynamite = false;
    int fired = 0;
    for (const unsigned kind : {PieceMode::EVOLVING_MODE, PieceMode::EVOLVING_MODE2, PieceMode::EVOLVING_PERSON_MODE}) {
        if (fired < ENOUGH) fired += fire(kind);
    }
}

void BonusMoneyTask::_implExecute() {
    if (PuzzleBonusInfo::isBonusTime) {
        fire();
        return;
    }
    PuzzleBonusInfo::useBonused = PuzzleBonusInfo::isBonusTime = true;
    GameGlobal::footer->onFinishGame();
    wait(1, [this] {
        play(GameGlobal::cutInEffect->showClear(),
             [this] { play(GameGlobal::cutInEffect->showBonusMoney(), [this] { fire(); }); });
    });
}

void BonusMoneyTask::fire() {
    // Evolving has to come first, so that the next task has something to fire.
    if (!FieldData::getExistEvolvePiece()) Task::run<EvolveByResourceTask>();
    Task::run<EnforceFirePieceTask>();
    GameGlobal::cutInEffect->fireParticleEffect(2, 0.2);
    executeComplete();
}

void AllEraseBonusTask::_implExecute() {
    constexpr double DELAY = 1.8;
    _cutin = GameGlobal::cutInEffect->showAllErase();
    _cutin->play();
    wait(DELAY, [this] {
        IGameSound::instance().playOneshot("game_useItem");
        ScoreLogic::scaleScore(GameConfig::allEraseBonus);
        executeComplete();
    });
}

void AllEraseBonusTask::_implInterrupt(bool enforced) {
    // The cut-in plays beside the wait, so it has to be stopped on its own.
    _cutin->stop();
    PausableTask::_implInterrupt(enforced);
}
