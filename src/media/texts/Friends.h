/*
 * Supplies the wording for presents, inbox replies, failed requests and bonuses. Fixed texts are
 * returned as they stand, and those with a name or a count are put together by join. Line breaks
 * are part of the texts, so a longer wording may need them moved. The functions are inline so that
 * several source files can include them.
 */
#pragma once

#include <string>
#include <string_view>

#include "media/texts/Join.h"

// Presents between friends, the inbox, and the bonuses for linking and reviewing.
namespace StringBuilder {

inline std::string sendCoin(std::string_view nickname) {
    return join(nickname, " さんに\nライフコインをプレゼントします。\n（1日1回まで）");
}
inline std::string sendCoinSent() { return "ライフコインを\nプレゼントしました。"; }
inline std::string sendCoinError() { return "プレゼントの送信に\n失敗しました。"; }

inline std::string rankingOwnName() { return "あなた"; }
inline std::string noAutomaticPosts() { return "※ SNSに自動的に投稿されることはありません。"; }

inline std::string messageReplySent() { return "ライフコインを\n送りました。"; }
inline std::string messageReplyUnlockSent() { return "フレンドのロック解除に\n協力しました。"; }
inline std::string messageReplyLifeSent() { return "フレンドにライフを\n送信しました。"; }
inline std::string noMessage() { return "未読のメッセージは\nありません。"; }

inline std::string errorGetMessageListFailed() { return "メッセージ一覧の取得に\n失敗しました。"; }
inline std::string errorGetFriendListFailed() { return "フレンド一覧の取得に\n失敗しました。"; }
inline std::string errorGetItemFailed() { return "メッセージの受信に\n失敗しました。"; }
inline std::string errorGiftFailed() { return "お返しの送信に\n失敗しました。"; }

inline std::string facebookPresentTitle() { return "ライフコインゲット！"; }
// A count of 5 makes the second line ライフコイン5枚を.
inline std::string facebookPresent(int count) {
    return join("初回Facebook連携ボーナスで\nライフコイン", count, "枚を\n獲得しました！");
}
inline std::string twitterPresentTitle() { return "ライフコインゲット！"; }
inline std::string twitterPresent(int count) {
    return join("初回Twitter連携ボーナスで\nライフコイン", count, "枚を\n獲得しました！");
}
// Unlike the bonuses for linking, the reward is not fixed here: the caller passes its name, which
// stands directly before the count.
inline std::string reviewPresent(std::string_view name, int count) {
    return join("レビューボーナスで\n", name, count, "枚を\n獲得しました！");
}
inline std::string alreadyReview() { return "評価ありがとうございます。\nあなたはすでにレビュー済みです。"; }

}  // namespace StringBuilder
