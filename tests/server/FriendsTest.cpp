/*
 * Lets a player win stages evening by evening and watches how the server moves his friends.
 * Traveller reports a win, moves the clock on by a day and asks where the friends are; the tests
 * compare these places from one morning to the next. They limit steps, distances and scores, and
 * check that the rankings of the stages tell the same story as the map. Most tests try several
 * dozen evenings, so that rare jumps and slow drifts show as well.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <functional>
#include <map>

#include "data/CoreConfig.h"
#include "data/Param.h"
#include "server/ServerClient.h"
#include "server/StageGoals.h"

namespace {

// Added to a stage of the map, it gives the number of the harder one, as in lastOnMap + HARDER
// below.
constexpr int HARDER = Param::LEVELID_DIFF_EXTRA;

// A player who has friends, and wins some stages in an evening.
class Traveller : public ServerClient {
public:
    Traveller() {
        logIn("7");
        link("7");
    }

    void nextEvening() {
        now += DAY;
        logIn("7");
    }

    // On each of the evenings, from the stage after that one on. Gives where friends stand on the mornings after.
    std::vector<std::vector<int>> live(int evenings, int wins, int& level) {
        std::vector<std::vector<int>> mornings;
        for (int day = 0; day < evenings; ++day) {
            // Reports the last stage of the evening and leaves out those between: from 9 with 5
            // wins come 14, 19 and so on. The caller's level moves along, and with no wins nothing
            // is sent.
            if (wins > 0) win(level += wins);
            nextEvening();
            mornings.push_back(friendsOnMap());
        }
        return mornings;
    }

    void win(int stage) {
        data("/game/registgame", Json::object({{"stage", std::to_string(stage)},
                                               {"area", 0},
                                               {"start_time", now},
                                               {"score", 20000},
                                               {"get_star", 1},
                                               {"status", "clear"}}));
    }

    std::vector<int> friendsOnMap() {
        return places([](const Json& person) { return person["stage"].toInt(); });
    }
    std::vector<int> friendsIn(int area) {
        return places([area](const Json& person) {
            for (const Json& land : person["extra_stage"].elements()) {
                if (land["area"].toInt() == area) return land["stage"].toInt();
            }
            // Marks a friend who hasn't begun the harder stages of this land.
            return -1;
        });
    }

    // Gives their number.
    int expectRichWinners(int stage) {
        int winners = 0;
        const Json ranking = data("/stage/rank", Json::object({{"stage", stage}}))["ranking"];
        for (const Json& row : ranking.elements()) {
            // The player's own score is a fixed 20000 and has nothing to do with the goal.
            if (row["memid"].toText() == "player.test:7") continue;
            ++winners;
            const int goal = stageGoals::of(server.setup(), stage).money;
            EXPECT_GE(row["high_score"].toInt(), goal) << "stage " << stage;
            EXPECT_LE(row["high_score"].toInt(), 3.5 * goal) << "stage " << stage;
        }
        return winners;
    }
    // The ranking must have as many friends as have come to the stage or passed it. The places
    // have to be from the same day as the ranking, since friends move on with the clock.
    void expectWinners(int stage, const std::vector<int>& friends) {
        const auto hasPassed = [stage](int place) { return place >= stage; };
        EXPECT_EQ(expectRichWinners(stage), std::ranges::count_if(friends, hasPassed)) << "stage " << stage;
    }

private:
    // Keeps the order of the server's answer. The tests rely on index i being the same friend on
    // all days.
    std::vector<int> places(const std::function<int(const Json&)>& placeOf) {
        std::vector<int> all;
        const Json friends = data("/friend/progress")["friends"];
        for (const Json& person : friends.elements()) all.push_back(placeOf(person));
        return all;
    }
};

int countNear(const std::vector<int>& friends, int level) {
    return static_cast<int>(std::ranges::count_if(friends, [level](int one) { return std::abs(one - level) <= 10; }));
}

// How many stages the player wins on each evening, and how long he then stays away.
struct Habit {
    int wins, evenings, pause;
};

}  // namespace

TEST(Friends, TravelBesideThePlayerInSmallSteps) {
    for (const Habit habit : {Habit{10, 1, 0}, Habit{12, 2, 1}, Habit{14, 7, 0}, Habit{30, 1, 19}, Habit{3, 7, 0},
                              Habit{1, 1, 3}, Habit{5, 10, 40}}) {
        SCOPED_TRACE(habit.wins);
        Traveller player;
        int level = 9;
        player.win(level);
        std::vector<int> before = player.friendsOnMap();
        for (int day = 1; level < CoreConfig::MAX_MAP_ID && day < 300; ++day) {
            player.nextEvening();
            const std::vector<int> friends = player.friendsOnMap();
            // Stops the test if a friend is missing, as the loop below reads both lists by the
            // same index.
            ASSERT_EQ(friends.size(), before.size());
            std::vector<int> steps;
            for (std::size_t i = 0; i < friends.size(); ++i) steps.push_back(friends[i] - before[i]);
            const auto [least, most] = std::ranges::minmax(steps);
            EXPECT_GE(least, 0) << "nobody goes back";
            EXPECT_LE(most, 21) << "nobody leaps";
            // Beside a player who wins more than 12 in an evening, one friend within ten stages is
            // enough; otherwise it takes four.
            EXPECT_GE(countNear(friends, level), habit.wins > 12 ? 1 : 4) << "on day " << day << " at level " << level;

            // Evenings and pause make one cycle: with Habit{12, 2, 1} he plays on days 1, 3 and 4
            // and rests on 2 and 5.
            if (day % (habit.evenings + habit.pause) < habit.evenings) {
                level = std::min(level + habit.wins, CoreConfig::MAX_MAP_ID);
                player.win(level);
            }
            if (day % 10 == 0) player.expectWinners(level, friends);
            before = friends;
        }
        // Slow habits may not reach the end of the map in 300 days, and then there is no finish to
        // check.
        if (level < CoreConfig::MAX_MAP_ID) continue;
        for (int day = 0; day < 60; ++day) player.nextEvening();
        EXPECT_EQ(std::ranges::min(player.friendsOnMap()), level) << "they finish as well";
        for (const int stage : {1000, 1020, 2000, 2020}) player.expectRichWinners(stage);
    }
}

TEST(Friends, RestOnSomeDaysAndWinManyOnOthers) {
    Traveller player;
    int level = 9;
    player.win(level);
    std::vector<int> before = player.friendsOnMap(), rests(before.size()), greatDays(before.size());
    std::map<std::size_t, int> leads;
    for (const std::vector<int>& morning : player.live(60, 5, level)) {
        for (std::size_t i = 0; i < morning.size(); ++i) {
            // The comparison adds 1 or 0, so this counts the mornings on which the friend hasn't
            // moved.
            rests[i] += morning[i] == before[i];
            // Eight stages are more than the five that the player wins.
            greatDays[i] += morning[i] >= before[i] + 8;
        }
        // If several share the lead, the first of them gets the day.
        ++leads[static_cast<std::size_t>(std::ranges::max_element(morning) - morning.begin())];
        before = morning;
    }
    EXPECT_GE(std::ranges::min(rests), 5);
    EXPECT_GE(std::ranges::min(greatDays), 5);
    EXPECT_GE(leads.size(), 8U) << "who leads changes";
    for (const auto& [who, days] : leads) EXPECT_LE(days, 20) << who;
}

TEST(Friends, HaveWonMostOfTheStagesThatThePlayerComesTo) {
    constexpr int WINS = 10, EVENINGS = 40;
    Traveller player;
    int alone = 0;
    for (int level = 9; level < WINS * EVENINGS; player.nextEvening()) {
        const int furthest = std::ranges::max(player.friendsOnMap());
        player.win(level += WINS);
        // Counts tonight's stages that no friend had reached: up to level 49 with the best friend
        // at 45 makes 4. The clamp gives 0 if a friend is ahead and at most 10 if all are far
        // behind.
        alone += std::clamp(level - furthest, 0, WINS);
    }
    // A fifth of the 400 stages, so fewer than 80.
    EXPECT_LT(alone, WINS * EVENINGS / 5);
}

TEST(Friends, GoOnALittleWhileThePlayerRests) {
    Traveller player;
    int level = 9;
    player.win(level);
    player.live(20, 5, level);
    const std::vector<std::vector<int>> mornings = player.live(28, 0, level);
    // Somebody still moves in the second week of the rest.
    EXPECT_NE(mornings[7], mornings[13]);
    for (const std::vector<int>& morning : mornings) {
        EXPECT_GE(countNear(morning, level), 4);
        EXPECT_LE(std::ranges::max(morning), level + 30);
    }
}

// As far as the rankings of the stages show it.
TEST(Friends, HaveTheStarsThatTheirMoneyBrings) {
    Traveller player;
    player.win(110);
    std::map<std::string, int> stars;
    // Goes from 0 to 130 and then jumps to the harder stages. A friend beyond 130 would have stars
    // that this sum lacks, and the comparison below would fail.
    for (int stage = 0; stage <= HARDER + 99; stage = stage == 130 ? HARDER : stage + 1) {
        const int goal = stageGoals::of(player.server.setup(), stage).money;
        const Json ranking = player.data("/stage/rank", Json::object({{"stage", stage}}))["ranking"];
        for (const Json& row : ranking.elements()) {
            const int money = row["high_score"].toInt();
            // Three stars from twice the goal, two from one and a half times, in whole numbers to
            // avoid rounding: with a goal of 10000, 14999 brings one star and 15000 two.
            stars[row["memid"].toText()] += money >= 2 * goal ? 3 : 2 * money >= 3 * goal ? 2 : 1;
        }
    }
    const Json friends = player.data("/friend/progress")["friends"];
    EXPECT_EQ(friends.size(), 12U);
    for (const Json& person : friends.elements()) {
        EXPECT_EQ(person["total_stars"].toInt(), stars[person["memid"].toText()]) << person["nickname"].toText();
    }
}

TEST(Friends, PlayTheHarderStagesOfLandsThatTheyHaveFinished) {
    int first = HARDER;
    for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
        SCOPED_TRACE(area);
        // The harder stages of the lands follow each other, so the next land begins at last + 1.
        const int lastOnMap = CoreConfig::AREA_LEVEL_ID[static_cast<std::size_t>(area)], last = lastOnMap + HARDER;
        Traveller player;
        player.win(lastOnMap);
        std::vector<int> before(player.friendsOnMap().size(), -1);
        // One before the first harder stage: the player has won none of them yet.
        int level = first - 1;
        for (int day = 1; level < last; ++day) {
            const std::vector<int> friends = player.friendsIn(area), onMap = player.friendsOnMap();
            for (std::size_t i = 0; i < friends.size(); ++i) {
                EXPECT_GE(friends[i], before[i]) << "nobody goes back";
                // Whoever plays here must have finished the land on the map.
                if (friends[i] >= 0) EXPECT_GE(onMap[i], lastOnMap);
                // The way from -1 to the first harder stage is a beginning, not a leap, so it
                // isn't measured.
                if (before[i] >= 0) EXPECT_LE(friends[i] - before[i], 21) << "nobody leaps";
            }
            if (day > 6) EXPECT_GE(countNear(friends, level), 3) << "at " << level;
            if (day % 6 == 0) level = std::min(level + 8, last);
            // On five days of six he goes on along the map, five stages further a day, and on the
            // sixth he wins eight harder ones.
            player.win(day % 6 == 0 ? level : std::min(lastOnMap + 5 * day, CoreConfig::MAX_MAP_ID));
            // Until his first harder win, level lies before this land, so its first stage is
            // checked instead.
            player.expectWinners(std::max(level, first), friends);
            before = friends;
            player.nextEvening();
        }
        first = last + 1;
    }
}

TEST(Friends, StayWhereAnOlderServerShowedThem) {
    Traveller player;
    // Sets the mark directly in the stored player, as a database from that server would have it.
    ServerPlayer(player.server.database(), "player.test:7").set("was_linked", true);
    player.win(100);
    for (int day = 0; day < 30; ++day) player.nextEvening();
    // 40 + 30 * 5 = 190, whatever the player himself wins.
    EXPECT_EQ(std::ranges::max(player.friendsOnMap()), 190) << "who began at level 40 and won 5 a day";
}
