#pragma once

#include <string>
#include <string_view>

#include "data/GameStageType.h"
#include "media/texts/Join.h"
#include "media/texts/Names.h"

// What a stage asks for, and what was still missing at its end.
namespace StringBuilder {

inline std::string gameMessageWindowMessage1() { return "[[score]]円かせぐ"; }
inline std::string gameClearTypeTurn(double turnNum) { return join(turnNum, "ターン以内"); }
inline std::string gameClearTypeTime(unsigned totalSecond, std::string_view gameType) {
    if (gameType == GameStageType::WEEKLY_STAGE) return join("制限時間 ", totalSecond, "秒");
    return join(totalSecond, isMoneyWeek(gameType) ? "秒間" : "秒以内");
}

// With `extra` unset the window has too little room for the verb.
inline Lines gameStartConditionScore(double score, int num, bool isTurn, bool extra = true) {
    return {join(num, isTurn ? "ターンで" : "秒で"), join(yen(score), extra ? "かせぐ" : "")};
}
inline Lines weeklyGameStartConditionScore(double score, std::string_view weekStageMode = "") {
    return {join(yen(score), isMoneyWeek(weekStageMode) ? "以上" : ""), "かせぐ"};
}
inline Lines gameStartConditionFlip() { return {"青マスを全部", "ひっくり返す"}; }
inline Lines gameStartConditionPiece() { return {"指定された", "マスを消す"}; }

inline std::string gameRemainScore(double score) { return join("あと ", yen(score)); }
inline std::string gameRemainSquare(double numSquare) { return join("あと ", numSquare, "マス"); }
inline std::string gameRemained() { return "足りませんでした。"; }

}  // namespace StringBuilder
