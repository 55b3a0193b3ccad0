/*
 * Tests the update call, the stage file it announces, and what is derived from both: the page for
 * a major version and the free item period. An answer is spread over several tables and also held
 * as a context, which the tests compare with each other. The simulated clock decides whether the
 * server is asked at all, so tests that need a second answer move it forward first.
 */
#include "api/UpdateAPI.h"

#include "api/Client.h"
#include "data/CoreConfig.h"
#include "data/ServerClock.h"
#include "data/StageFiles.h"
#include "data/tables/Item.h"
#include "data/tables/SpecialStageInfo.h"
#include "data/tables/Update.h"
#include "data/tables/User.h"
#include "platform/flow/Clock.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/TempLevelDao.h"
#include "server/Day.h"

namespace {

struct UpdateAPITest : Client {
    std::shared_ptr<CallAPI> update() {
        return ask(api, [this] { api.update(); });
    }
    // Gives the error code of the download, which is empty on success. The second name is that of
    // the file to be replaced.
    std::string fetch(const std::string& file, const std::string& last) {
        return ask(api, [&] { api.fetchAndSaveJson(file, last); })->errorCode();
    }
    UpdateAPI& api = UpdateAPI::getInstance();
};

// The failed call does not start the waiting time, so the next one asks at once. The third comes
// too soon and completes without a context, and the server has counted a single request.
TEST_F(UpdateAPITest, AsksOnceInHalfAnHourAndAfterAFailureAtOnce) {
    server.setOff(true);
    EXPECT_EQ(update()->errorCode(), "000");
    server.setOff(false);
    const UpdateContxt state = contextOf<UpdateContxt>(update());
    EXPECT_FALSE(state.hasUpdate);
    EXPECT_TRUE(state.hasLevelDataUpdate);
    EXPECT_EQ(state.gamedata, "map_stages.json");
    EXPECT_EQ(state.eventStatus, "N");
    EXPECT_TRUE(serverClock::isKnown());
    EXPECT_FALSE(update()->completeEvent()->context());
    EXPECT_EQ(server.server.asked("/app/update"), 1);
}

TEST_F(UpdateAPITest, SpreadsAnAnswerOverTheTables) {
    update();
    // The event is marked as played here, while the answer below says it is not. The local mark
    // has to win.
    SpecialStageInfo().update({{"event_id", "1_matsuri"}}, {{"played_flg", 1}});
    // An hour is more than the half hour between two requests, so this update really reaches the
    // server.
    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + HOUR);
    server.server.misbehave({.kind = Fault::Kind::DATA, .path = "/app/update", .text = R"({
        "force_update": "99.0.0", "event_status": "I", "free_item_end_time": 7,
        "specialstage_list": [{"event_id": "1_matsuri", "event_title": "夏", "played_flg": false}],
        "remain_items": [{"item_id": 10001, "total_count": 7}, {"item_id": 999, "total_count": 7}],
        "friends": [{"memid": "x:5", "nickname": "友", "stage": 12, "help_present": true}]})"});
    // Item 999 is in the answer but gets no row, and the friend x:5 is stored under the escaped ID
    // x%3A5. A field the answer leaves out, such as the weekly mission status, falls back to N.
    const UpdateContxt state = contextOf<UpdateContxt>(update());
    EXPECT_TRUE(state.hasUpdate);
    EXPECT_FALSE(state.hasLevelDataUpdate);
    EXPECT_EQ(state.eventStatus, "I");
    EXPECT_EQ(state.weeklyMissionStatus, "N") << "it is not said";
    EXPECT_EQ(state.specialStageIDList, std::vector<std::string>{"1_matsuri"});
    EXPECT_EQ(api.getContext()->freeItemEndTime, 7);
    EXPECT_EQ(SpecialStageInfo::getCtx("1_matsuri")->eventTitle, "夏");
    EXPECT_TRUE(SpecialStageInfo::getCtx("1_matsuri")->isPlayed);
    EXPECT_EQ(Item::getCtx(10001).totalCount, 7U);
    EXPECT_TRUE(Item().findone({{"item_id", 999}}).isNull());
    const UserContext friendNow = User::getCtx("x%3A5");
    EXPECT_EQ(friendNow.progress, 12) << "nobody had met him";
    EXPECT_TRUE(friendNow.helpPresent);
}

TEST_F(UpdateAPITest, KeepsTheOldStagesUntilTheNewOnesAreThere) {
    update();
    EXPECT_EQ(api.getContext()->gamedata, "") << "the file is not there yet";
    // The first download breaks off: it gives 111, and the old file must still be there with
    // nothing loaded. The second succeeds, and only then is the old file removed and the new name
    // recorded.
    server.server.misbehave({.kind = Fault::Kind::CUT_SHORT, .path = "/assets/map_stages.json", .times = 1});
    ASSERT_TRUE(stageFiles::write("old.json", "{}"));
    EXPECT_EQ(fetch("map_stages.json", "old.json"), "111");
    EXPECT_TRUE(stageFiles::read("old.json"));
    EXPECT_EQ(TempLevelDao::getItemNum(), 0);
    EXPECT_EQ(fetch("map_stages.json", "old.json"), "");
    EXPECT_FALSE(stageFiles::read("old.json"));
    EXPECT_TRUE(stageFiles::read("map_stages.json"));
    EXPECT_EQ(api.getContext()->gamedata, "map_stages.json");
    EXPECT_EQ(LevelDao::selectItem(CoreConfig::MAX_MAP_ID)->stageDataType, LevelVo::DATA_TYPE_TEMP);
    // The name becomes part of a local path, so names with a directory, an empty name and names
    // that begin with a dot are refused with 111.
    for (const char* name : {"../treminoMain.db", "manifest/area.xml", "", "..", ".hidden"}) {
        EXPECT_EQ(fetch(name, ""), "111") << name;
    }
}

// setAppVersion() returns whether the version changed. From 2.7.0 to 2.7.1 it did, yet the page
// stays away, because only a change in the first two numbers brings it up.
TEST_F(UpdateAPITest, ShowsThePageOfAMajorUpdateOnce) {
    EXPECT_TRUE(api.setAppVersion("2.7.0"));
    EXPECT_TRUE(api.getShowMajorUpdateHTML());
    EXPECT_TRUE(api.getShowMajorUpdateHTMLURL().ends_with("/static/html/02_version_update_2.7.html"));
    api.setShowMajorUpdateHTML(false);
    EXPECT_TRUE(api.setAppVersion("2.7.1"));
    EXPECT_FALSE(api.getShowMajorUpdateHTML());
    EXPECT_FALSE(api.setAppVersion("2.7.1"));
    EXPECT_TRUE(api.setAppVersion("2.8.0"));
    EXPECT_TRUE(api.getShowMajorUpdateHTML());
}

// The period covers the present, so the answer depends on the server's time alone. The first check
// does not wait for it and hears no; the second waits and hears yes; by the third the time is
// known, so it needs no waiting.
TEST_F(UpdateAPITest, AsksForTheTimeBeforeItSaysWhatIsFree) {
    Update().update({}, {{"free_item_start_time", 1}, {"free_item_end_time", 1e15}});
    std::string heard;
    const auto check = [&](bool wait) {
        api.checkFreeItemPeriod([&](bool inPeriod) { heard += inPeriod ? "yes " : "no "; }, wait);
        RunLoop::instance().advanceMilliseconds(40'000);
    };
    check(false);
    check(true);
    check(false);
    EXPECT_EQ(heard, "no yes yes ");
}

}  // namespace
