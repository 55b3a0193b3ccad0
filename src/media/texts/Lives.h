/*
 * Words the dialogs about refilling lives, waiting for them, asking friends, inviting and sharing.
 * Amounts come from the arguments or the ItemContext and are formatted as they are, without
 * checks. Limits such as one share a day or three coins a day are plain words here, so a change of
 * those rules needs a change of these texts.
 */
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/ItemContext.h"
#include "media/texts/Formats.h"
#include "media/texts/Join.h"

// Lives, life coins, and how friends and shares bring more of them.
namespace StringBuilder {

inline std::string lifeFillupButton(const ItemContext& itemContext) {
    return join("満タンにする ", itemContext.price, currency());
}
inline std::string lifeFillupButtonFreeuse() { return "満タンにする(無料)"; }
// totalCount is shown as the number of coins the player holds, not as the cost.
inline std::string lifeCoinDescription(const ItemContext& itemContext) {
    return join("ライフコインを消費して\nライフを回復します。\n（", itemContext.totalCount, "枚持っています）");
}
inline std::string lifeCoinFillupComment(int useCount) { return join("※", useCount, "枚消費します。"); }
inline std::string errorUseLifeCoinFailed() {
    return "ライフコインの使用に\n失敗しました。\n通信状態のよい場所でもう一度行ってください。";
}

// The clock stands between these two.
inline std::string remainingTimeForRecoverPrefix() { return "あと "; }
// The blank in front, like the one that ends the prefix, keeps the clock apart from the words.
inline std::string remainingTimeForRecoverSuffix() { return " でライフが1つ回復します"; }
inline std::string remainingTimeFull() { return "ライフは満タンです"; }

inline std::string gotLifeByFreeUse() { return "ライフが回復しました。"; }
inline std::string gotLifeByShare(int count) { return join("シェアボーナスで\nライフが", count, "つ回復しました。"); }
inline std::string shareIsNoAvailableToday() {
    return "今日はすでに\nシェアされています。\nシェアしてライフ回復は\n1日1回です。";
}

inline std::string lifeRequestSent() { return "おねだりメッセージを\n送りました。"; }
inline std::string noLifeRequest() { return "おねだりできる\n友だちはいません。"; }
inline std::string applicationName() { return "ロメカ"; }
inline std::string inviteMessage() { return "友だちをロメカに招待しよう！"; }
// The element with a single blank makes a spacer row between the appeal and the reward.
inline std::vector<std::string> lifeInvite() {
    return {"Facebookの友だちを", "ロメカに招待しましょう！", " ", "1人招待すると", "ライフコインが1枚もらえます！"};
}
inline std::vector<std::string> lifeInviteNotes() {
    return {"※ライフコインは1日3枚までもらえます。", "※Facebookの友だちに招待通知が届きます。"};
}
inline std::string noLifeInvite() { return "招待できる\n友だちはいません。"; }
// With count 0 the bonus part is left out. With numSent 3 and count 2 the text names 3 invited
// friends, then, after an empty row, 2 pieces of itemName.
inline std::string lifeInviteSent(int numSent, std::string_view itemName, int count) {
    const std::string sent = join("友だち", numSent, "人を招待しました。");
    return count == 0 ? sent : join(sent, "\n\n招待ボーナスで", itemName, "を\n", count, "枚もらいました。");
}

}  // namespace StringBuilder
