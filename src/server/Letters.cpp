/*
 * Keeps the texts of the letters and decides which of them a player is due. `takeDue` compares the
 * last level that he has won with the one noted at his last visit, picks letters of the journey in
 * between, and adds one for the current campaign. It notes in the player's data what it hands out,
 * so a second call doesn't give the same again. Sending the letters and their life coins is up to
 * the caller; `find` leads back from a name to the letter.
 */
#include "server/Letters.h"

#include <algorithm>
#include <array>
#include <span>

#include "data/CoreConfig.h"
#include "server/Campaign.h"
#include "server/Networks.h"
#include "server/PlayResults.h"

namespace {

// One on the way, and one for each land.
constexpr auto JOURNEY = std::to_array<Letter>({
    {"welcome", "トビンから\n一人前のおいわい", "世界一周の旅を、\nいつもおうえんしておるぞ！", 2, 4},
    {"weekly", "トビンから\n億万長者ステージ、開幕！",
     "毎週かわるステージで、\nみんなと順位をきそうのじゃ。\n\n地図の「億万長者」から入れるぞ！", 0, 14},
    {"japan", "トビンから\n日本一周、おめでとう！", "次はアメリカじゃ！\nパスポートは持ったかの？", 3, 24},
    {"america", "トビンから\n100ステージ、おめでとう！", "自由の女神も、\nびっくりしておるぞ！", 5, 99},
    {"caribbean", "トビンから\nカリブ海を一周したぞ！", "海ぞくの宝箱には、\n何が入っておったかの？", 3, 144},
    {"south_america", "トビンから\n南アメリカを一周したぞ！", "リャマにつばを\nかけられなかったかの？", 3, 199},
    {"iberia", "トビンから\nスペインを一周したぞ！", "わしの赤いぼうしを、\n牛が追いかけてくるのじゃ！", 3, 239},
    {"france", "トビンから\nフランスを一周したぞ！", "パンがおいしくて、\nなかなか先へ進めんのう！", 3, 279},
    {"halfway", "トビンから\n地球を半周したぞ！", "日本とは、昼と夜が\nあべこべじゃのう！", 5, 299},
    {"britain", "トビンから\nイギリスを一周したぞ！", "みずうみのかいじゅうに、\n手をふってみたかの？", 3, 319},
    {"germany", "トビンから\nドイツを一周したぞ！", "ソーセージもワッフルも、\n大もりじゃったのう！", 3, 359},
    {"italy", "トビンから\nイタリアを一周したぞ！", "ピザのチーズが、\nどこまでものびるのう！", 3, 399},
    {"africa", "トビンから\nアフリカを一周したぞ！", "ピラミッドの中で、\nわしは道にまよったぞ！", 3, 439},
    {"india", "トビンから\nインドを一周したぞ！", "カレーがからくて、\n口から火が出そうじゃ！", 3, 479},
    {"asia", "トビンから\nアジアを一周したぞ！", "パンダとひるねをしたら、\n日がくれておったぞ！", 3, 519},
    {"southeast_asia", "トビンから\n東南アジアを一周したぞ！",
     "ゾウのせなかは高いのう！\nのこるは、オセアニアだけじゃ。", 3, 559},
    {"world", "トビンから\n世界一周、おめでとう！",
     "長い旅を、ようやった。\nコアラもはくしゅしておる！\n目指すは、真の億万長者じゃ！", 10, 599},
});

// Only the latest is noted, under the name that the first of them had.
constexpr std::string_view WEEKEND = "weekend", WEEKEND_TITLE = "トビンから\n週末のおくりもの";
// The campaign's number picks the letter: 8 % 8 = 0 takes the cat, 9 the clover. A changed length
// of the table shifts the turns.
constexpr auto WEEKENDS = std::to_array<Letter>({
    {"weekend_cat", WEEKEND_TITLE, "ネコとひるねをして、\n元気いっぱいじゃ！", 1, 4},
    {"weekend_clover", WEEKEND_TITLE, "さんぽの道で、四つ葉の\nクローバーを見つけたぞ！", 1, 4},
    {"weekend_cake", WEEKEND_TITLE, "おやつの時間じゃ！\nどらやきを、はんぶんこじゃ。", 1, 4},
    {WEEKEND, WEEKEND_TITLE, "今週もおつかれさまじゃ。\nゆっくり休むのじゃぞ。", 1, 4},
    {"weekend_cap", WEEKEND_TITLE, "ぼうしをあらったら、\n小さくなってしまったぞ！", 1, 4},
    {"weekend_desk", WEEKEND_TITLE, "つくえの下をそうじしたら、\nコインが出てきたぞ！", 1, 4},
    {"weekend_bread", WEEKEND_TITLE, "早起きして、パンをやいたぞ。\n…まっくろじゃ！", 1, 4},
    {"weekend_rain", WEEKEND_TITLE, "雨の日も、晴れの日も、\nロメカびよりじゃのう！", 1, 4},
});

// By turns. The first has the name that all of them had.
constexpr std::string_view PRESENT_TITLE = "トビンから\nライフのプレゼント";
// Other lives than 1 would change only the sentence that `text` adds; what a message really brings
// is in its own `lives`.
constexpr auto PRESENTS = std::to_array<Letter>({
    {Letter::PRESENT, PRESENT_TITLE, "旅のおともに、\n持っていくのじゃ。", 1},
    {"present_cap", PRESENT_TITLE, "ぼうしをさがしておったら、\n頭の上にあったぞ！", 1},
    {"present_stars", PRESENT_TITLE, "星を数えておったら、\nいつのまにか朝じゃったのう。", 1},
    {"present_pigeon", PRESENT_TITLE, "ハトに手紙をたのんだら、\nおやつをねだられたのじゃ。", 1},
    {"present_cheer", PRESENT_TITLE, "遠くから、おうえんじゃ！\n赤いぼうしが見えるかの？", 1},
    {"present_bath", PRESENT_TITLE, "長いおふろに入ったら、\nゆでダコになってしまったぞ！", 1},
    {"present_dance", PRESENT_TITLE, "こっそり、ダンスの練習じゃ。\nみんなには、ないしょじゃぞ！", 1},
    {"present_exercise", PRESENT_TITLE, "朝のたいそうをしたら、\nこしがポキッと鳴ったぞ！", 1},
});

constexpr auto RETURNS = std::to_array<Letter>({
    {Letter::THANKS, "トビンから\nライフのお返し", "この前は、ありがとうよ！\nわしからも、お返しじゃ。", 1},
});

constexpr std::string_view SEEN = "letters_seen";  // the last level that the player had won when he last looked

int lastWon(const Request& request) {
    return playResults::lastCleared(request, 0, CoreConfig::MAX_MAP_ID);
}

// With it as what he has seen, he reads only of the last land that he has won.
int endOfLandBeforeLast(int won) {
    // With three lands won this is the end of the second, so the letter for the third is still to
    // come. With fewer than two it is -1, below the level of every letter.
    const int lands = CoreConfig::areasWon(won);
    return lands < 2 ? -1 : CoreConfig::AREA_LEVEL_ID[static_cast<std::size_t>(lands) - 2];
}

constexpr std::string_view NETWORK_ID = "tobbin";  // also of his picture

}  // namespace

