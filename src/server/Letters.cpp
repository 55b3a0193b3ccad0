#include "server/Letters.h"

#include <algorithm>
#include <array>

#include "data/CoreConfig.h"
#include "server/Campaign.h"
#include "server/Networks.h"
#include "server/PlayResults.h"

namespace {

constexpr auto LETTERS = std::to_array<Letter>({
    {"welcome", "トビンから\n一人前のおいわい", "世界一周の旅を、\nいつもおうえんしておるぞ！", 2, 4},
    {"weekly", "トビンから\n億万長者ステージ、開幕！",
     "毎週かわるステージで、\nみんなと順位をきそうのじゃ。\n\n地図の「億万長者」から入れるぞ！", 0, 14},
    {"japan", "トビンから\n日本一周、おめでとう！", "次はアメリカじゃ！\nパスポートは持ったかの？", 3, 24},
    {"america", "トビンから\n100ステージ、おめでとう！", "ここまで来た者は、\nそうはおらんぞ。", 5, 99},
    {"halfway", "トビンから\n地球を半周したぞ！", "日本とは、昼と夜が\nあべこべじゃのう！", 5, 299},
    {"world", "トビンから\n世界一周、おめでとう！", "長い旅を、ようやった。\nこれで本物の億万長者じゃ！", 10, 599},
    {"weekend", "トビンから\n週末のおくりもの", "今週もおつかれさまじゃ。\n友だちとゆっくり遊ぶのじゃぞ。", 1, 4, true},
});

constexpr std::string_view NETWORK_ID = "tobbin";  // also of his picture

}  // namespace

const Letter* Letter::find(std::string_view name) {
    const auto letter = std::ranges::find(LETTERS, name, &Letter::name);
    return letter == LETTERS.end() ? nullptr : &*letter;
}

std::string Letter::text() const {
    return std::string(body) + (lives > 0 ? "\n\nライフコインを" + std::to_string(lives) + "枚、おくろう！" : "");
}

std::vector<const Letter*> Letter::takeDue(Request& request) {
    const int won = playResults::lastCleared(request, 0, CoreConfig::MAX_MAP_ID);
    const int campaign = campaign::number(request.now);
    std::vector<const Letter*> due;
    for (const Letter& letter : LETTERS) {
        const int issue = letter.isOfCampaign ? campaign : 1;
        const std::string key = "letter_" + std::string(letter.name);
        if (won < letter.level || issue == 0 || request.player.get(key, 0) == Json(issue)) continue;
        request.player.set(key, issue);
        due.push_back(&letter);
    }
    return due;
}

// He has a picture for players without a network, too: no link is ever compared with the ids of those who are called
// so.
Json Letter::sender(const Request& request) {
    return Json::object({{"memid", "ijin_tobbin"},
                         {"nickname", "トビン"},
                         {"twid", NETWORK_ID},
                         {"icon_url", networks::pictureOf(request.setup, NETWORK_ID)}});
}
