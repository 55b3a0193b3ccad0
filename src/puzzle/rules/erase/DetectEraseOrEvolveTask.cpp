/*
 * Walks the chain in its order and replaces the code of each cell with what decide returns. The
 * old codes of money are gathered on the way, and the evolve voice and the score follow once,
 * after the last cell.
 */
#include "puzzle/rules/erase/DetectEraseOrEvolveTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/rules/erase/ScoreLogic.h"
#include "puzzle/rules/trace/TrailUtil.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/pieces/BasicPiece.h"

void DetectEraseOrEvolveTask::act() {
    unsigned coinNum = 0;
    for (const PuzzleOperationInfo::Cell& cell : _cells) {
        unsigned& code = FieldData::columnSet2[cell.xId][cell.yId];
        // Counted before decide, so the third normal coin of a chain is judged with 3. The order
        // of the cells therefore matters.
        coinNum += PieceModeUtil::isNormalMode(code);
        code = decide(cell, code, coinNum);
    }
    if (_hasEvolved) IGameSound::instance().evolveVoice();
    ScoreLogic::updateScore(_scoreCodes, true);
}

unsigned DetectEraseOrEvolveTask::decide(PuzzleOperationInfo::Cell cell, unsigned code, unsigned coinNum) {
    if (PieceModeUtil::isDynamiteMode(code)) return PieceMode::DYNAMITE_MODE;
    Piece* const piece = FieldData::getPiece(cell.xId, cell.yId);
    if (auto* money = dynamic_cast<BasicPiece*>(piece)) {
        money->isCalculated = true;
        // Takes the code from before the change, as the score is for what was traced.
        _scoreCodes.push_back(code);
    }
    if (!piece) return 0;
    // With evolving switched off a count of 0 is passed, whatever the length of the chain.
    const unsigned next = TrailUtil::getNextEraseMode(code, _enableEvolve ? coinNum : 0);
    if (PieceModeUtil::isRestingMoney(next)) {
        _hasEvolved = true;
        IGameSound::instance().setEvolveVoice(next, piece->colorId);
        PuzzleClearConditionInfo::update(piece->mode, piece->colorId);
    }
    return next;
}
