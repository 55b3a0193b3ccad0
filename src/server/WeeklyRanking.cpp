/*
 * Works out a week's ranking anew for each request: only the player's own best is stored, in
 * weekly_bests. Everybody else's result follows from luck that depends on fixed numbers and the
 * week, so the same question gets the same answer until the next day begins. Friends and rivals
 * are placed by persons(), the rest of the country by strangers(), and resultOf() turns the skill
 * of both into money or time. isBetter() decides every comparison of results, so that the rest
 * needn't know which of the two counts.
 */
#include "server/WeeklyRanking.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>

#include "data/CoreConfig.h"
#include "data/Param.h"
#include "data/StarLevelUtil.h"
#include "server/GreatPersons.h"
#include "server/Luck.h"
#include "server/StageEvent.h"
#include "server/StageGoals.h"

namespace {

struct Rival {
    std::string_view id;  // also of his picture
    std::string_view name;
    // Only a tendency: persons() adds up to 0.9 of luck, so that somebody with 0.4 can come out
    // ahead of somebody with 0.85.
    double skill;
};
constexpr auto RIVALS = std::to_array<Rival>({
    {"ijin_tobbin", "トビン", 0.85},
    {"ijin_queen", "クレオ女王", 0.8},
    {"ijin_gen", "ゲン先生", 0.7},
    {"ijin_euro", "ユーロ姫", 0.6},
    {"ijin_dol", "ドル保安官", 0.5},
    {"ijin_yen", "エンさん", 0.4},
});

constexpr int TOP = 30, NEIGHBOURS = 2;                  // on each side
// 400 on the first day and 400 + 6 * 628 = 4168 on the last.
constexpr int FIRST_PLAYERS = 400, MORE_EACH_DAY = 628;  // in the whole country
constexpr int RANGES = 6;
// These keep the uses of luck within a week apart: the form of persons takes the numbers from 0
// on, places those from 50 on, the country 100 and its strangers those from 101 on. With more than
// 50 persons the first two would overlap.
constexpr int LUCK_OF_PLACES = 50, LUCK_OF_STRANGERS = 100;  // beside that of each person

// 16 moods and 10 figures make 160 names, far fewer than there are strangers, so names repeat and
// only memid tells people apart.
constexpr std::array MOODS{"ねむい",   "げんきな", "のんびり", "はらぺこ", "まじめな", "きまぐれ",
                           "ごきげん", "せっかち", "うっかり", "にこにこ", "ふしぎな", "たびする",
                           "おしゃれ", "わんぱく", "てれやな", "ゆかいな"};
constexpr std::array WHO{"ボーイ", "ガール", "ネコ",     "シバイヌ", "クマ",
                         "ウサギ", "パンダ", "ペンギン", "カエル",   "ニンジャ"};  // by the number of the icon

// From 0 to 1.
double luckOf(int who, int when) {
    // The divisor is 2 to the power of 32, which brings a 32-bit number below 1. nationalRow()
    // depends on that: exactly 1 would give a name past the last.
    return luck(static_cast<unsigned>(when), static_cast<unsigned>(who)) / 4294967296.0;
}

}  // namespace

// The key allows one row for each player and week, which is why keep() can simply replace it. A
// missing bonus or has_rests has a meaning of its own in the constructor.
std::string_view WeeklyRanking::tables() {
    return "CREATE TABLE IF NOT EXISTS weekly_bests (player TEXT, week INTEGER, result INTEGER, money INTEGER,"
           " bonus REAL, has_rests INTEGER, PRIMARY KEY (player, week)) WITHOUT ROWID;";
}

double WeeklyRanking::starRate(int stars) {
    constexpr double FOR_EACH = 0.05;
    // Star level 1 adds nothing, level 5 adds 0.2.
    return FOR_EACH * (StarLevelUtil::getStarLevel(stars) - 1);
}

int WeeklyRanking::allStars() {
    const auto levelsOfEvents =
        static_cast<int>(StageEvent::all().size()) * StageEvent::COURSES * StageEvent::LEVELS_IN_A_COURSE;
    return Param::MOST_STARS * (2 * (CoreConfig::MAX_MAP_ID + 1) + levelsOfEvents);  // each on the map is there twice
}

