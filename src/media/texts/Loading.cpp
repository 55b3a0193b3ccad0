/*
 * Turns the number of a loading step into the status text for the player. There is one table for
 * each of the three loaders, and an ID is a position in its own table: the puzzle assets have 1
 * for the map but 0 for the skin. An ID outside the table makes at() throw std::out_of_range.
 */
#include "media/texts/Loading.h"

#include <array>

namespace StringBuilder {

std::string getLoadingInfoText(int loadingInfoID) {
    // Valid IDs are 0 to 22. Inserting a text in the middle shifts the IDs of those behind it.
    static constexpr std::array TEXTS{
        "初期化しています",
        "データベースを作成しています",
        "qarvelにログインしています",
        "qarvel IDをチェックしています",
        "データベースを初期化しています",
        "データベースをチェックしています",
        "セッションを取得しています",
        "プレイデータをチェックしています",
        "プレイデータを取得しています",
        "バックアップのチェックをしています",
        "設定データを取得しています",
        "設定(1)を反映しています",
        "設定(2)を反映しています",
        "アップデートのチェックをしています",
        "ステージデータを取得しています",
        "アプリのバージョンをチェックしています",
        "ユーザーデータを取得しています",
        "アイテムデータを取得しています",
        "ライフデータを取得しています",
        "マップを作成しています",
        "アセットをチェックしています",
        "アセットを取得しています",
        "",
    };
    // A negative ID becomes a huge size_t in the cast and so throws as well.
    return TEXTS.at(static_cast<std::size_t>(loadingInfoID));
}

std::string getMapLoadingInfoText(int loadingInfoID) {
    static constexpr std::array TEXTS{
        "マップアセットを取得しています",
        "パズルアセットを取得しています",
        "音楽アセットを取得しています",
    };
    return TEXTS.at(static_cast<std::size_t>(loadingInfoID));
}

std::string getSkinLoadingInfoText(int loadingInfoID) {
    static constexpr std::array TEXTS{
        "パズルアセットを取得しています",
        "着せ替えアセットを取得しています",
        "ボイスアセットを取得しています",
        "音楽アセットを取得しています",
    };
    return TEXTS.at(static_cast<std::size_t>(loadingInfoID));
}

}  // namespace StringBuilder
