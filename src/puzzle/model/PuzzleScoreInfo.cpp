#include "puzzle/model/PuzzleScoreInfo.h"

#include "platform/data/Numbers.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"

void PuzzleScoreInfo::readyGame() {
    // The two items neither add up nor does the larger win.
    scoreRatio = PuzzleItemInfo::enableMoneyUp ? PuzzleItemInfo::scoreRatio() : PuzzleOnetimeItemInfo::scoreRatio();
    setTotalScore(PuzzleRetryInfo::enabled() ? PuzzleRetryInfo::gameStateData->totalScore : 0);
}

void PuzzleScoreInfo::setTotalScore(double score) {
    _totalScore = toInt(score);
}