WeeklyRanking::WeeklyRanking(Request& request, Week week) : _request(request), _week(week) {
    // Clamped because a week that is already over can be asked for too: it then stands as on its
    // last day.
    _day = static_cast<int>(std::clamp<std::int64_t>((request.now - week.begin()) / DAY, 0, 6));
    const StageGoal goal = stageGoals::in(request.setup, Week::FILE, week.stage());
    // At least 1, since a goal of 0 would turn the others' results into 0, which means none.
    _goal = std::max(goal.money, 1);
    _seconds = std::max(goal.seconds, 1);

    const Json own =
        request.database.row("SELECT result, money, bonus, has_rests FROM weekly_bests WHERE player = ? AND week = ?",
                             {request.player.id(), week.number});
    _stars = request.player.get("stars", 0).toInt();
    _own = own["result"].toInt();
    _ownMoney = own["money"].toInt();
    constexpr double WEAKER = 0.5;  // as all others were in older versions, which noted no bonus
    // Until there is a result the bonus follows the stars of the moment, 1.2 at star level 5. From
    // then on the stored one holds, so that stars won later in the week don't raise the others'
    // money.
    _bonus = _own == 0 ? 1 + starRate(_stars) : own["bonus"].isNull() ? WEAKER : own["bonus"].toNumber();
    _haveRests = _own == 0 || !own["has_rests"].isNull();
}

bool WeeklyRanking::isBetter(int result, int than) const {
    // No result never beats anything, and any result beats none. Equal results are not better,
    // which is what gives the player the higher place in a tie.
    if (result <= 0) return false;
    return than <= 0 || (_week.isMoneyFight() ? result > than : result < than);
}

bool WeeklyRanking::keep(int result, int money) {
    if (!isBetter(result, _own)) return false;
    _own = result;
    _ownMoney = money;
    // Writes back the bonus and the rests as the constructor found them. Taking them from the
    // present stars here would move the others' amounts in the middle of the week.
    _request.database.run(
        "REPLACE INTO weekly_bests (player, week, result, money, bonus, has_rests) VALUES (?, ?, ?, ?, ?, ?)",
        {_request.player.id(), _week.number, result, money, _bonus, _haveRests ? Json(1) : Json()});
    return true;
}

// Everybody has more than the goal, also where all are weaker, or needs less than the time that there is.
int WeeklyRanking::resultOf(double skill) const {
    // Skill 0 gives a factor of 1 and skill 1 the week's best. With 60 seconds and a best of 1.5,
    // skill 1 needs 6000 / 1.5 = 4000 hundredths. For money with a goal of 100, a best of 4.3, a
    // bonus of 0.5 and skill 0.1, the factor of 1.33 shrinks to 0.665, so the lower limit of 1.01
    // holds and gives about 101. More skill must never give a worse result, as strangersAbove()
    // searches by it.
    const double factor = 1 + (_week.best() - 1) * skill;
    if (!_week.isMoneyFight()) return static_cast<int>(100 * _seconds / factor);
    return static_cast<int>(_goal * std::max(factor * _bonus, 1 + 0.1 * skill));
}

// Around the player's own. From half of all stars on it rises more slowly, so that nobody has more than there are.
int WeeklyRanking::starLevelOf(double skill, double chance) const {
    constexpr double SLOWER = 0.4;
    // The extreme case shows why 0.4 is enough: a stranger has at most skill 2.15, which with full
    // chance makes 1.66 times the player's stars. If he has all of them, that becomes 0.5 + 0.4 *
    // 1.16 = 0.964 of all.
    const double stars = (0.7 + 0.4 * skill + 0.1 * chance) * _stars, half = allStars() / 2.0;
    return StarLevelUtil::getStarLevel(static_cast<int>(stars > half ? half + SLOWER * (stars - half) : stars));
}

// How much of his skill the best of his days so far has shown. The others brought him nothing better.
double WeeklyRanking::bestDayOf(int place) const {
    constexpr double AT_FIRST = 0.7, BETTER_EACH_DAY = 0.07, GOOD = 0.91, WORSE = 0.6;
    if (!_haveRests) return AT_FIRST + BETTER_EACH_DAY * _day;
    double best = 0;
    // Going through all days again means that the best can't fall. A chance of 0.1 on day 0 gives
    // 0.85; a chance of 0.9 on day 1 gives only 0.44, so 0.85 stays and the day was a rest.
    for (int day = 0; day <= _day; ++day) {
        const double chance = luckOf(LUCK_OF_PLACES + place, 7 * _week.number + day);
        best = std::max(best, GOOD + BETTER_EACH_DAY * day - WORSE * chance);
    }
    return best;
}

