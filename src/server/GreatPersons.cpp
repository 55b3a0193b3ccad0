/*
 * Works out what a fixed set of invented friends has done, and how answers name a person. What one
 * earns follows from the table, the stage, its goal and `luck`, so the same question gets the same
 * answer and no score has to be kept. How far each has come is left to `Road`: `travel` moves it
 * on, while `progress`, `stars` and `hasWon` read it. Harder areas open with the level on the map,
 * so these look at the map first.
 */
#include "server/GreatPersons.h"

#include <algorithm>
#include <array>

#include "data/CoreConfig.h"
#include "data/Param.h"
#include "puzzle/model/GameConfig.h"
#include "server/Day.h"
#include "server/Luck.h"
#include "server/Networks.h"
#include "server/Road.h"
#include "server/StageEvent.h"
#include "server/StageGoals.h"

namespace greatPersons {

namespace {

constexpr auto PERSONS = std::to_array<GreatPerson>({
    {"900000001", "紫式部", 3, 1.5, 70, 50},
    {"900000002", "平賀源内", 8, 3, 95, 25},
    {"900000003", "葛飾北斎", 14, 2, 85, 55},
    {"900000004", "伊能忠敬", 24, 4, 60, 30},
    {"900000005", "樋口一葉", 6, 2.5, 110, 30},
    {"900000006", "ダ・ヴィンチ", 40, 5, 120, 50},
    {"900000007", "清少納言", 11, 2.2, 90, 40},
    {"900000008", "卑弥呼", 1, 1, 55, 45},
    {"900000009", "クレオパトラ", 31, 3.5, 105, 45},
    {"900000010", "ガリレオ", 19, 2.8, 100, 10},
    {"900000011", "モーツァルト", 27, 4.5, 115, 15},
    {"900000012", "ナイチンゲール", 21, 1.8, 75, 35},
});
// A wrong row stops the build. Two persons with one seed would have the same luck on every stage,
// since nothing else of them enters `luck`.
static_assert(std::ranges::all_of(PERSONS, [](const GreatPerson& one) {
    return 1 <= one.seed && one.seed <= 40 && 50 <= one.skill && one.skill <= 120 &&
           std::ranges::count(PERSONS, one.seed, &GreatPerson::seed) == 1;
}));

// Who has won a stage has reached its goal. How far he came beyond it is skill and luck, and in the first lands more, as
// for everybody.
int earns(const GreatPerson& person, int stage, int goal) {
    constexpr double LATER = 0.85, MORE_AT_FIRST = 1.6, FIRST_LEVELS = 30, BEST_SKILL = 120;
    constexpr int LIKE_AN_EVENT = 100;
    if (goal == 0) return 0;
    // A harder stage counts like the stage of the map that it repeats; one of an event has no such
    // place and takes a fixed level.
    const int level = StageEvent::ofStage(stage) ? LIKE_AN_EVENT : stage % Param::LEVELID_DIFF_EXTRA;
    // For a skill of 120 and level 30, `most` is 0.85 + 1.6 * 30 / 60 = 1.65. If `chance` is 0.5,
    // a goal of 1000 brings 412 more, cut to 410, so he earns 1410.
    const double most = (LATER + MORE_AT_FIRST * FIRST_LEVELS / (FIRST_LEVELS + level)) * person.skill / BEST_SKILL;
    // From 0.1 to 1. It is squared below, so that half the chance brings only a quarter of the
    // surplus.
    const double chance = (10 + luck(stage, person.seed) % 91) / 100.0;
    return goal + static_cast<int>(goal * most * chance * chance) / 10 * 10;
}

int starsOn(const Request& request, const GreatPerson& person, const Road& road) {
    const int last = road.reachedBy(request, person);
    const std::vector<int> goals = stageGoals::moneyOnMap(request.setup, road.first, last);
    int stars = 0;
    for (int stage = road.first; stage <= last; ++stage) {
        // The goals begin with the road's first stage, not with stage 0.
        const int goal = goals[static_cast<std::size_t>(stage - road.first)];
        if (goal > 0) stars += GameConfig::starsFor(earns(person, stage, goal), goal);
    }
    return stars;
}

Json describe(const Request& request, const std::string& id, const Json& name, const Json& networkId,
              const Json& picture) {
    Json person = Json::object({{"memid", id}, {"nickname", name}});
    if (isLinked(request)) {
        // Any network but this one goes by `twid`. A player without a network gets neither an id
        // of one nor a picture.
        person.set(request.player.get("network") == Json("facebook") ? "fbid" : "twid", networkId);
        person.set("icon_url", picture);
    }
    return person;
}

}  // namespace

std::span<const GreatPerson> all() {
    return PERSONS;
}

const GreatPerson* find(const Request& request, std::string_view id) {
    // The whole id is compared, with the prefix of this setup; the bare number finds nobody. The
    // pointer leads into the constant table and stays good.
    const auto person = std::ranges::find_if(PERSONS, [&](const GreatPerson& one) { return idOf(request, one) == id; });
    return person == PERSONS.end() ? nullptr : &*person;
}

std::string idOf(const Request& request, const GreatPerson& person) {
    return request.setup.playerPrefix + ":" + std::string(person.number);
}

void travel(const Request& request) {
    if (!isLinked(request)) return;
    for (const GreatPerson& person : PERSONS) {
        // The map comes first, since the level reached there decides which harder roads he may
        // travel.
        const int level = Road::map().travel(request, person);
        for (int area = 0; area < CoreConfig::areasWon(level); ++area) Road::harder(area).travel(request, person);
    }
}

int progress(const Request& request, const GreatPerson& person) {
    return Road::map().reachedBy(request, person);
}

int stars(const Request& request, const GreatPerson& person) {
    int all = starsOn(request, person, Road::map());
    for (int area = 0; area < CoreConfig::areasWon(progress(request, person)); ++area) {
        all += starsOn(request, person, Road::harder(area));
    }
    return all;
}

bool hasWon(const Request& request, const GreatPerson& person, int stage) {
    if (const StageEvent* const event = StageEvent::ofStage(stage)) {
        constexpr int DAYS = 28;  // in which he goes as far on the map as in an event each time that it comes
        const std::int64_t registered = request.player.get("registered", request.now).toInt64();
        const double days = event->timesOn(registered, request.now) * DAYS;
        // With a `timesOn` of 1 and 1.5 levels a day this is 28 * 1.5 = 42, so the event's first
        // 42 stages are won, at distances 0 to 41. With 0 none is.
        return stage - event->firstStage < days * person.levelsPerDay;
    }
    if (stage < Param::LEVELID_DIFF_EXTRA) return stage >= 0 && stage <= progress(request, person);
    const int area = CoreConfig::areaOfLevel(stage - Param::LEVELID_DIFF_EXTRA);
    // The area must be open to him before his place on its road counts.
    return area < CoreConfig::areasWon(progress(request, person)) &&
           stage <= Road::harder(area).reachedBy(request, person);
}

// Doesn't ask whether he has won the stage; `hasWon` tells that.
int score(const Request& request, const GreatPerson& person, int stage) {
    return earns(person, stage, stageGoals::of(request.setup, stage).money);
}

Json describe(const Request& request, const GreatPerson& person) {
    return describe(request, idOf(request, person), person.name, person.number,
                    networks::pictureOf(request.setup, person.number));
}

Json describePlayer(const Request& request) {
    const ServerPlayer& player = request.player;
    return describe(request, player.id(), player.get("nickname", ""), player.get("network_id", ""),
                    player.get("icon_url", ""));
}

bool isLinked(const Request& request) {
    return !request.player.get("network", "").toText().empty();
}

}  // namespace greatPersons
