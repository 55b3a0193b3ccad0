/*
 * Plays the weekly contest as a player would and checks its rules. Money fights, which the
 * greatest amount wins, take turns with time trials, which the shortest time wins. play() builds a
 * result for the week of client.now, /weekly/registgame takes it, and display() shows the ranking
 * and, once a week is over, how it ended and what it brought. The fixture's start moves on with
 * each play, so that results count as different plays. Tests move client.now to pass the time and
 * log in again on a new day.
 */
#include <gtest/gtest.h>

#include <map>
#include <set>
#include <utility>
#include <vector>

#include "data/StarLevelUtil.h"
#include "server/ServerClient.h"
#include "server/Week.h"

namespace {

struct WeeklyTest : testing::Test {
    WeeklyTest() {
        // The first morning of a money fight.
        const Week week = Week::at(ServerClient::START);
        // Every second week is a money fight: from a money week the next one is two weeks on, from
        // a trial only one.
        client.now = start = Week{week.number + (week.isMoneyFight() ? 2 : 1)}.begin() + 2 * HOUR;
        client.logIn("7");
    }

    void passAWeek() {
        client.now += 7 * DAY;
        client.logIn("7");  // the session has ended
    }
    // More than a look: the first call after the end of a week tells its outcome, and the next one
    // no longer does. Tests that need that answer must keep it.
    Json display(int stars = 40) { return client.data("/weekly/display", Json::object({{"total_stars", stars}})); }

    // Time and score carry the same number, so one helper serves both kinds of week. The result is
    // bound to the week in which it is built, so a test can build it now and hand it in after the
    // week has ended.
    Json play(int result, std::string_view status = "clear") {
        const Week week = Week::at(client.now);
        start += MINUTE;
        return Json::object({{"weekly_stage_mode", week.isMoneyFight() ? "weeklyStageMoney" : "weeklyStage"},
                             {"weekly_mission_id", week.number},
                             {"start_time", start},
                             {"end_time", start + 1},
                             {"time", result},
                             {"score", result},
                             {"status", status}});
    }
    // A money fight's result has the bonus for his stars in it.
    Json playWithStars(int plain, int stars) {
        // The rate has to be the server's own for these stars. At a rate of 0.3, for example, a
        // plain 20,000 would be sent as 26,000.
        const double rate = display(stars)["star_level_rate"].toNumber();
        Json result = play(static_cast<int>(plain * (1 + rate)));
        result.set("star_level_rate", rate);
        return client.data("/weekly/registgame", result);
    }
    // Among friends and in the country.
    std::pair<int, int> places(const std::string& number = "7") {
        const std::string id = "player.test:" + number;
        const Json around = client.data("/weekly/thisweeknationalrank")["this_week_national_ranking"];
        // The player must be in this list, since a -1 from placeOf would turn into a huge index.
        // Of the two results the first is an index from 0, the second a rank as the server counts
        // it.
        const auto placeInCountry = static_cast<std::size_t>(placeOf(around, id));
        return {placeOf(display()["this_week_ranking"], id), around[placeInCountry]["rank"].toInt()};
    }
    // Counts from 0 and gives -1 for somebody who isn't there.
    static int placeOf(const Json& ranking, std::string_view memid) {
        for (std::size_t i = 0; i < ranking.size(); ++i) {
            if (ranking[i]["memid"].toText() == memid) return static_cast<int>(i);
        }
        return -1;
    }

    // Who they are and what they have, but for the player.
    static std::vector<std::pair<std::string, int>> othersOf(const Json& ranking) {
        std::vector<std::pair<std::string, int>> others;
        for (const Json& row : ranking.elements()) {
            const std::string id = row["memid"].toText();
            // The sum is the result in either kind of week; it relies on the field that doesn't
            // count adding nothing.
            if (id != "player.test:7") others.emplace_back(id, row["score"].toInt() + row["fastest_time"].toInt());
        }
        return others;
    }