// Each week somebody is very good and somebody just reaches the goal. Who that is, is half luck.
std::vector<WeeklyRanking::Person> WeeklyRanking::persons() const {
    constexpr double LUCK = 0.9;
    std::vector<std::pair<double, Json>> all;  // by their form
    const auto add = [&](double skill, Json row) {
        // The luck belongs to the position in the list, so the order of adding must stay the same
        // within a week. Persons who aren't seen are added for the same reason: otherwise a link
        // would change everybody's place.
        all.emplace_back(skill + LUCK * luckOf(static_cast<int>(all.size()), _week.number), std::move(row));
    };
    for (const Rival& rival : RIVALS) {
        add(rival.skill,
            Json::object({{"memid", rival.id}, {"nickname", rival.name}, {"star_level", starLevelOf(rival.skill)}}));
    }
    const bool isLinked = greatPersons::isLinked(_request);
    for (const GreatPerson& person : greatPersons::all()) {
        constexpr double GOOD = 130;  // percent of a good score
        Json row;
        if (isLinked) {  // without a link he plays all the same, but isn't seen
            row = greatPersons::describe(_request, person);
            row.set("star_level", StarLevelUtil::getStarLevel(greatPersons::stars(_request, person)));
        }
        add(person.skill / GOOD, std::move(row));
    }
    std::ranges::sort(all, std::greater(), [](const auto& one) { return one.first; });

    std::vector<Person> persons;
    for (int place = 0; auto& [form, row] : all) {
        const double chance = luckOf(LUCK_OF_PLACES + place, _week.number);
        // From here on only the place counts, no longer the person's own skill. That spreads the
        // results over the whole range each week: of 20, the first gets about 0.96 and the last
        // almost 0 at middling luck.
        const double skill = std::pow(1 - (place + chance) / static_cast<double>(all.size()), 1.5);
        if (!row.isNull()) persons.push_back({std::move(row), resultOf(skill * bestDayOf(place))});
        ++place;
    }
    // The best days can turn the order of the places round, so it is sorted again by result. Equal
    // results keep the order of form.
    std::ranges::stable_sort(persons, [this](int one, int other) { return isBetter(one, other); }, &Person::result);
    return persons;
}

// Who shares his place in a time trial names the money as well.
Json WeeklyRanking::rowOf(Json person, int rank, int result) const {
    person.set("rank", rank);
    person.set("score", _week.isMoneyFight() ? result : result > 0 ? _goal : 0);
    person.set("fastest_time", _week.isMoneyFight() ? 0 : result);
    return person;
}

Json WeeklyRanking::ownRow(int rank) const {
    Json row = greatPersons::describePlayer(_request);
    row.set("star_level", StarLevelUtil::getStarLevel(_stars));
    row.set("icon_id", _request.player.get("weekly_icon", -1));
    row = rowOf(std::move(row), rank, _own);
    // Has to come after rowOf(), which puts the result or the goal there.
    row.set("score", _ownMoney);
    return row;
}

int WeeklyRanking::rankAmong(const std::vector<Person>& others) const {
    if (_own == 0) return 0;
    return 1 + static_cast<int>(
                   std::ranges::count_if(others, [this](const Person& one) { return isBetter(one.result, _own); }));
}

Json WeeklyRanking::friends() const {
    Json rows = Json::array();
    const std::vector<Person> others = persons();
    const int own = rankAmong(others);
    int rank = 0;
    for (const Person& one : others) {
        // The player takes the rank and the other one moves down. If he is second of four, the
        // others get 1, 3 and 4.
        if (++rank == own) rows.push(ownRow(rank++));
        rows.push(rowOf(one.row, rank, one.result));
    }
    // Adds him when he is behind all others, or with rank 0 when he has no result.
    if (own == 0 || own > rank) rows.push(ownRow(own));
    return rows;
}

Json WeeklyRanking::overtakenSince(int old) const {
    Json overtaken = Json::array();
    for (const Person& one : persons()) {
        // Expects that keep() has already taken the new result. With an old result of 0 everybody
        // stood above him, and whoever is now level with him counts as overtaken.
        if (isBetter(one.result, old) && !isBetter(one.result, _own)) overtaken.push(one.row["memid"]);
    }
    return overtaken;
}

