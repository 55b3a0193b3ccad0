/*
 * Tests the special stage event from its opening hours to a finished course. The fixture first
 * runs an update, which brings in the list of events; refresh() then fetches the event's display
 * and, when told to, its stage file, and only after that can courses and levels be looked up.
 * play() reports a made-up clear to the server and hands back what it answered.
 */
#include "api/SpecialStageAPI.h"

#include "api/Client.h"
#include "api/UpdateAPI.h"
#include "data/SelfStatus.h"
#include "data/ServerClock.h"
#include "data/SpecialStageRegisterdContext.h"
#include "data/tables/SpecialStageInfo.h"
#include "puzzle/model/LevelVo.h"
#include "server/StageEvent.h"

namespace {

struct SpecialStageAPITest : Client {
    SpecialStageAPITest() {
        ask(UpdateAPI::getInstance(), [] { UpdateAPI::getInstance().update(); });
    }

    // The file is fetched only if the display says that a newer one exists. Calling this again
    // after a failed download is therefore also the way to retry.
    void refresh() {
        const auto event = contextOf<SpecialStageDisplayContext>(ask(api, [this] { api.getDisplay(EVENT); }));
        if (event.hasGamedataUpdate) ask(api, [&] { api.fetchAndSaveJson(event.gameData); });
    }
    // Each course has five levels here, so level / 5 gives its course: levels 5 to 9 belong to
    // course 1. refresh() must have loaded the stages, as the looked-up stage is used without a
    // check.
    SpecialStageRegisterdContext play(int level, int stars) {
        const auto stage = api.getSpecialStageLevelContext(EVENT, level / 5, level);
        auto result = std::make_shared<LevelResultContext>();
        result->eventID = EVENT;
        result->courseID = stage->courseID;
        result->eventStartStageId = stage->eventStartStageID;
        result->levelID = level;
        result->area = 7;
        result->score = 1000;
        result->getStar = stars;
        result->status = "clear";
        result->startTime = 1000 + level;
        result->endTime = 2000 + level;
        const auto told = contextOf<SpecialStageRegisterdContext>(ask(api, [&] { api.registGame(result); }));
        // isStarLevelUp is set on the shared result while the play is registered, so it can be
        // read only after ask() has returned.
        levelUps += result->isStarLevelUp;
        return told;
    }

    static constexpr const char* EVENT = "1_matsuri";
    SpecialStageAPI& api = SpecialStageAPI::getInstance();
    int levelUps = 0;
};

TEST_F(SpecialStageAPITest, AnEventIsOnFromItsFirstToItsLastMoment) {
    EXPECT_EQ(api.getOpenSpecialStageInfoContextList().size(), StageEvent::all().size());
    const auto event = api.getSpecialStageInfoContext(EVENT);
    // Both ends belong to the event: it is off one millisecond before the start and one after the
    // end, but on at exactly either moment.
    for (const auto& [time, isOn] :
         std::initializer_list<std::pair<std::int64_t, bool>>{{event->eventStartTime - 1, false},
                                                              {event->eventStartTime, true},
                                                              {event->eventEndTime, true},
                                                              {event->eventEndTime + 1, false}}) {
        serverClock::set(time);
        EXPECT_EQ(api.checkSpecialEventPeriod(EVENT), isOn) << time - event->eventStartTime;
    }
    serverClock::set(event->eventStartTime);
    // Inside the period the banner would be due, but without a known server time nothing may be
    // shown.
    serverClock::forget();
    EXPECT_FALSE(api.getIsShowSpecialStageBanner()) << "the time is being asked for";
    EXPECT_FALSE(api.checkSpecialEventPeriod("0_nothing"));
}

TEST_F(SpecialStageAPITest, APlayerGoesThroughACourse) {
    refresh();
    EXPECT_TRUE(api.getShowSplash());
    EXPECT_TRUE(api.getIsFirstPlay(EVENT));
    EXPECT_EQ(api.getDifficultyContext(4)->name, "花火");
    // With nothing cleared the head is the first level of the course, 5. Once all five are cleared
    // it stays at the last one, 9.
    EXPECT_EQ(api.getCourseHeadLevelID(1000, *api.getCourseContext(1)), 5);
    EXPECT_EQ(api.getNextLevelID(1, 9), -1);
    EXPECT_TRUE(api.getIsLastLevelOfCourse(1, 9));
    EXPECT_FALSE(api.getIsLastLevelOfCourse(1, 3));

    // Three stars a level give totals of 3, 6, 9, 12 and 15. The second play passes 5 and the last
    // reaches 15, which makes two level-ups.
    for (int level = 5; level < 10; ++level) {
        const auto told = play(level, 3);
        EXPECT_TRUE(told.isFirstClear);
        EXPECT_EQ(told.specialstageStars, 3 * (level - 4));
    }
    EXPECT_EQ(levelUps, 2) << "at 5 and 15 stars";
    EXPECT_EQ(SelfStatus::getInstance().fetch().totalScore, 5000);

    refresh();
    EXPECT_FALSE(api.getStageContext()->hasGamedataUpdate);
    EXPECT_FALSE(api.getIsFirstPlay(EVENT)) << "the server knows of plays";
    EXPECT_TRUE(api.getSpecialStageInfoContext(EVENT)->isPlayed);
    EXPECT_EQ(api.getCourseHeadLevelID(1000, *api.getCourseContext(1)), 9);
    EXPECT_TRUE(api.getIsCourseComplete(*api.getCourseContext(1)));
    EXPECT_FALSE(api.getIsCourseClear(*api.getCourseContext(0)));
    EXPECT_FALSE(api.getIsSpecialStageComplete());
}

TEST_F(SpecialStageAPITest, AFailedFileIsFetchedAgain) {
    // Only the first request for the file fails. The second refresh() works only if the display
    // still reports an update after the failed download.
    server.server.misbehave(
        {.kind = Fault::Kind::STATUS, .path = "/assets/stages_1_matsuri.json", .times = 1, .number = 404});
    refresh();
    EXPECT_EQ(api.getLevelVo(0, 0), nullptr);
    refresh();
    EXPECT_TRUE(api.getLevelVo(0, 0));
    server.setOff(true);
    EXPECT_EQ(ask(api, [this] { api.getDisplay(EVENT); })->errorCode(), "000");
    EXPECT_TRUE(api.getLevelVo(0, 0)) << "what was known stays";
}

}  // namespace
