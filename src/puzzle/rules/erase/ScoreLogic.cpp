/*
 * Sums a rate for each code, raises the sum by a chain bonus if asked to, and scales it by
 * scoreRatio. Both public methods end in add(), which keeps the total and the footer in step.
 */
#include "puzzle/rules/erase/ScoreLogic.h"

#include <cmath>

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleScoreInfo.h"

namespace {

int getPieceRate(unsigned code) {
    if (PieceModeUtil::isNormalMode(code) || PieceModeUtil::isEraseMode(code)) return 100;
    if (PieceModeUtil::isEvolvingMode(code)) return 400;
    if (PieceModeUtil::isEvolvingMode2(code)) return 700;
    if (PieceModeUtil::isEvolvingPersonMode(code)) return 1000;
    // Such a code pays nothing, but still counts toward the length of the chain.
    return 0;
}

}  // namespace

void ScoreLogic::updateScore(const std::vector<unsigned>& codes, bool chainBonus) {
    constexpr std::size_t WITHOUT_BONUS = 3;
    double money = 0;
    for (const unsigned code : codes) money += getPieceRate(code);
    if (chainBonus && codes.size() > WITHOUT_BONUS) {
        // Each code past the third adds a tenth: five at 100 give 500 * 1.2 = 600. The result is
        // rounded to a whole number before scoreRatio applies.
        money = std::floor(money * (1 + static_cast<double>(codes.size() - WITHOUT_BONUS) * 0.1) + 0.5);
    }
    add(money * PuzzleScoreInfo::scoreRatio);
}

void ScoreLogic::scaleScore(double ratio) {
    add(PuzzleScoreInfo::totalScore() * ratio, true);
}

void ScoreLogic::add(double money, bool isBonus) {
    PuzzleScoreInfo::setTotalScore(PuzzleScoreInfo::totalScore() + money);
    GameGlobal::footer->updateScore(PuzzleScoreInfo::totalScore(), isBonus);
}
