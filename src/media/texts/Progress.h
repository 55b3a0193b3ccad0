/*
 * Words the messages about unlocking stages, clearing areas, finishing the game and rising in star
 * level, and the labels of the status screen. Functions that return Lines give one element per
 * row, while those that return a string carry their own line breaks. Names of areas, skins and
 * star levels come from the functions in Names.h, so their spelling is settled there.
 */
#pragma once

#include <string>
#include <string_view>

#include "media/texts/Join.h"
#include "media/texts/Names.h"

// Checkpoints, cleared areas, hard stages and star levels.
namespace StringBuilder {

// starCount is the number of stars still missing, not the total needed: 5 gives "あと5個".
inline std::string unlockConfirmStar(int starCount) {
    return join("アンロックするには、\nあと", starCount, "個のスターが必要です。");
}
inline std::string unlockRequestMessage(int count) {
    return join("あと", count, "人の友だちが協力してくれると\nステージをアンロックできるぞ！");
}
inline std::string unlockSentRequest() { return "お願いメッセージを\n送りました。"; }
inline std::string noUnlockRequest() { return "お願いできる\n友だちはいません。"; }
inline std::string errorGetUnlockStatus() {
    return "サーバとの通信に\n失敗しました。\n通信状態のよい場所でもう一度行ってください。";
}

// addArea keeps its default here, so the name ends in "エリア".
inline Lines areaClearMessage(int areaID) { return {getAreaNameFromAreaID(areaID), "クリアおめでとう！"}; }
// areaSkinName() already adds "セット" and leaves out "エリア", so the brackets hold the complete name
// of the set.
inline Lines areaOpenSkinMessage(int areaID) {
    return {"着せ替えセット", join("「", areaSkinName(areaID), "」"), "を手に入れた！"};
}
inline std::string howtoSettingSkinMessage() { return "（メニューの「着せ替え」から設定できます）"; }
// The area names arrive as one string, with any separators already in it.
inline std::string getExtraStageExistenceAnnounce(std::string_view areaNameListString) {
    return join(areaNameListString, "が追加されたぞ！\n必要な星を集めて解放するのじゃ！");
}
inline std::string getExtraStageOpenableAnnounce(std::string_view areaNameListString) {
    return join(areaNameListString, "が解放されたぞ！\nさっそくチャレンジじゃ！");
}

inline Lines gameAllClearedMessage() { return {"おめでとう！ここまで来るとは", "なかなかのセンスの持ち主じゃ！"}; }
// Carries on from gameAllClearedMessage(): its congratulation comes first, then this outlook.
inline Lines gameAllClearedMessage2() { return {"新しいステージが追加されるまで", "真の億万長者を目指すのじゃ！"}; }
inline std::string gameAllClearedSubTitle() { return "～ 真の億万長者への道 ～"; }
inline Lines gameAllClearedDescription() {
    return {"①億万長者ステージで1位になろう！", "②全ステージで★を3つ獲得しよう！"};
}

inline Lines clearExtraStageMessage() {
    return {"おめでとう！", "激ムズステージまでクリアして", "しまうとは大したもんじゃ！"};
}
// Follows clearExtraStageMessage() and names the gift; incentiveCount is the number of life coins.
inline Lines clearExtraStageMessage2(int incentiveCount) {
    return {join("クリアを記念して「ライフコイン", incentiveCount, "枚」"), "プレゼントするぞ！"};
}
// Meant for a player who has not taken the life coins yet, as a last question before they are
// given up.
inline std::string clearExtraStageFinalAnswer() {
    return "プレゼントのライフコインを受け取っていません。\n本当によろしいですか？";
}

inline Lines starLevelUpCongratulation() { return {"おめでとう！", "レベルアップ！"}; }
inline Lines starLevelUpMessage(int starLevel) {
    return {join("レベルが", getStarLevelName(starLevel), "に"), "なりました！"};
}
inline Lines lifeRecoveryMessage() { return {"億万長者ステージの", "「★レベルボーナス」がアップしました。"}; }
inline std::string necessityStarsMessage(int necessityStars) { return join("あと", necessityStars, "個"); }

inline std::string statusStars(std::string_view number) { return join(number, "個"); }
inline std::string statusTimes(std::string_view number) { return join(number, "回"); }
// rank only decides whether there is a place to show; the digits come from number. With rank 0 or
// below, number is ignored and "なし" is returned.
inline std::string statusRank(int rank, std::string_view number) { return rank > 0 ? join(number, "位") : "なし"; }

inline std::string errorGetItemListFailed() { return "アイテム一覧の取得に\n失敗しました。"; }
inline std::string errorGetMapWindowListFailed() { return "エリア一覧の取得に\n失敗しました。"; }
inline std::string errorGetStatusFailed() { return "ステータス情報の取得に\n失敗しました。"; }
inline std::string errorGetSkinListFailed() { return "着せ替えの一覧の取得に\n失敗しました。"; }

}  // namespace StringBuilder
