/*
 * Plays through the stage events against a server whose clock the tests set themselves. They cover
 * the calendar of the events, the friends' progress, the stars in a course, and sets of items that
 * are given once each time an event comes. Several tests repeat a request or move the clock far
 * ahead or back, because the server has to recognize what it has already counted. Logging in again
 * follows most jumps of the clock.
 */
#include <gtest/gtest.h>

#include <array>

#include "server/ServerClient.h"
#include "server/StageEvent.h"
#include "server/Week.h"

namespace {

struct EventsTest : testing::Test {
    EventsTest() { client.logIn("7"); }

    Json play(int level, int stars, std::string_view status = "clear") {
        // Gives each play a start time of its own. The server takes a result with the same start
        // for a repeated one, which sendAgain() below makes use of.
        start += MINUTE;
        const Json result = Json::object({{"stage", std::to_string(1000 + level)},
                                          {"area", -1},
                                          {"event_id", "1_matsuri"},
                                          {"start_time", start},
                                          {"end_time", start + 1},
                                          {"score", 5000},
                                          {"get_star", stars},
                                          {"status", status}});
        return client.data("/game/registgame", result);
    }
    Json courses() { return client.data("/specialstage/display", Json::object({{"event_id", "1_matsuri"}}))["course"]; }

    ServerClient client;
    std::int64_t start = ServerClient::START;
};

TEST_F(EventsTest, EachIsOnForThreeWeeksAndAwayForOneByTurns) {
    // The four weeks of a cycle: the second event alone, both, the first alone, both. So each is
    // missing in one week of four.
    const std::array<std::string, 4> weeks{"「海底たんけん」開催中！", "「ロメカまつり」と「海底たんけん」開催中！",
                                           "「ロメカまつり」開催中！", "「ロメカまつり」と「海底たんけん」開催中！"};
    for (const StageEvent& event : StageEvent::all()) EXPECT_LE(event.begin(0), 0) << "by a clock that was never set";
    const std::int64_t monday = Week::at(client.now).begin();
    // Two cycles, to see that the order comes again.
    for (std::size_t week = 0; week < 2 * weeks.size(); ++week) {
        const std::int64_t begin = monday + static_cast<std::int64_t>(week) * 7 * DAY;
        // The first and the last moment of the week, where a wrong border would show.
        for (const std::int64_t moment : {begin, begin + 7 * DAY - 1}) {
            client.now = moment;
            client.logIn("7");
            const Json update = client.data("/app/update");
            EXPECT_EQ(update["specialstage_ticker"].toText(), weeks[week % weeks.size()]);
            // One event in even weeks, two in odd ones.
            EXPECT_EQ(update["specialstage_list"].size(), 1 + week % 2);
            for (const Json& event : update["specialstage_list"].elements()) {
                EXPECT_LE(event["event_start_time"].toInt64(), moment);
                EXPECT_GE(event["event_end_time"].toInt64(), moment);
            }
        }
    }
}

TEST_F(EventsTest, FriendsGoOnWhileItIsOnAndKeepWhatTheyHaveWon) {
    const StageEvent& event = *StageEvent::find("1_matsuri");
    // Adds up the rankings of the first stage in each course. Player 8 hasn't played, so the rows
    // are those of friends.
    const auto wins = [this, &event] {
        client.logIn("8");
        std::size_t sum = 0;
        for (int course = 0; course < StageEvent::COURSES; ++course) {
            const int stage = event.firstStage + course * StageEvent::LEVELS_IN_A_COURSE;
            sum += client.data("/stage/rank", Json::object({{"stage", stage}}))["ranking"].size();
        }
        return sum;
    };
    // A cycle has 28 days, so this is two days into the next time that the event comes.
    client.now = event.begin(client.now) + (28 + 2) * DAY;
    client.logIn("8");
    client.link("8");
    const std::size_t first = wins();
    EXPECT_GT(first, 0u) << "who begins in the midst of it is behind others";
    std::size_t before = first;
    for (int day = 0; day < 60; ++day, client.now += DAY) {
        const std::size_t now = wins();
        // The number may stay or grow, but it grows only if the event was on the day before.
        EXPECT_TRUE(now == before || (now > before && event.isOn(client.now - DAY))) << day;
        before = now;
    }
    EXPECT_GT(before, first);
}

TEST_F(EventsTest, ACourseIsKnownUpToItsLastPlay) {
    EXPECT_EQ(courses().size(), 0u) << "an empty list would count as a visit";
    EXPECT_EQ(play(0, 0, "reset")["specialstage_stars"].toInt(), 0);
    EXPECT_EQ(courses().size(), 0u);

    EXPECT_TRUE(play(6, 2)["is_first_clear"].toBool());
    // Fewer stars than before change nothing: the 2 stay, and with the 3 of the next level they
    // make 5.
    const Json again = play(6, 1);
    EXPECT_FALSE(again["is_first_clear"].toBool());
    EXPECT_FALSE(again["update_stars"].toBool());
    EXPECT_EQ(play(7, 3)["specialstage_stars"].toInt(), 5);
    EXPECT_EQ(client.data("/member/getmember")["specialstage_stars"].toInt(), 5);

    const Json known = courses();
    ASSERT_EQ(known.size(), 1u);
    EXPECT_EQ(known[0]["course_id"].toInt(), 1);
    // Course 1 starts at level 5, so playing 6 and 7 gives places for 5, 6 and 7, and level 6 has
    // index 1.
    ASSERT_EQ(known[0]["progress"].size(), 3u) << "the level before them has a place, too";
    EXPECT_EQ(known[0]["progress"][1]["stars"].toInt(), 2);
    EXPECT_EQ(client.data("/map/eachstage")["each_stage"].size(), 0u) << "they are no levels of the map";
}

TEST_F(EventsTest, ASetOfItemsIsGivenOnceAndToldAgainUntilTheNextPlay) {
    const Json prize = Json::object({{"event_id", "2_ocean"}, {"incentive_no", 28}});
    const Json given = client.data("/member/openincentive", prize);
    EXPECT_EQ(given["items"][0]["gift_count"].toInt(), 3);
    // The same request gets the same answer but no more items, as the count of 3 below shows.
    EXPECT_EQ(client.data("/member/openincentive", prize), given);
    EXPECT_EQ(client.data("/item/getitem")["items"][0]["total_count"].toInt(), 3);
    // Any new play ends the repeating, even this one, which belongs to the other event.
    play(0, 1);
    EXPECT_EQ(client.status("/member/openincentive", prize), "errors.member.alreadygetincentive");
}

TEST_F(EventsTest, ASetOfItemsIsWonAnewEachTimeThatTheEventComes) {
    const StageEvent& event = *StageEvent::find("2_ocean");
    const Json prize = Json::object({{"event_id", event.id}, {"incentive_no", 28}});
    const auto winsIt = [&] {
        client.logIn("7");
        start = client.now;
        play(0, 1);
        return client.status("/member/openincentive", prize) == "0";
    };
    // Makes the stored sets look like those of a database that didn't note when the event began.
    const auto useOlderDatabase = [this] {
        client.server.database().execute("UPDATE incentives SET event_begin = NULL");
    };
    client.now = event.begin(client.now) + 28 * DAY;
    for (const bool isOlder : {false, true, true, false}) {
        // A day before the end the set can be won; a minute after the end it can't.
        client.now = event.end(client.now) - DAY;
        EXPECT_TRUE(winsIt());
        if (isOlder) useOlderDatabase();
        client.now += DAY + MINUTE;
        EXPECT_FALSE(event.isOn(client.now));
        EXPECT_FALSE(winsIt()) << "the play ended later than the event";
        if (isOlder) useOlderDatabase();
        // The event stays away for 7 days, so 14 days lead a week into its next time.
        client.now += 14 * DAY;
    }
    client.logIn("7");
    // Three items for each of the four times, whether or not the database was an older one.
    EXPECT_EQ(client.data("/item/getitem")["items"][0]["total_count"].toInt(), 4 * 3);
}

TEST_F(EventsTest, AClockThatJumpsBringsNoSetOfItemsTwice) {
    const StageEvent& event = *StageEvent::find("2_ocean");
    const std::int64_t today = event.begin(client.now) + DAY;
    // Moves the clock and the play to the given time together, so the play itself falls into the
    // event.
    const auto winsItAt = [&](std::int64_t now) {
        client.now = start = now;
        client.logIn("7");
        client.data("/member/getmember");
        play(0, 1);
        return client.status("/member/openincentive", Json::object({{"event_id", event.id}, {"incentive_no", 28}})) ==
               "0";
    };
    EXPECT_TRUE(winsItAt(today));
    // 364 days are 13 cycles of 28, so the event is on here as well, and only what was won before
    // can refuse the set.
    EXPECT_FALSE(winsItAt(today - 364 * DAY));
    EXPECT_TRUE(winsItAt(today + 364 * DAY));
    EXPECT_FALSE(winsItAt(today + HOUR));
    // The set won 364 days ahead doesn't keep the player from those in between.
    EXPECT_TRUE(winsItAt(today + 28 * DAY)) << "the next time it comes again";
}

TEST_F(EventsTest, AnAnswerIsKeptForTwoWeeksAndItsResultCountsOnceForEver) {
    start = client.now - 21 * DAY;
    const auto sendAgain = [this] {
        client.logIn("7");
        client.data("/member/getmember");
        // Takes back the minute that play() adds, so the same start time is sent again.
        start -= MINUTE;
        return play(0, 3);
    };
    const Json first = play(0, 3);
    EXPECT_TRUE(first["is_first_clear"].toBool());
    client.now += 13 * DAY;
    // After 13 days the answer is still kept and comes back unchanged.
    EXPECT_EQ(sendAgain(), first);
    client.now += 2 * DAY;
    // After 15 days the answer is gone, so it is made anew, but the result must not count again:
    // the stars stay, and the score is still that of one play.
    const Json later = sendAgain();
    EXPECT_FALSE(later["is_first_clear"].toBool());
    EXPECT_EQ(later["specialstage_stars"], first["specialstage_stars"]);
    EXPECT_EQ(later.members().size(), first.members().size());
    EXPECT_EQ(client.data("/member/getmember")["total_score"].toInt(), 5000);

    // Moves the clock, sends requests that give the server a chance to clear up, and counts the
    // answers left.
    const auto keptAfter = [this](std::int64_t time) {
        client.now += time;
        client.logIn("7");
        client.data("/member/getmember");
        return client.server.database().value("SELECT count(*) FROM answers").toInt();
    };
    play(0, 3);
    // Without a time their age is unknown, and they have to go.
    client.server.database().execute("UPDATE answers SET answered = NULL");
    EXPECT_EQ(keptAfter(0), 0) << "of an older database";
    client.now += 365 * DAY;
    client.logIn("7");
    play(0, 3);
    // Back at the right time, the answer lies 365 days in the future and is kept at first. 15 days
    // later it must be gone, though by its own date it is still 350 days ahead.
    EXPECT_EQ(keptAfter(-365 * DAY), 1);
    EXPECT_EQ(keptAfter(15 * DAY), 0) << "by a clock that was ahead";
}

}  // namespace
