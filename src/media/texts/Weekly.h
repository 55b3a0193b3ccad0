/*
 * Words the weekly ranking stage from its opening through the results to the nickname settings.
 * Messages made of rows are returned as Lines, dialog texts as one string with line breaks.
 */
#pragma once

#include <string>
#include <string_view>

#include "data/GiftContext.h"
#include "media/texts/Join.h"

// The weekly ranking stage.
namespace StringBuilder {

inline Lines weeklyGameOpen() {
    return {"「億万長者ステージ」が解放されました！", "億万長者が集うステージで", "ランキング上位を目指そう！"};
}
// The stage number 15 is part of the text and has to follow the real condition for opening.
inline std::string weeklyNotOpenYet() {
    return "ステージ15をクリアすると\n「億万長者ステージ」\nが解放されるよ！\n\nお楽しみに！";
}
// The single blank is a spacer row between the introduction and the call to win prizes.
inline Lines weeklyIntroMessage() {
    return {"億万長者ステージは",
            "FacebookやTwitterの友だち",
            "全国のユーザーと遊べる",
            "週替りのステージじゃ！",
            " ",
            "ランキングに入賞して、",
            "豪華アイテムをゲットするんじゃ！"};
}
inline std::string weeklyOffMessage() {
    return "今週の億万長者ステージは\nお休みじゃ。\n\n次回の億万長者ステージ開催まで\n腕をみがいておくんじゃ！";
}
inline std::string weeklyEndThisWeek() { return "今週の億万長者ステージが\n更新されました。"; }

// The flag only adds the words for the national ranking; without it the sentence speaks of last
// week's ranking in general.
inline Lines weeklyLastWeekRankingWin(int rank, bool isNationalRankingResult) {
    return {"おめでとう！", join("先週の", isNationalRankingResult ? "億ステ全国" : "", "ランキングで"),
            join(rank, "位になったぞ！")};
}
Lines weeklyLastWeekRankingGift(const GiftContext& gift);
Lines weeklyLastNationalWeekRankingGift(const Lines& giftMessage, int giftCount);
inline std::string weeklyFriendOvertake(std::string_view friendName) {
    return join(friendName, "さんを追い抜きました！");
}
// Warns that the score will be neither saved nor ranked, so it belongs before the step that gives
// it up.
inline std::string weeklyFinalAnswer() {
    return "スコアがサーバーに保存されずランキングにも反映されません。\n本当によろしいですか？";
}

inline std::string weeklySettingName() { return "億ステ設定画面"; }
inline std::string weeklyNicknameSettingComplete() { return "全国ランキングの名前とアイコンを設定しました。"; }
inline std::string weeklyNicknameSettingFailed() {
    return "名前に不適切な言葉が含まれています。\n名前を変更してもう一度お試しください。";
}
std::string weeklyRandomNickName();

}  // namespace StringBuilder
