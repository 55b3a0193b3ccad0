/*
 * Words the dialogs for special stages: nothing on offer, lists that failed to load, the end of an
 * event, and rewards. Names of events, skins and gifts are passed in by the caller and inserted
 * unchanged.
 */
#pragma once

#include <string>
#include <string_view>

#include "media/texts/Join.h"

// The special stages, which are there for a limited time.
namespace StringBuilder {

inline std::string noSpecialStageList() {
    return "開催中のスペシャルステージは\nありません。\n\n次のスペシャルステージの\n開催を待つんじゃ！";
}
inline std::string errorGetSpecialStageListFailed() { return "スペシャルステージ一覧の取得に\n失敗しました。"; }
inline std::string errorGetSpecialStageCourseListFailed() {
    return "スペシャルステージの\nコース一覧の取得に\n失敗しました。";
}
inline std::string errorGetSpecialStageLevelListFailed() {
    return "スペシャルステージの\nステージ一覧の取得に\n失敗しました。";
}
// An empty title is replaced by a general phrase for the event, so the sentence keeps its subject.
inline std::string specialStageEventEnd(std::string_view eventTitle) {
    return join(eventTitle.empty() ? "こちらのイベント" : eventTitle, "は\n終了しました。\n他のステージで遊ぶのじゃ!");
}

inline std::string specialStageClearMessage() { return "クリアおめでとう!"; }
// Unlike areaOpenSkinMessage(), this adds no "セット" to the name in the brackets.
inline Lines specialStageOpenSkinMessage(std::string_view skinName) {
    return {"着せ替えセット", join("「", skinName, "」"), "を手に入れた！"};
}
inline Lines specialStageOpenGuerrillaIncentiveMessage(std::string_view incentiveName) {
    return {join("「", incentiveName, "」"), "を手に入れた！"};
}
inline Lines specialStageCompleteMessage() { return {"全ステージ★3つ", "クリアおめでとう！"}; }
// Asks for confirmation because the result of the play will not be saved.
inline std::string specialStageFinalAnswer() {
    return "プレイ結果が保存されず\n反映されません。\n\n本当によろしいですか？";
}

}  // namespace StringBuilder