    ServerClient client;
    std::int64_t start = 0;  // of the latest play
};

TEST_F(WeeklyTest, GreaterMoneyBringsMore) {
    const Json rates = display()["this_week_score_rate"];
    EXPECT_GT(rates["money1"].toNumber(), 0);
    EXPECT_GT(rates["money2"].toNumber(), rates["money1"].toNumber());
    EXPECT_GT(rates["great"].toNumber(), rates["money2"].toNumber());
}

TEST_F(WeeklyTest, AWeekIsPlayedWonAndFollowedByTheNext) {
    Json week = display();
    EXPECT_TRUE(week["first_free_play"].toBool());
    EXPECT_EQ(week["this_week_stage_mode"].toInt(), 1);
    // Without a network there are seven rows, the player and six rivals, so index 6 is the last
    // place.
    EXPECT_EQ(week["this_week_ranking"][6]["rank"].toInt(), 0) << "no result yet, so the last one";

    const Json first = client.data("/weekly/registgame", play(100));
    EXPECT_TRUE(first["best_score"].toBool());
    const Json best = play(2'000'000'000);
    const Json won = client.data("/weekly/registgame", best);
    EXPECT_EQ(won["this_week_ranking"][0]["memid"].toText(), "player.test:7");
    EXPECT_EQ(won["overtake_memid"].size(), 6u) << "all rivals stood above 100";
    // The whole answer is compared, with the list of the overtaken: a result that is sent twice
    // must not be measured against itself.
    EXPECT_EQ(client.data("/weekly/registgame", best), won) << "the same play";
    EXPECT_FALSE(client.data("/weekly/registgame", play(3'000, "gameover"))["best_score"].toBool());
    EXPECT_FALSE(display()["daily_free_play"].toBool());
    EXPECT_FALSE(display().contains("last_week_ranking"));

    // Built before the week ends, so it belongs to the old week, and it would beat the best of
    // 2,000,000,000 if it still counted. Both numbers fit into 32 bits.
    const Json late = play(2'100'000'000);
    passAWeek();
    week = display();
    EXPECT_EQ(week["this_week_stage_mode"].toInt(), 0);
    EXPECT_EQ(week["last_week_ranking"][0]["memid"].toText(), "player.test:7");
    EXPECT_EQ(week["national_ranking_incentive"]["rank"].toInt(), 1);
    // Read after the display that brought the prizes, so that the comparison below shows whether a
    // second display adds to them.
    const Json held = client.data("/item/getitem")["items"];
    EXPECT_EQ(client.data("/member/getstatus")["weekly_mission_victory_count"]["first_rank"].toInt(), 1);
    EXPECT_FALSE(display().contains("last_week_ranking")) << "prizes come once";
    EXPECT_EQ(client.data("/item/getitem")["items"], held);
    EXPECT_FALSE(client.data("/weekly/registgame", late)["best_score"].toBool()) << "that week has been told";
}

TEST_F(WeeklyTest, AResultThatComesAfterTheEndCountsForItsWeek) {
    const Json late = play(2'000'000'000);
    passAWeek();
    // passAWeek() only logs in. No display has told the outcome yet, so the old week still takes
    // results, unlike in the test before.
    EXPECT_TRUE(client.data("/weekly/registgame", late)["best_score"].toBool());
    EXPECT_EQ(display()["last_week_ranking"][0]["memid"].toText(), "player.test:7");
}

TEST_F(WeeklyTest, AResultThatComesAgainAfterMonthsChangesNothing) {
    const Json result = play(2'000'000'000);
    const Json first = client.data("/weekly/registgame", result);
    client.now += 60 * DAY;
    client.logIn("7");
    const Json before = client.data("/member/getmember");
    const Json again = client.data("/weekly/registgame", result);
    EXPECT_EQ(again["this_week_ranking"][0]["memid"].toText(), "player.test:7");
    EXPECT_FALSE(again["best_score"].toBool());
    // Only the number of fields is compared, since their values may differ by now; the answer must
    // still be a complete one.
    EXPECT_EQ(again.members().size(), first.members().size());
    EXPECT_EQ(client.data("/member/getmember"), before);
}

TEST_F(WeeklyTest, TheFreePlayIsThatOfTheDayOnWhichItBegan) {
    const auto isFree = [this] { return display()["daily_free_play"].toBool(); };
    // Built today but handed in tomorrow: it uses up the very first free play and leaves
    // tomorrow's alone.
    const Json yesterdays = play(100);
    client.now += DAY;
    client.logIn("7");
    client.data("/weekly/registgame", yesterdays);
    EXPECT_TRUE(isFree());
    EXPECT_FALSE(display()["first_free_play"].toBool());

    // This one began on the day before. It is handed in after today's play and must not bring
    // today's free play back.
    const Json older = play(100);
    // Nine days ahead, and yet the play must count for today: today's free play is gone, and
    // tomorrow there is a new one.
    start = client.now + 9 * DAY;  // by a clock that is ahead
    client.data("/weekly/registgame", play(100));
    EXPECT_FALSE(isFree());
    client.data("/weekly/registgame", older);
    EXPECT_FALSE(isFree());
    client.now += DAY;
    client.logIn("7");
    EXPECT_TRUE(isFree());

    // The first round uses up today's free play, the second one plays a year later and then turns
    // the time back. The latest play now lies in the future, and today must still count as used.
    for (const int days : {365, -365}) {
        start = client.now;
        client.data("/weekly/registgame", play(100));
        client.now += days * DAY;
        client.logIn("7");
        client.data("/member/getmember");
    }
    EXPECT_FALSE(isFree()) << "for a year";
}

TEST_F(WeeklyTest, TheShortestTimeWinsATrial) {
    // The fixture begins in a money fight, so the week after it is a trial.
    passAWeek();
    EXPECT_TRUE(client.data("/weekly/registgame", play(8000))["best_score"].toBool());
    EXPECT_TRUE(client.data("/weekly/registgame", play(1))["best_score"].toBool());
    EXPECT_FALSE(client.data("/weekly/registgame", play(5000))["best_score"].toBool());
    EXPECT_EQ(display()["this_week_ranking"][0]["fastest_time"].toInt(), 1);
}

TEST_F(WeeklyTest, TheCountryStandsAroundThePlayer) {
    Json country = client.data("/weekly/thisweeknationalrank");
    EXPECT_EQ(country["this_week_national_ranking"].size(), 5u) << "also without a result";

    // One more than the middle one of the five rows should put the player into the middle himself,
    // with two rows above him and two below.
    const int middle = country["this_week_national_ranking"][2]["score"].toInt();
    client.data("/weekly/registgame", play(middle + 1));
    country = client.data("/weekly/thisweeknationalrank");
    const Json& top = country["this_week_national_ranking_top"];
    const Json& around = country["this_week_national_ranking"];
    ASSERT_EQ(top.size(), 30u);
    for (std::size_t i = 1; i < top.size(); ++i) EXPECT_LE(top[i]["score"].toInt(), top[i - 1]["score"].toInt());
    EXPECT_EQ(placeOf(around, "player.test:7"), 2);
    // No rank is left out or given twice: the fifth row is four below the first.
    EXPECT_EQ(around[4]["rank"].toInt(), around[0]["rank"].toInt() + 4);

    int counted = 0;
    for (const Json& range : country["this_week_national_range"].elements()) counted += range["count"].toInt();
    // The ranges count the whole country, so together they must hold more people than the last
    // rank on view.
    EXPECT_GT(counted, around[4]["rank"].toInt());
}

TEST_F(WeeklyTest, TheBestOfTheCountryAreOvertakenByOthersAndDifferEachTimeThatAStageComesBack) {
    std::set<int> results;
    const auto top = [this] {
        client.logIn("7");
        return client.data("/weekly/thisweeknationalrank")["this_week_national_ranking_top"];
    };
    for (int time = 0; time < 4; ++time) {
        const Json first = top();
        results.insert(first[0]["score"].toInt());
        client.now += 3 * DAY;
        const Json later = top();
        // Follows the first five of three days ago through the new list. For the first of them the
        // limit is 0 - 1 = -1, so any place will do except "not found"; each of the others must
        // stand below the one before him. Places 1, 3, 4, 6 and 9 would pass.
        for (int old = 0, place = 0; old < 5; ++old) {
            const int before =
                std::exchange(place, placeOf(later, first[static_cast<std::size_t>(old)]["memid"].toText()));
            EXPECT_GT(place, before - (old == 0)) << "nobody is gone, and the order is that of their results";
        }
        EXPECT_NE(othersOf(later), othersOf(first));
        // Goes on to the same moment of the week in which the same stage is back: one week for
        // each stage, less the three days that have passed already.
        client.now += (7 * static_cast<int>(WEEK_STAGES.size()) - 3) * DAY;
    }
    EXPECT_EQ(results.size(), 4u);
}

TEST_F(WeeklyTest, TheOwnRowHasTheChosenIcon) {
    client.data("/weekly/setname", Json::object({{"nickname", "やくそく"}, {"icon_id", 3}}));
    // Such an amount puts the player first, so row 0 is his own.
    const Json ranking = client.data("/weekly/registgame", play(2'000'000'000))["this_week_ranking"];
    EXPECT_EQ(ranking[0]["icon_id"].toInt(), 3);
}

TEST_F(WeeklyTest, ANameMayNotInsult) {
    const auto name = [](const char* text) { return Json::object({{"nickname", text}, {"icon_id", 3}}); };
    EXPECT_EQ(client.status("/weekly/setname", name("死ね")), "errors.setname.includengword");
    EXPECT_EQ(client.status("/weekly/setname", name("やくそく")), "0");
    EXPECT_EQ(display()["nickname"].toText(), "やくそく");
}

TEST_F(WeeklyTest, TheSamePlayBringsTheSamePlaceWithFewStarsAndWithMany) {
    std::set<std::pair<int, int>> all;
    // A beginner, somebody halfway and an old hand, each as a player of his own with the numbers
    // 135, 300 and 1600. Their plain amount is the same and only the bonus differs, so all three
    // must get the same places.
    for (const auto [level, stars] : {std::pair(14, 35), {85, 200}, {599, 1500}}) {
        const std::string number = std::to_string(100 + stars);
        client.logIn(number);
        client.link(number);
        client.data("/game/registgame", Json::object({{"stage", level}, {"start_time", start}, {"status", "clear"}}));
        const Json ranking = playWithStars(40'000, stars)["this_week_ranking"];
        all.insert(places(number));
        const int own = StarLevelUtil::getStarLevel(stars);
        // The others should be about as far as the player: at star level 10 they may be 6 + 0.6 *
        // 10 = 12 levels away.
        for (const Json& row : ranking.elements()) EXPECT_NEAR(row["star_level"].toInt(), own, 6 + 0.6 * own);
    }
    EXPECT_EQ(all.size(), 1u);
    // Being first would prove little, as any amount that is great enough gets there. This also
    // rules out the -1 of a missing row.
    EXPECT_GT(all.begin()->first, 0);
}

TEST_F(WeeklyTest, MoreStarsThanThereAreMakeNobodyPoor) {
    // The greatest int there is, so a calculation with the stars that overflowed would show up as
    // an amount below zero.
    const Json ranking = display(INT32_MAX)["this_week_ranking"];
    ASSERT_EQ(ranking.size(), 7u);
    // The player has no result and stands last, so only the six rows before his are checked.
    for (std::size_t i = 0; i < 6; ++i) EXPECT_GT(ranking[i]["score"].toInt(), 0) << ranking[i].write();
}

// From his first result on the player's stars change nothing for the others, who get better only each morning.
TEST_F(WeeklyTest, TheAmountsThatOneSeesAndBeatsAreBeaten) {
    const Json seen = display(100)["this_week_ranking"];
    // The amounts seen before the first result must be those he is then measured against.
    EXPECT_EQ(othersOf(playWithStars(20'000, 100)["this_week_ranking"]), othersOf(seen));

    const int aim = seen[2]["score"].toInt();
    // Many more stars between two results: the others must not move because of them.
    display(700);
    const Json won = client.data("/weekly/registgame", play(aim));
    std::set<std::string> overtaken;
    for (const Json& id : won["overtake_memid"].elements()) overtaken.insert(id.toText());
    for (const Json& row : seen.elements()) {
        // His first result is taken as 20,000 with a bonus of 0.3, so 26,000. Whoever stood above
        // that and not above the new amount has been overtaken, and nobody else.
        const bool stoodBetween = row["score"].toInt() > 20'000 * 1.3 && row["score"].toInt() <= aim;
        EXPECT_EQ(overtaken.contains(row["memid"].toText()), stoodBetween) << row.write();
    }
    EXPECT_EQ(won["this_week_ranking"][2]["memid"].toText(), "player.test:7") << "also with the same amount";
    EXPECT_EQ(othersOf(won["this_week_ranking"]), othersOf(seen));
    EXPECT_EQ(display(700)["this_week_ranking"], won["this_week_ranking"]);
}

TEST_F(WeeklyTest, WhoStandsSomewhereWhenTheLastDayBeginsGetsThatPlace) {
    for (const int result : {50'000, 5'000}) {  // the second one in the time trial of the next week
        // The others change for the last time on this morning, so from here on the place can be
        // relied upon.
        client.now = Week::at(client.now).end() - DAY;
        client.logIn("7");
        client.data("/weekly/registgame", play(result));
        const auto [place, rank] = places();
        const auto others = othersOf(display()["this_week_ranking"]);
        // To the last millisecond of the week; the step after it leads into the next one.
        client.now += DAY - 1;
        EXPECT_EQ(places(), std::pair(place, rank));
        ++client.now;
        client.logIn("7");
        // Other stars than before, which must not change how the old week ended.
        const Json told = display(700);
        EXPECT_EQ(placeOf(told["last_week_ranking"], "player.test:7"), place);
        EXPECT_EQ(othersOf(told["last_week_ranking"]), others);
        EXPECT_EQ(told["national_ranking_incentive"]["rank"].toInt(), rank);
    }
}

TEST_F(WeeklyTest, WhoPlaysVeryWellIsAmongTheBestOfTheCountryAndNotYetFirst) {
    for (const int result : {97'000, 5'600}) {  // the second one in the time trial of the next week
        // In the last millisecond nobody else gets better any more, so this rank is the final one.
        // The step at the end of the loop opens the next week for the second result.
        client.now = Week::at(client.now).end() - 1;
        client.logIn("7");
        client.data("/weekly/registgame", play(result));
        const int rank = places().second;
        EXPECT_GT(rank, 20);
        EXPECT_LT(rank, 150);
        ++client.now;
    }
}

TEST_F(WeeklyTest, TheOrderChangesFromWeekToWeek) {
    std::map<std::string, int> led;
    for (int week = 0; week < 52; ++week) {
        // The player never has a result here, so it is always one of the others who leads.
        ++led[display()["this_week_ranking"][0]["memid"].toText()];
        passAWeek();
    }
    EXPECT_GE(led.size(), 4u);
    // Leading in 30 or more of the 52 weeks would make somebody the usual winner.
    for (const auto& [who, weeks] : led) EXPECT_LT(weeks, 30) << who;
}

TEST_F(WeeklyTest, ABetterPlaceBringsMoreCoins) {
    int before = 100;
    for (const int result : {2'000'000'000, 105'000, 20'000}) {
        // Each result belongs to a player of his own, so that no prize depends on an earlier one.
        // They go from the best to the worst, and the coins must fall with them.
        client.logIn(std::to_string(result));
        client.data("/weekly/registgame", play(result));
        client.now += 7 * DAY;
        client.logIn(std::to_string(result));
        const Json prize = display()["national_ranking_incentive"];
        int coins = 0;
        for (const Json& item : prize["items"].elements()) coins += item["gift_count"].toInt();
        EXPECT_LT(coins, before) << prize.write();
        before = coins;
        // Back into the same week, so that all three are measured against the same country.
        client.now -= 7 * DAY;
    }
    EXPECT_GT(before, 0);
}

TEST_F(WeeklyTest, NobodysStarLevelFalls) {
    client.link("7");
    std::map<std::string, int> levels;
    for (int week = 0; week < 20; ++week) {
        // The division drops the rest: 400 stars in weeks 0 to 4, 420 in weeks 5 to 9, and 460 at
        // the end.
        const Json ranking = display(400 + 20 * (week / 5))["this_week_ranking"];
        for (const Json& row : ranking.elements()) {
            // Somebody new starts at level 0 here, so his first row passes.
            int& level = levels[row["memid"].toText()];
            EXPECT_GE(row["star_level"].toInt(), level) << row.write();
            level = row["star_level"].toInt();
        }
        passAWeek();
    }
}

TEST_F(WeeklyTest, TheOthersOvertakeEachOtherInMostWeeksAndNobodyGetsWorse) {
    constexpr int WEEKS = 30, FRIENDS_AND_RIVALS = 18;
    client.link("7");
    // The fixture begins two hours into the week. From its very beginning seven steps of a day
    // fill it exactly, and each of them ends where a morning starts.
    client.now = Week::at(client.now).begin();
    int weeksWithNewPlaces = 0, better = 0;
    for (int week = 0; week < WEEKS; ++week) {
        const bool isMoneyFight = Week::at(client.now).isMoneyFight();
        std::vector<std::pair<std::string, int>> before;
        bool hasNewPlaces = false;
        for (int day = 0; day < 7; ++day) {
            client.logIn("7");
            const auto others = othersOf(display()["this_week_ranking"]);
            ASSERT_EQ(others.size(), FRIENDS_AND_RIVALS);
            std::map<std::string, int> now(others.begin(), others.end());
            for (std::size_t place = 0; place < before.size(); ++place) {
                const auto& [who, result] = before[place];
                // Better means more in a money fight and less in a trial; staying the same is
                // allowed in both.
                EXPECT_TRUE(isMoneyFight ? now[who] >= result : now[who] <= result) << who;
                better += now[who] != result;
                // Somebody else in a place than on the day before means that one has overtaken
                // another.
                hasNewPlaces = hasNewPlaces || who != others[place].first;
            }
            client.now += DAY - 1;
            EXPECT_EQ(othersOf(display()["this_week_ranking"]), others) << "results change only in the morning";
            ++client.now;
            before = others;
        }
        weeksWithNewPlaces += hasNewPlaces;
    }
    EXPECT_GT(weeksWithNewPlaces, WEEKS * 3 / 4);
    // A week has six mornings with a day before them to compare, so 30 * 6 * 18 = 3240 chances to
    // get better. Between 810 and 2430 of them must be used.
    constexpr int MORNINGS = WEEKS * 6 * FRIENDS_AND_RIVALS;
    EXPECT_GT(better, MORNINGS / 4);
    EXPECT_LT(better, MORNINGS * 3 / 4) << "nobody has days without a better result";
}

TEST_F(WeeklyTest, NobodyHasMoreStarsThanThereAre) {
    constexpr int ALL = 3750;
    // Half of all stars, nearly all and all of them: the closer the player is to the end, the less
    // room there is above him.
    for (const int stars : {ALL / 2, ALL - 400, ALL}) {
        display(stars);
        std::map<int, int> levels;
        const Json country = client.data("/weekly/thisweeknationalrank");
        for (const Json& row : country["this_week_national_ranking_top"].elements())
            ++levels[row["star_level"].toInt()];
        EXPECT_LE(levels.rbegin()->first, StarLevelUtil::getStarLevel(ALL));
        // Simply cutting the levels off at the highest would give it to a crowd, so fewer than ten
        // of the best may share one.
        for (const auto& [level, persons] : levels) EXPECT_LT(persons, 10) << "so many have ★" << level;
    }
}

// Over many weeks, by the places that the page of prizes names.
TEST_F(WeeklyTest, TheSamePlaysBringAsManyCoinsWithFriendsAsAlone) {
    constexpr int WEEKS = 100;
    std::map<std::string, int> coins;
    for (int week = 0; week < WEEKS; ++week) {
        const bool isMoneyFight = Week::at(client.now).isMoneyFight();
        for (const std::string number : {"8", "9"}) {
            client.logIn(number);
            // Player 9 has friends and player 8 has none, and otherwise they do the same.
            if (number == "9") client.link(number);
            // These are the coins for the week before, so the display comes ahead of the new
            // result. The first week brings nothing, and the prizes of the last one are left out
            // for both.
            coins[number] += display()["gift_count"].toInt();
            // Both get slowly better: 65,000 in week 10 if it is a money fight, 6,890 in week 11
            // if it is a trial.
            client.data("/weekly/registgame", play(isMoneyFight ? 60'000 + week * 500 : 7'000 - week * 10));
        }
        client.now += 7 * DAY;
    }
    EXPECT_NEAR(coins["9"], coins["8"], coins["8"] * 0.15);
    EXPECT_GT(coins["8"], 3 * WEEKS);
}

TEST_F(WeeklyTest, ThePageOfPrizesSaysWhatItsReaderWins) {
    struct Case {
        std::string number;
        std::string_view row;
        int coins;
    };
    // Alone the third place brings 3 coins, with friends each of the first three places brings 10.
    // The page must name the same number that the week then pays.
    for (const auto& [number, row, coins] : {Case{"8", "3位</td><td>3枚", 3}, {"9", "1〜3位</td><td>10枚", 10}}) {
        client.now = Week::at(client.now).end() - DAY;
        client.logIn(number);
        if (number == "9") client.link(number);
        const Json week = display();
        const std::string address = week["present_url"].toText();
        // answer() takes path and query apart. Without a question mark the path simply runs to the
        // end of the address.
        const std::size_t path = address.find("/static/"), mark = address.find('?');
        const std::string query = mark == address.npos ? "" : address.substr(mark + 1);
        const std::string page =
            client.server.answer(address.substr(path, mark - path), "", client.now, {.query = query}).body;
        EXPECT_NE(page.find(row), page.npos) << page;

        // An equal amount is enough, because the player is placed before those who have the same.
        client.data("/weekly/registgame", play(week["this_week_ranking"][2]["score"].toInt()));  // he is third
        client.now += DAY;
        client.logIn(number);
        EXPECT_EQ(display()["gift_count"].toInt(), coins);
        // From the start of the new week back to that of the old one, so that the second reader
        // plays in the same week.
        client.now -= 7 * DAY;
    }
}

// In those that older versions began, the others get better each morning by the same amount.
TEST_F(WeeklyTest, AWeekThatAnOlderVersionBeganGoesOnAsItDid) {
    client.link("7");
    // A result has to be there first, for without its row the update below would change nothing.
    playWithStars(60'000, 100);
    // NULL here is what marks a week as begun by an older version.
    client.server.database().run("UPDATE weekly_bests SET has_rests = NULL", {});
    std::map<std::string, std::vector<int>> results;
    for (int day = 0; day < 7; ++day) {
        client.logIn("7");
        for (const auto& [who, result] : othersOf(display(100)["this_week_ranking"])) results[who].push_back(result);
        // The player gets better each day too, which must not disturb the steps of the others.
        client.data("/weekly/registgame", play(80'000 + day));
        client.now += DAY;
    }
    client.logIn("7");
    for (const auto& [who, result] : othersOf(display(100)["last_week_ranking"])) {
        const std::vector<int>& days = results[who];
        // The week must end with the results of its last day, without one more step on the way
        // into the next.
        EXPECT_EQ(result, days.back()) << who;
        // The first step is the measure for all the others; the 1 leaves room for rounding.
        for (std::size_t day = 1; day < days.size(); ++day)
            EXPECT_NEAR(days[day] - days[day - 1], days[1] - days[0], 1);
    }
}

// Older versions noted the result alone, and everybody else had less.
TEST_F(WeeklyTest, AResultOfAnOlderVersionKeepsItsPlace) {
    client.link("7");
    playWithStars(85'000, 0);  // with which he was first
    // Leaves the result without its bonus, as an older version would have noted it.
    client.server.database().run("UPDATE weekly_bests SET bonus = NULL", {});
    const Json ranking = display()["this_week_ranking"];
    EXPECT_EQ(placeOf(ranking, "player.test:7"), 0);
    // A better result with many more stars, which now does have a bonus, must leave the others as
    // the old one showed them.
    const Json better = playWithStars(90'000, 700);
    EXPECT_EQ(othersOf(better["this_week_ranking"]), othersOf(ranking));
    client.now = Week::at(client.now).end();
    client.logIn("7");
    EXPECT_EQ(placeOf(display()["last_week_ranking"], "player.test:7"), 0);
}

}  // namespace
