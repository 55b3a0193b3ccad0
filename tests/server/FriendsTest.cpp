#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <functional>

#include "data/CoreConfig.h"
#include "data/Param.h"
#include "server/ServerClient.h"
#include "server/StageGoals.h"

namespace {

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
            return -1;
        });
    }

    // Gives their number.
    int expectRichWinners(int stage) {
        int winners = 0;
        const Json ranking = data("/stage/rank", Json::object({{"stage", stage}}))["ranking"];
        for (const Json& row : ranking.elements()) {
            if (row["memid"].toText() == "player.test:7") continue;
            ++winners;
            const int goal = stageGoals::of(server.setup(), stage).money;
            EXPECT_GE(row["high_score"].toInt(), goal) << "stage " << stage;
            EXPECT_LE(row["high_score"].toInt(), 3.5 * goal) << "stage " << stage;
        }
        return winners;
    }
    void expectWinners(int stage, const std::vector<int>& friends) {
        const auto hasPassed = [stage](int place) { return place >= stage; };
        EXPECT_EQ(expectRichWinners(stage), std::ranges::count_if(friends, hasPassed)) << "stage " << stage;
    }

private:
    std::vector<int> places(const std::function<int(const Json&)>& placeOf) {
        std::vector<int> all;
        const Json friends = data("/friend/progress")["friends"];
        for (const Json& person : friends.elements()) all.push_back(placeOf(person));
        return all;
    }
};

int countNear(const std::vector<int>& friends, int level) {
    return static_cast<int>(std::ranges::count_if(friends, [level](int one) { return std::abs(one - level) <= 8; }));
}

// How many stages the player wins on each evening, and how long he then stays away.
struct Habit {
    int wins, evenings, pause;
};

}  // namespace

TEST(Friends, TravelBesideThePlayerInSmallSteps) {
    for (const Habit habit : {Habit{12, 2, 1}, Habit{14, 7, 0}, Habit{3, 7, 0}, Habit{1, 1, 3}, Habit{5, 10, 40}}) {
        SCOPED_TRACE(habit.wins);
        Traveller player;
        int level = 9;
        player.win(level);
        std::vector<int> before = player.friendsOnMap();
        for (int day = 1; level < CoreConfig::MAX_MAP_ID && day < 300; ++day) {
            player.nextEvening();
            const std::vector<int> friends = player.friendsOnMap();
            ASSERT_EQ(friends.size(), before.size());
            std::vector<int> steps;
            for (std::size_t i = 0; i < friends.size(); ++i) steps.push_back(friends[i] - before[i]);
            const auto [least, most] = std::ranges::minmax(steps);
            EXPECT_GE(least, 0) << "nobody goes back";
            EXPECT_LE(most, habit.wins + 9) << "nobody leaps";
            EXPECT_LE(least, 3 * most / 4) << "each has a pace of his own";
            EXPECT_GE(countNear(friends, level), 3) << "on day " << day << " at level " << level;

            if (day % (habit.evenings + habit.pause) < habit.evenings) {
                level = std::min(level + habit.wins, CoreConfig::MAX_MAP_ID);
                player.win(level);
            }
            if (day % 10 == 0) player.expectWinners(level, friends);
            before = friends;
        }
        if (level < CoreConfig::MAX_MAP_ID) continue;
        for (int day = 0; day < 60; ++day) player.nextEvening();
        EXPECT_EQ(std::ranges::min(player.friendsOnMap()), level) << "they finish as well";
        for (const int stage : {1000, 1020, 2000, 2020}) player.expectRichWinners(stage);
    }
}

TEST(Friends, PlayTheHarderStagesOfLandsThatTheyHaveFinished) {
    int first = HARDER;
    for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
        SCOPED_TRACE(area);
        const int lastOnMap = CoreConfig::AREA_LEVEL_ID[static_cast<std::size_t>(area)], last = lastOnMap + HARDER;
        Traveller player;
        player.win(lastOnMap);
        std::vector<int> before(player.friendsOnMap().size(), -1);
        int level = first - 1;
        for (int day = 1; level < last; ++day) {
            const std::vector<int> friends = player.friendsIn(area), onMap = player.friendsOnMap();
            for (std::size_t i = 0; i < friends.size(); ++i) {
                EXPECT_GE(friends[i], before[i]) << "nobody goes back";
                if (friends[i] >= 0) EXPECT_GE(onMap[i], lastOnMap);
                if (before[i] >= 0) EXPECT_LE(friends[i] - before[i], 10) << "nobody leaps";
            }
            if (day > 6) EXPECT_GE(countNear(friends, level), 3) << "at " << level;
            if (day % 6 == 0) level = std::min(level + 8, last);
            player.win(day % 6 == 0 ? level : std::min(lastOnMap + 5 * day, CoreConfig::MAX_MAP_ID));
            player.expectWinners(std::max(level, first), friends);
            before = friends;
            player.nextEvening();
        }
        first = last + 1;
    }
}

TEST(Friends, StayWhereAnOlderServerShowedThem) {
    Traveller player;
    ServerPlayer(player.server.database(), "player.test:7").set("was_linked", true);
    player.win(100);
    for (int day = 0; day < 30; ++day) player.nextEvening();
    EXPECT_EQ(std::ranges::max(player.friendsOnMap()), 190) << "who began at level 40 and won 5 a day";
}
