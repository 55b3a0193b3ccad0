#include "server/WeeklyRanking.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "platform/data/Files.h"
#include "server/GreatPersons.h"
#include "server/Luck.h"

namespace {

struct Rival {
    std::string_view id;  // also of his picture
    std::string_view name;
    double skill;
};
constexpr auto RIVALS = std::to_array<Rival>({
    {"ijin_tobbin", "トビン", 0.97},
    {"ijin_queen", "クレオ女王", 0.82},
    {"ijin_gen", "ゲン先生", 0.66},
    {"ijin_euro", "ユーロ姫", 0.5},
    {"ijin_dol", "ドル保安官", 0.33},
    {"ijin_yen", "エンさん", 0.15},
});

constexpr int TOP = 30, NEIGHBOURS = 2;          // on each side
constexpr int FIRST_DAY = 400, LAST_DAY = 4800;  // players of the whole country
constexpr int RANGES = 6, HIGHEST_STAR_LEVEL = 30;

constexpr std::array MOODS{"ねむい",   "げんきな", "のんびり", "はらぺこ", "まじめな", "きまぐれ",
                           "ごきげん", "せっかち", "うっかり", "にこにこ", "ふしぎな", "たびする",
                           "おしゃれ", "わんぱく", "てれやな", "ゆかいな"};
constexpr std::array WHO{"ボーイ", "ガール", "ネコ",     "シバイヌ", "クマ",
                         "ウサギ", "パンダ", "ペンギン", "カエル",   "ニンジャ"};  // by the number of the icon

}  // namespace

std::string_view WeeklyRanking::tables() {
    return "CREATE TABLE IF NOT EXISTS weekly_bests (player TEXT, week INTEGER, result INTEGER, money INTEGER,"
           " PRIMARY KEY (player, week)) WITHOUT ROWID;";
}

WeeklyRanking::WeeklyRanking(Request& request, Week week) : _request(request), _week(week) {
    const auto length = static_cast<double>(week.end() - week.begin());
    _passed = std::clamp(static_cast<double>(request.now - week.begin()) / length, 0.0, 1.0);
    const Json own = request.database.row("SELECT result, money FROM weekly_bests WHERE player = ? AND week = ?",
                                          {request.player.id(), week.number});
    _own = own["result"].toInt();
    _ownMoney = own["money"].toInt();
    const auto file = Json::parse(Files(request.setup.served).read(Week::FILE).value_or(""));
    const Json stage = file.value_or(Json())["allStageData"][static_cast<std::size_t>(week.stage())];
    _goal = std::max(stage["targetScore"].toInt(), 1);
    _seconds = std::max(stage["totalSecond"].toInt(), 1);
}

bool WeeklyRanking::isBetter(int result, int than) const {
    if (result <= 0) return false;
    return than <= 0 || (_week.isMoneyFight() ? result > than : result < than);
}

bool WeeklyRanking::keep(int result, int money) {
    if (!isBetter(result, _own)) return false;
    _own = result;
    _ownMoney = money;
    _request.database.run("REPLACE INTO weekly_bests (player, week, result, money) VALUES (?, ?, ?, ?)",
                          {_request.player.id(), _week.number, result, money});
    return true;
}

// From what just reaches the goal to what a player with all his bonuses can hardly do.
int WeeklyRanking::resultOf(double skill) const {
    constexpr double MOST_MONEY = 5, FASTEST = 0.4;
    const double money = _goal * (1 + (MOST_MONEY - 1) * skill * skill);
    const double time = 100.0 * _seconds * (1 - (1 - FASTEST) * skill);
    return static_cast<int>(_week.isMoneyFight() ? money : time);
}

std::vector<WeeklyRanking::Person> WeeklyRanking::persons() const {
    constexpr double AT_FIRST = 0.7, LUCK = 0.12;
    const double progress = AT_FIRST + (1 - AT_FIRST) * std::floor(_passed * 7) / 7;  // a little better each day
    std::vector<Person> all;
    const auto add = [&](Json row, double skill) {
        const double chance =
            LUCK * (luck(static_cast<unsigned>(_week.number), static_cast<unsigned>(all.size())) % 100) / 100.0;
        all.push_back({std::move(row), resultOf(std::clamp((skill - chance) * progress, 0.0, 1.0))});
    };
    for (const Rival& rival : RIVALS) add(Json::object({{"memid", rival.id}, {"nickname", rival.name}}), rival.skill);
    if (greatPersons::isLinked(_request)) {
        constexpr double BEST = 130;  // percent of a good score
        for (const GreatPerson& person : greatPersons::all()) {
            add(greatPersons::describe(_request, person), person.skill / BEST);
        }
    }
    std::ranges::stable_sort(all, [this](const Person& a, const Person& b) { return isBetter(a.result, b.result); });
    return all;
}