// Each day more people have a result, some of them among the best.
const std::vector<WeeklyRanking::Stranger>& WeeklyRanking::strangers() const {
    constexpr double GOLDEN_RATIO = 0.618'033'988'75;  // spreads any number of them evenly
    // The list can be kept because the day is fixed for the life of this object.
    if (!_strangers.empty()) return _strangers;
    double share = luckOf(LUCK_OF_STRANGERS, _week.number);  // of all who are worse
    // The row of shares starts from the week alone, so a later day only adds people at its end and
    // those of earlier days keep number and skill.
    for (int number = 1; number <= FIRST_PLAYERS + MORE_EACH_DAY * _day; ++number) {
        share = std::fmod(share + GOLDEN_RATIO, 1);
        // Few are very good, one in a hundred exceptionally so, and most just reach the goal.
        _strangers.push_back({number, 0.85 * std::pow(share, 1.5) + 1.3 * std::pow(share, 70)});
    }
    std::ranges::sort(_strangers, std::greater(), &Stranger::skill);
    return _strangers;
}

int WeeklyRanking::strangersAbove(int result) const {
    const auto isAbove = [this, result](const Stranger& one) { return isBetter(resultOf(one.skill), result); };
    // A binary search, which needs strangers() to be sorted best first. It works out a result for
    // about a dozen of them instead of for thousands.
    return static_cast<int>(std::ranges::partition_point(strangers(), isAbove) - strangers().begin());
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
    // Strangers behind the player stand one place further up in their own list. If he is 5th, rank
    // 4 is index 3 and rank 6 is index 4.
    const auto [number, skill] = strangers()[static_cast<std::size_t>(own > 0 && rank > own ? rank - 2 : rank - 1)];
    const double chance = luckOf(LUCK_OF_STRANGERS + number, _week.number);
    // One number holds both parts of the name: 37 is mood 3 and figure 7, which is also the icon.
    const auto name = static_cast<std::size_t>(chance * MOODS.size() * WHO.size());
    const std::size_t icon = name % WHO.size();
    return rowOf(Json::object({{"memid", "stranger" + std::to_string(number)},
                               {"nickname", std::string(MOODS[name / WHO.size()]) + WHO[icon]},
                               {"icon_id", icon},
                               {"star_level", starLevelOf(skill, chance)}}),
                 rank, resultOf(skill));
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
    const int others = static_cast<int>(strangers().size()), all = others + (_own > 0 ? 1 : 0);
    const int middle = _own > 0 ? nationalRank() : others / 2;
    // Always five rows, also at the ends: the first of 401 sees 1 to 5, the last 397 to 401.
    // Without a result it is the middle of the list.
    const int first = std::clamp(middle - NEIGHBOURS, 1, all - 2 * NEIGHBOURS);
    return nationalRows(first, first + 2 * NEIGHBOURS);
}

// From the best results on. Each begins where the one before has ended.
Json WeeklyRanking::nationalRanges() const {
    Json ranges = Json::array();
    int counted = 0, from = resultOf(strangers().front().skill);
    for (int i = 1; i <= RANGES; ++i) {
        // The limits are the results for skills of 5/6, 4/6 and so on down to 0.
        const int to = resultOf(1 - static_cast<double>(i) / RANGES);
        // The last range takes everybody who remains, since a result that rounds to the limit
        // itself wouldn't count as above it.
        const int above = i == RANGES ? static_cast<int>(strangers().size()) : strangersAbove(to);
        // Somebody exactly on a limit belongs to the range after it, for the player as for
        // strangersAbove(), so he is counted once.
        const bool hasOwn = _own > 0 && (i == 1 || !isBetter(_own, from)) && (i == RANGES || isBetter(_own, to));
        const auto [least, most] = std::minmax(from, to);
        ranges.push(Json::object({{"min_score", least},
                                  {"max_score", i == 1 && _week.isMoneyFight() ? 0 : most},
                                  {"count", above - counted + (hasOwn ? 1 : 0)}}));
        counted = above;
        // least and most refer to from and to themselves, so from may change only after the row
        // has been made.
        from = to;
    }
    return ranges;
}
