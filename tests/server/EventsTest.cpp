#include <gtest/gtest.h>

#include "server/ServerClient.h"
#include "server/StageEvent.h"

namespace {

struct EventsTest : testing::Test {
    EventsTest() { client.logIn("7"); }

    Json play(int level, int stars, std::string_view status = "clear") {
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

TEST_F(EventsTest, AllAreAlwaysOn) {
    for (int week = 0; week < 9; ++week, client.now += 7 * DAY) {
        client.logIn("7");
        const Json events = client.data("/app/update")["specialstage_list"];
        ASSERT_EQ(events.size(), StageEvent::all().size());
        for (const Json& event : events.elements()) {
            EXPECT_LE(event["event_start_time"].toInt64(), client.now);
            EXPECT_GE(event["event_end_time"].toInt64(), client.now);
        }
    }
}

TEST_F(EventsTest, ACourseIsKnownUpToItsLastPlay) {
    EXPECT_EQ(courses().size(), 0u) << "an empty list would count as a visit";
    EXPECT_EQ(play(0, 0, "reset")["specialstage_stars"].toInt(), 0);
    EXPECT_EQ(courses().size(), 0u);

    EXPECT_TRUE(play(6, 2)["is_first_clear"].toBool());
    const Json again = play(6, 1);
    EXPECT_FALSE(again["is_first_clear"].toBool());
    EXPECT_FALSE(again["update_stars"].toBool());
    EXPECT_EQ(play(7, 3)["specialstage_stars"].toInt(), 5);
    EXPECT_EQ(client.data("/member/getmember")["specialstage_stars"].toInt(), 5);

    const Json known = courses();
    ASSERT_EQ(known.size(), 1u);
    EXPECT_EQ(known[0]["course_id"].toInt(), 1);
    ASSERT_EQ(known[0]["progress"].size(), 3u) << "the level before them has a place, too";
    EXPECT_EQ(known[0]["progress"][1]["stars"].toInt(), 2);
    EXPECT_EQ(client.data("/map/eachstage")["each_stage"].size(), 0u) << "they are no levels of the map";
}

TEST_F(EventsTest, ASetOfItemsIsGivenOnceAndToldAgainUntilTheNextPlay) {
    const Json prize = Json::object({{"event_id", "2_ocean"}, {"incentive_no", 28}});
    const Json given = client.data("/member/openincentive", prize);
    EXPECT_EQ(given["items"][0]["gift_count"].toInt(), 3);
    EXPECT_EQ(client.data("/member/openincentive", prize), given);
    EXPECT_EQ(client.data("/item/getitem")["items"][0]["total_count"].toInt(), 3);
    play(0, 1);
    EXPECT_EQ(client.status("/member/openincentive", prize), "errors.member.alreadygetincentive");
}

}  // namespace