// Who shares his place in a time trial names the money as well.
Json WeeklyRanking::rowOf(Json person, int rank, int result) const {
    person.set("rank", rank);
    person.set("score", _week.isMoneyFight() ? result : result > 0 ? _goal : 0);
    person.set("fastest_time", _week.isMoneyFight() ? 0 : result);
    if (!person.contains("star_level")) person.set("star_level", 0);
    return person;
}

Json WeeklyRanking::ownRow(int rank) const {
    Json row = greatPersons::describePlayer(_request);
    row.set("star_level", _request.player.get("star_level", 1));
    row.set("icon_id", _request.player.get("weekly_icon", -1));
    row = rowOf(std::move(row), rank, _own);
    row.set("score", _ownMoney);
    return row;
}

int WeeklyRanking::ownRank() const {
    if (_own == 0) return 0;
    const auto others = persons();
    return 1 + static_cast<int>(
                   std::ranges::count_if(others, [this](const Person& one) { return isBetter(one.result, _own); }));
}

Json WeeklyRanking::friends() const {
    Json rows = Json::array();
    const int own = ownRank();
    int rank = 0;
    for (const Person& one : persons()) {
        if (++rank == own) rows.push(ownRow(rank++));
        rows.push(rowOf(one.row, rank, one.result));
    }
    if (own == 0 || own > rank) rows.push(ownRow(own));
    return rows;
}

Json WeeklyRanking::overtakenSince(int old) const {
    Json overtaken = Json::array();
    for (const Person& one : persons()) {
        if (isBetter(one.result, old) && !isBetter(one.result, _own)) overtaken.push(one.row["memid"]);
    }
    return overtaken;
}

int WeeklyRanking::population() const {
    return FIRST_DAY + static_cast<int>((LAST_DAY - FIRST_DAY) * _passed);
}

// Few are very good, and most just reach the goal.
int WeeklyRanking::strangerResult(int number) const {
    return resultOf(std::pow(1 - (number - 0.5) / population(), 1.5));
}

int WeeklyRanking::strangersAbove(int result) const {
    int above = 0;
    for (int step = 1 << 13; step > 0; step /= 2) {
        if (above + step <= population() && isBetter(strangerResult(above + step), result)) above += step;
    }
    return above;
}

int WeeklyRanking::nationalRank() const {
    return _own == 0 ? 0 : 1 + strangersAbove(_own);
}

Json WeeklyRanking::nationalRow(int rank) const {
    const int own = nationalRank();
    if (rank == own) {
        Json row = ownRow(rank);
        row.set("nickname", _request.player.get("weekly_name", ""));
        return row;
    }
    const int number = own > 0 && rank > own ? rank - 1 : rank;
    const unsigned chance = luck(static_cast<unsigned>(_week.number), static_cast<unsigned>(number) + 100);
    const std::size_t icon = chance / 4096 % WHO.size();
    return rowOf(Json::object({{"memid", "stranger" + std::to_string(number)},
                               {"nickname", std::string(MOODS[chance % MOODS.size()]) + WHO[icon]},
                               {"icon_id", icon},
                               {"star_level", 1 + chance / 65536 % HIGHEST_STAR_LEVEL}}),
                 rank, strangerResult(number));
}

Json WeeklyRanking::nationalRows(int first, int last) const {
    Json rows = Json::array();
    for (int rank = first; rank <= last; ++rank) rows.push(nationalRow(rank));
    return rows;
}

Json WeeklyRanking::nationalTop() const {
    return nationalRows(1, TOP);
}

Json WeeklyRanking::nationalNeighbours() const {
    const int all = population() + (_own > 0 ? 1 : 0);
    const int middle = _own > 0 ? nationalRank() : population() / 2;
    const int first = std::clamp(middle - NEIGHBOURS, 1, all - 2 * NEIGHBOURS);
    return nationalRows(first, first + 2 * NEIGHBOURS);
}

// From the best results on. Each begins where the one before has ended.
Json WeeklyRanking::nationalRanges() const {
    Json ranges = Json::array();
    int counted = 0, from = resultOf(1);
    for (int i = 1; i <= RANGES; ++i) {
        const int to = resultOf(1 - static_cast<double>(i) / RANGES);
        const int above = i == RANGES ? population() : strangersAbove(to);
        const bool hasOwn = _own > 0 && (i == 1 || !isBetter(_own, from)) && (i == RANGES || isBetter(_own, to));
        ranges.push(Json::object({{"min_score", std::min(from, to)},
                                  {"max_score", i == 1 && _week.isMoneyFight() ? 0 : std::max(from, to)},
                                  {"count", above - counted + (hasOwn ? 1 : 0)}}));
        counted = above;
        from = to;
    }
    return ranges;
}
