/*
 * Supplies the titles and messages for login trouble, server and database errors, updates,
 * closing, data sync and interrupted plays. Nearly all are fixed strings without state; the caller
 * pairs a title with its message and acts on the answer. Several texts differ only in what they
 * ask of the player, such as trying again or restarting, so the choice has to match what the
 * application does next.
 */
#pragma once

#include <string>
#include <string_view>

#include "media/texts/Join.h"

// The dialogs of the application itself: login, errors, updates, closing, data sync and interrupted plays.
namespace StringBuilder {

inline std::string qarvelLoginFailedTitle() { return "ログインエラー"; }
inline std::string qarvelLoginFailedMessage() {
    return "qarvelにログイン\nできませんでした。\n\n通信状態のよい環境で\n試してください。";
}
// At the start the player is told to restart the application, while the message above asks to try
// again.
inline std::string qarvelLoginFailedAtStartMessage() {
    return "qarvelにログイン\nできませんでした。\n\n通信状態のよい環境で\nアプリケーションを再起動\nしてください。";
}
inline std::string qarvelLoginErrorTitle() { return "アカウントエラー"; }
// Shown when the login turns out to belong to a different account; the way on is a restart.
inline std::string qarvelLoginErrorMessage() {
    return "別のqarvelアカウントでログインしました。アプリケーションを再起動してください。";
}
inline std::string errorApplicationFailedTitle() { return "エラーが発生しました"; }
inline std::string errorApplicationFailedMessage() { return "アプリケーションを再起動してください。"; }
inline std::string maintenanceTitle() { return "サーバーメンテナンス"; }
inline std::string maintenanceFinishTitle() { return "サーバーメンテナンス\n終了しました"; }
inline std::string applicationUpdateTitle() { return "ロメカのアップデート"; }
inline std::string applicationUpdateMessage() {
    return "最新バージョンのアプリケーションがあります。アップデートを行ってください。";
}
inline std::string connecting() { return "通信中…"; }
inline std::string serverErrorTitle() { return "通信エラー"; }
inline std::string serverErrorMessage() {
    return "サーバーとの通信に失敗しました。\n通信状態のよい場所でもう一度行ってください。";
}
// Ends in a question, so it needs a dialog that offers a choice, unlike serverErrorMessage().
inline std::string serverErrorRetryMessage() { return "サーバーとの通信に失敗しました。\nもう一度通信を行いますか？"; }
inline std::string databaseErrorTitle() { return "データベースエラー"; }
inline std::string databaseErrorMessage() {
    return "データベースの作成に失敗しました\nアプリケーションを再起動してください";
}
// Points to the free storage space, which the other database messages do not mention.
inline std::string databaseFullMessage() {
    return "データを保存できませんでした。\n空き容量を確認して\nアプリケーションを再起動してください";
}
// type appears in brackets and tells the failed fillings apart: 3 gives "(3)".
inline std::string databaseFillingErrorMessage(int type) {
    return join("データベースの初期化(", type, ")に失敗しました\nアプリケーションを再起動してください");
}
inline std::string close() { return "閉じる"; }
inline std::string applicationCloseDialogTitle() { return "アプリケーションの終了"; }
inline std::string applicationCloseDialogMessage() { return "アプリケーションを終了しますか？"; }

// The note that a life is spent when the player declines is left out for the weekly stage.
inline std::string restartMessage(bool isWeekly) {
    return join("パズル中にゲームが中断され\nました。中断されたパズルから\n再開しますか？",
                isWeekly ? "" : "\n\n※「いいえ」を選択した場合、マップ画面へ戻りますが\nライフは消費されます。");
}

inline std::string syncroTitle() { return "ゲームデータの同期"; }
inline std::string syncroConfirm() {
    return "端末とサーバーのゲームデータの同期を行います。"
           "同期後はアプリの再起動が必要になります。同期しますか？";
}
// The text promises to appear until the restart is complete, so the caller has to keep showing it
// until then.
inline std::string syncroSuccess() {
    return "ゲームデータの同期が完了しました。\nアプリを再起動してください。\n\n"
           "※再起動が完了するまでこのメッセージは表示されます。";
}
inline std::string syncroBackupFailed() {
    return "ゲームデータのバックアップに失敗しました。\n通信状態のよい場所でもう一度行ってください。";
}
inline std::string syncroRecoveryFailed() {
    return "通信に失敗しました。\n通信状態のよい場所でもう一度行ってください。";
}

// No slash is added, so urlRoot must end with its own: "root/" and "2" give
// "root/02_version_update_2.html".
inline std::string majorUpdateHTMLFile(std::string_view urlRoot, std::string_view majorVersion) {
    return join(urlRoot, "02_version_update_", majorVersion, ".html");
}

}  // namespace StringBuilder
