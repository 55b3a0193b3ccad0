/*
 * Supplies the fixed wording for linking the player's account with a social network, for failed
 * logins and for conflicts. The functions take no arguments and keep no state, so the caller has
 * to recognise the situation and pick the matching title and message. Most wordings for Facebook
 * have a mirror image for Twitter, so a change to one usually concerns the other. The line breaks
 * are part of the strings and set the layout.
 */
#pragma once

#include <string>

// Linking the player's account with Facebook or Twitter, and the conflicts that another device can cause.
namespace StringBuilder {

inline std::string errorFacebookLoginFailedTitle() { return "Facebookログインエラー"; }
inline std::string errorFacebookLoginFailed() {
    return "Facebookにログイン\nできませんでした。\n\nしばらくしてから通信状態の\nよい場所で試してください。\n\n"
           "最新のFacebookアプリを\nインストールしていない場合は、\nインストールしてください。";
}
// One question serves both an expired link and one that was removed.
inline std::string errorFacebookDisconnect() {
    return "Facebook連携の有効期限が過ぎたか、このアカウントとの連携が解除されました。再度連携しますか？";
}
inline std::string errorFacebookAlreadyTitle() { return "Facebook連携"; }
// Here the Facebook account belongs to another game account, so the question is about changing the
// game account, not the network.
inline std::string errorFacebookAlreadyMessage() {
    return "このFacebookアカウントは\n別のqarvelアカウントに\n紐づけられています。\n\nアカウントを\n切り替えますか？";
}
// Here the game account itself is already linked with Twitter, so the question is about changing
// the network.
inline std::string errorFacebookAlreadyTwitterMessage() {
    return "このqarvelアカウントは\n既にTwitterと連携しています。\n\nFacebook連携に切り替えますか？";
}
// Spells out that accepting ends the Twitter link, which the shorter question above leaves unsaid.
inline std::string errorTryFacebookCancelTwitterMessage() {
    return "Facebookと連携すると\nTwitterとの連携は\n解除されます。\n\n"
           "Twitterとの連携を解除して\nFacebookと連携しますか？";
}
inline std::string errorTryInvideWithTwitter() {
    return "この機能は\nFacebook連携が必要です。\n\nTwitterとの連携を解除して\nFacebookと連携しますか？";
}

inline std::string errorTwitterLoginFailedTitle() { return "Twitterログインエラー"; }
// Unlike its Facebook counterpart, this text also asks the player to check the clock of the
// device.
inline std::string errorTwitterLoginFailed() {
    return "Twitterにログイン\nできませんでした。\n\nしばらくしてから通信状態の\nよい場所で試してください。\n\n"
           "端末の時計の時間がずれて\nいる場合は、正常な時間を\n設定してください。\n\n"
           "最新のTwitterアプリを\nインストールしていない場合は、\nインストールしてください。";
}
inline std::string errorTwitterRateLimit() {
    return "Twitter連携に\n失敗しました。\n\nしばらくしてから通信状態の\nよい場所で試してください。";
}
inline std::string errorTwitterAlreadyTitle() { return "Twitter連携"; }
inline std::string errorTwitterAlreadyMessage() {
    return "このTwitterアカウントは\n別のqarvelアカウントに\n紐づけられています。\n\nアカウントを\n切り替えますか？";
}
inline std::string errorTwitterAlreadyFacebookMessage() {
    return "このqarvelアカウントは\n既にFacebookと連携しています。\n\nTwitter連携に切り替えますか？";
}
inline std::string errorTryTwitterCancelFacebookMessage() {
    return "Twitterと連携すると\nFacebookとの連携は\n解除されます。\n\n"
           "Facebookとの連携を解除して\nTwitterと連携しますか？";
}

inline std::string snsConnectionWindowCaution() {
    return "※ 自動的にSNSに表示や投稿は一切されません。\n"
           "※ FacebookとTwitterのアプリは最新バージョンをご使用ください。";
}
inline std::string needRestartTitle() { return "メッセージ"; }
inline std::string needRestartMessage() {
    return "Twitterと連携するには\nアプリの再起動が\n必要になります。\n\n"
           "アプリを再起動した後、\n再度Twitter連携を\nしてください。";
}
// Asks before the restart and warns that a Facebook link will be lost. needRestartMessage() asks
// nothing and tells the player to link again after the restart.
inline std::string needRestartMessageConfirm() {
    return "Twitterと連携するには\nアプリの再起動が\n必要になります。\n\n"
           "またFacebookと連携\nしている場合は連携が\n解除されます。\n\nよろしいですか？";
}

// The conflict texts separate four cases: another ID is linked, the link was removed on another
// device, it was made there, or the other network was linked there. The last case asks which
// network to use, the others ask for a yes or no.
inline std::string twitterConflictAnother() { return "既に別のTwitter IDと\n連携しています。\n\n再連携しますか？"; }
inline std::string twitterConflictCancel() {
    return "別の端末でTwitterとの\n連携が解除されました。\n\n再連携しますか？";
}
inline std::string twitterConflictConnect() { return "別の端末でTwitterに\n連携しています。\n\n連携しますか？"; }
inline std::string twitterConflictFacebook() {
    return "別の端末でFacebookに\n連携しています。\n\nどのSNSと連携しますか？";
}
inline std::string facebookConflictAnother() { return "既に別のFacebook IDと\n連携しています。\n\n再連携しますか？"; }
inline std::string facebookConflictCancel() {
    return "別の端末でFacebookとの\n連携が解除されました。\n\n再連携しますか？";
}
inline std::string facebookConflictConnect() { return "別の端末でFacebookに\n連携しています。\n\n連携しますか？"; }
inline std::string facebookConflictTwitter() {
    return "別の端末でTwitterに\n連携しています。\n\nどのSNSと連携しますか？";
}

}  // namespace StringBuilder