// Turn 9 gives the second letter. A negative turn becomes a huge unsigned number, and its
// remainder is still a place in the table.
const Letter& Letter::present(int turn) {
    return PRESENTS[static_cast<std::size_t>(turn) % PRESENTS.size()];
}

// A name must be unique across all four tables, as the first match wins. It must also stay as it
// is: messages in the database hold only the name, and one that is gone gives null.
const Letter* Letter::find(std::string_view name) {
    for (const std::span<const Letter> letters :
         {std::span<const Letter>(JOURNEY), {WEEKENDS}, {PRESENTS}, {RETURNS}}) {
        const auto letter = std::ranges::find(letters, name, &Letter::name);
        if (letter != letters.end()) return &*letter;
    }
    return nullptr;
}

// With 2 lives an empty line and "ライフコインを2枚、おくろう！" follow the body; with 0 nothing does.
std::string Letter::text() const {
    return std::string(body) + (lives > 0 ? "\n\nライフコインを" + std::to_string(lives) + "枚、おくろう！" : "");
}

std::vector<const Letter*> Letter::takeDue(Request& request) {
    const int won = lastWon(request);
    std::vector<const Letter*> due;
    // The note is kept under `name`, which for weekends is the same for all letters, with the
    // campaign's number as its issue. So one campaign brings one letter, and the next number
    // brings another.
    const auto take = [&](const Letter& letter, std::string_view name, int issue) {
        const std::string key = "letter_" + std::string(name);
        // Who hasn't come far enough leaves no note, so he can still get a weekend's letter if he
        // wins level 4 while the campaign lasts.
        if (won < letter.level || request.player.get(key, 0) == Json(issue)) return;
        request.player.set(key, issue);
        due.push_back(&letter);
    };
    // Older databases don't say what he has seen.
    const Json seen = request.player.get(SEEN, endOfLandBeforeLast(won));
    for (const Letter& letter : JOURNEY) {
        // If he had seen 24 and has now won 99, the letter of level 99 comes, but none of level 24
        // or below. The note of each letter also guards against a second one should he see a lower
        // level noted.
        if (letter.level > seen.toInt()) take(letter, letter.name, 1);
    }
    // Only after the loop, which needs the old value; and only on a change, to spare a write.
    if (request.player.get(SEEN) != Json(won)) request.player.set(SEEN, won);
    const int campaign = campaign::number(request.now);
    // A number of 0 or less means that there is no campaign to write for.
    if (campaign > 0) take(WEEKENDS[static_cast<std::size_t>(campaign) % WEEKENDS.size()], WEEKEND, campaign);
    return due;
}

// Gives out nothing itself. It overwrites what he has seen, and the next `takeDue` starts from
// there.
void Letter::skipAllButLastLand(Request& request) {
    request.player.set(SEEN, endOfLandBeforeLast(lastWon(request)));
}

// Who has no network sees his picture, too: of an "ijin" the game never asks whose account that is.
Json Letter::sender(const Request& request) {
    return Json::object({{"memid", "ijin_tobbin"},
                         {"nickname", "トビン"},
                         {"twid", NETWORK_ID},
                         {"icon_url", networks::pictureOf(request.setup, NETWORK_ID)}});
}
