#include "puzzle/model/PuzzleScoreInfo.h"

#include "platform/data/Numbers.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"

void PuzzleScoreInfo::readyGame(double score) {
    // The two items neither add up nor does the larger win.
    scoreRatio = PuzzleItemInfo::enableMoneyUp ? PuzzleItemInfo::scoreRatio() : PuzzleOnetimeItemInfo::scoreRatio();
    setTotalScore(score);
}

void PuzzleScoreInfo::setTotalScore(double score) {
    _totalScore = toInt(score);
}
