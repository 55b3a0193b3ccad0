/*
 * Plays the comparison of progress, the synchronisation and the announcements of harder areas
 * against the test server. Each test first writes won levels straight into the local tables with
 * win, so the server has not heard of them. Time moves only through the run loop, and the outcomes
 * arrive in callbacks that note a word in heard.
 */
#include "api/ApiUtil.h"

#include "api/Client.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "data/AnnounceData.h"
#include "data/SelfStatus.h"
#include "data/tables/Level.h"
#include "data/tables/Status.h"
#include "platform/flow/Clock.h"
#include "platform/window/AlertDialogs.h"

namespace {

using ApiUtilTest = Client;

// Wins the levels from 0 to lastLevel, both included, with two stars each. So win(3) makes 4
// levels and 8 stars, and win(30) makes 31 levels and 62 stars; the totals expected below rest on
// this.
void win(int lastLevel) {
    for (const auto& level : Level::fetch(0, lastLevel + 1)) {
        Level().update({{"level_id", level->levelID}},
                       {{"cleared", 1}, {"opened", 1}, {"max_star", 2}, {"high_score", 100}});
    }
    Status().update({}, {{"cleared_stage", lastLevel}, {"head_map_id", MapPoints::mapIDOfLevel(lastLevel) + 1}});
}

Json area(int id, int existence, Json stars) {
    return Json::object({{"area_id", id}, {"existence", existence}, {"necessity_stars", std::move(stars)}});
}

TEST_F(ApiUtilTest, ComparesTheProgressOnceAndThenAfterFailures) {
    win(3);
    std::string heard;
    // An empty result means that the callback did not come within a minute of the loop's time.
    // Clearing heard first keeps an earlier outcome from passing for a new one.
    const auto check = [&](bool isForce = false) {
        heard.clear();
        ApiUtil::checkBackup(isForce, [&](ApiUtil::Backup outcome) {
            heard = outcome == ApiUtil::Backup::SUCCESS    ? "sent"
                    : outcome == ApiUtil::Backup::NEEDLESS ? "alike"
                                                           : "failed";
        });
        RunLoop::instance().advanceMilliseconds(60'000);
        return heard;
    };
    Clock::instance().setTimeZone(0);
    // The whole-number division drops the part of the day: 19675 full days remain. With the time
    // zone at 0 that is midnight for the player too.
    Clock::instance().setSinceEpoch(1'700'000'000'000 / 86'400'000 * 86'400'000);  // midnight: no thinning
    server.setOff(true);
    EXPECT_EQ(check(), "failed");
    server.setOff(false);
    EXPECT_EQ(check(), "sent");
    EXPECT_EQ(check(), "") << "nothing has failed since";
    EXPECT_EQ(check(true), "alike");
    // After a success an unforced check stays silent; these five noted failures make it compare
    // again.
    for (int failure = 0; failure < 5; ++failure) StatusAPI::getInstance().addRegisterScoreFailed();
    EXPECT_EQ(check(), "alike");
}

TEST_F(ApiUtilTest, SynchronisesWithRetries) {
    win(3);
    std::string heard;
    server.setOff(true);
    ApiUtil::startSyncro([&](bool succeeded) { heard = succeeded ? "done" : "given up"; });
    RunLoop::instance().advanceMilliseconds(60'000);
    // The retries have ended in a dialog by now. Its button 1 starts them anew, which succeeds
    // because the server is back.
    ASSERT_TRUE(AlertDialogs::instance().current());
    server.setOff(false);
    AlertDialogs::instance().press(1);
    RunLoop::instance().advanceMilliseconds(60'000);
    EXPECT_EQ(heard, "done");
    EXPECT_EQ(StatusAPI::getInstance().getCleardLevel(), 3);
    EXPECT_EQ(SelfStatus::getInstance().fetch().totalStars, 8);
}

TEST_F(ApiUtilTest, AnnouncesTheHardModeOfAnArea) {
    win(30);
    ExtraStageInfoAPI& api = ExtraStageInfoAPI::getInstance();
    // Four entries go in and three contexts come out. An area that does not exist may have null
    // for its stars without spoiling the list.
    api.setExtraStageInfoData(Json::array({area(0, 1, 50), area(1, 1, 60), area(2, 0, nullptr), area(77, 1, 5)}));
    EXPECT_EQ(api.getOpenableAnnounceAreaList(), std::vector{0});
    EXPECT_TRUE(api.getExistenceAnnounceAreaList().empty());
    EXPECT_FALSE(api.getIsExistence(2));
    EXPECT_EQ(api.getContextList().size(), 3U);

    api.setExtraStageInfoData(Json::array({area(0, 1, 51), area(1, 1, -1)}));
    EXPECT_EQ(api.getNecessityStars(0), 50) << "one bad entry, and the old list stays";
    api.setExtraStageInfoData(Json::array({area(0, 1, 51)}));
    EXPECT_FALSE(api.checkExtraAreaOpenable(0)) << "51 stars are needed, and there are 50";

    StatusAPI::getInstance().setIsOpenedExtraArea(0, true);
    api.setExtraStageInfoData(Json::array({area(0, 1, 50)}));
    EXPECT_EQ(api.getOpenableAnnounceStatus(0), AnnounceData::ANNOUNCE_FINISH);

    ApiUtil::refreshTotalStars();
    EXPECT_EQ(SelfStatus::getInstance().fetch().totalStars, 62);
}

}  // namespace
