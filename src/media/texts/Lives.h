#pragma once

#include <string>
#include <string_view>

#include "data/ItemContext.h"
#include "media/texts/Formats.h"
#include "media/texts/Join.h"

// Lives, life coins, and how friends and shares bring more of them.
namespace StringBuilder {

inline std::string lifeFillupButton(const ItemContext& itemContext) {
    return join("満タンにする ", itemContext.price, currency());
}
inline std::string lifeFillupButtonFreeuse() { return "満タンにする(無料)"; }
inline std::string lifeCoinDescription(const ItemContext& itemContext) {
    return join("ライフコインを消費して\nライフを回復します。\n（", itemContext.totalCount, "枚持っています）");
}
inline std::string lifeCoinFillupComment(int useCount) { return join("※", useCount, "枚消費します。"); }
inline std::string errorUseLifeCoinFailed() {
    return "ライフコインの使用に\n失敗しました。\n通信状態のよい場所でもう一度行ってください。";
}

// The clock stands between these two.
inline std::string remainingTimeForRecoverPrefix() { return "あと "; }
inline std::string remainingTimeForRecoverSuffix() { return " でライフが1つ回復します"; }
inline std::string remainingTimeFull() { return "ライフは満タンです"; }

inline std::string gotLifeByFreeUse() { return "ライフが回復しました。"; }
inline std::string gotLifeByShare(int count) { return join("シェアボーナスで\nライフが", count, "つ回復しました。"); }
inline std::string shareIsNoAvailableToday() {
    return "今日はすでに\nシェアされています。\nシェアしてライフ回復は\n1日1回です。";
}

inline std::string lifeRequestSent() { return "おねだりメッセージを\n送りました。"; }
inline std::string noLifeRequest() { return "おねだりできる\n友だちはいません。"; }
inline std::string noLifeInvite() { return "招待できる\n友だちはいません。"; }
inline std::string lifeInviteSent(int numSent, std::string_view itemName, int count) {
    const std::string sent = join("友だち", numSent, "人を招待しました。");
    return count == 0 ? sent : join(sent, "\n\n招待ボーナスで", itemName, "を\n", count, "枚もらいました。");
}

}  // namespace StringBuilder
