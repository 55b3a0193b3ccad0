/*
 * Checks the records that carry the player's state between server answers, JSON objects and the
 * database. Most tests read JSON with fromObject(), look at the fields and, where a record is also
 * written, send it through toObject() and back. Some records depend on shared state: the current
 * HardMode, the rows of User and the single SelfStatus, which therefore have to be set up before
 * reading. Many inputs are broken on purpose, with missing keys, null, unknown areas or ids given
 * as text, and must give defaults or be skipped.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <array>

#include "HardMode.h"
#include "data/DailyScratchContexts.h"
#include "data/LevelContext.h"
#include "data/LevelRegisterdContext.h"
#include "data/MapPoints.h"
#include "data/MessageContext.h"
#include "data/Param.h"
#include "data/PlayerProgress.h"
#include "data/RankingContext.h"
#include "data/ReviewContext.h"
#include "data/SelfStatus.h"
#include "data/SkinContext.h"
#include "data/SkinIDUtil.h"
#include "data/SpecialStageDisplayContext.h"
#include "data/StarLevelUtil.h"
#include "data/UpdateContxt.h"
#include "data/WeeklyRankingContext.h"
#include "data/WeeklyStageRegisterdContext.h"
#include "data/tables/Status.h"
#include "data/tables/User.h"
#include "platform/data/Escape.h"

namespace {

TEST(Records, FollowTheModeThatTheMapIsIn) {
    const Json level = Json::object({{"level_id", 3},
                                     {"high_score", 5000},
                                     {"max_star", 3},
                                     {"cleared", 1},
                                     {"opened", 1},
                                     {"extra_high_score", 0},
                                     {"extra_cleared", 0},
                                     {"extra_opened", 1},
                                     {"extra_max_star", 0},
                                     {"position", "305.5,1200"}});
    const Json answer = Json::object({{"stage", "12"}, {"stars", 2}, {"high_score", 900}});
    const Json status = Json::object({{"cleared_stage", 40},
                                      {"head_map_id", 45},
                                      {"extra_cleared_stage", 3},
                                      {"opend_extra_area_id_info", "1,0,2"},
                                      {"extra_head_map_id_of_area_info", "-1,27,x"}});
    // The same three objects are read in both modes. The mode is looked at while reading, so
    // HardMode has to exist before fromObject() is called and stay until the checks are done.
    for (const bool isExtra : {false, true}) {
        const HardMode mode(isExtra);
        const LevelContext one = LevelContext().fromObject(level);
        // In hard mode the score comes from extra_high_score, and a 0 there is a real value that
        // must not be replaced by 5000. The normal score stays available beside it.
        EXPECT_EQ(one.highScore, isExtra ? 0 : 5000);
        EXPECT_EQ(one.isCleared, !isExtra);
        EXPECT_TRUE(one.isOpened);
        EXPECT_EQ(one.normalHighScore, 5000);
        EXPECT_EQ(one.position.x, 305.5);
        const LevelContext told = LevelContext().fromObject(answer);
        // This answer uses other keys, "stage" and "stars", and gives the number as text.
        EXPECT_EQ(told.levelID, 12);
        EXPECT_EQ(told.maxStar, 2) << "a server has no keys of the hard mode";
        EXPECT_EQ(told.highScore, 900);

        const StatusContext now = StatusContext().fromObject(status);
        EXPECT_EQ(now.clearedLevel, isExtra ? 3 : 40);
        EXPECT_EQ(now.headMapID, isExtra ? 0 : 45) << "no falling back here";
        EXPECT_EQ(now.normalClearedLevel, 40);
        // Only "1" means open, so the 2 gives false.
        EXPECT_EQ(now.opendExtraAreaIDInfo, (std::vector{true, false, false}));
        // Text that is no number becomes 0, and keeps its place so that later areas don't move.
        EXPECT_EQ(now.extraHeadMapIDInfo, (std::vector{-1, 27, 0}));
    }
}

TEST(Records, SkipAreasThatThereAreNot) {
    const Json stages =
        Json::array({Json::object({{"area", 2}, {"stage", 100111}}), Json::object({{"area", 14}, {"stage", 100111}}),
                     Json::object({{"area", -1}, {"stage", 100111}})});
    // The list has one entry for each of the 14 areas, 0 to 13, with -1 where nothing is known.
    // Areas 14 and -1 would lie outside it. Hard stages are numbered from 100000, so 100111 is
    // level 111.
    const std::vector<int> progress = UserContext::getExtraProgressArray(stages);
    ASSERT_EQ(progress.size(), 14U);
    EXPECT_EQ(progress[2], 111);
    EXPECT_EQ(std::ranges::count(progress, -1), 13);

    PlayerProgress player;
    player.updateCleared(7, Json::array({Json::object({{"area", 99}, {"cleared_stage", 100001}}),
                                         Json::object({{"area", 1}, {"cleared_stage", 100030}})}));
    // Area 99 is left out and must not stretch the list, which ends at area 1; area 0 is filled
    // with -1.
    EXPECT_EQ(player.getExtraClearedLevelInfo(), (std::vector{-1, 30}));
    // Levels count from 0, so cleared up to 7 makes 8. Level 30 adds only the 6 hard stages
    // cleared within area 1, not all levels before it.
    EXPECT_EQ(player.getClearedStageNum(), 8 + 6);
}

TEST(Records, ReadEventsFromAnswersAndRows) {
    const Json answer = Json::object(
        {{"specialstage_list",
          Json::array({Json::object({{"event_id", "1_a"}}), Json::object(), Json::object({{"event_id", "2_b"}})})}});
    const UpdateContxt told = UpdateContxt().fromObject(answer);
    // The empty object between the two has no event_id and is skipped, leaving no empty id behind.
    EXPECT_EQ(told.specialStageIDList, (std::vector<std::string>{"1_a", "2_b"}));
    // An answer holds a list of objects, while the record writes its own form; fromObject() has to
    // understand both.
    EXPECT_EQ(UpdateContxt().fromObject(told.toObject()).specialStageIDList, told.specialStageIDList);
    EXPECT_TRUE(
        UpdateContxt().fromObject(Json::object({{"specialstage_id_list", nullptr}})).specialStageIDList.empty());
}

// What a record gives as an object reads back as the same record.
template <class Record>
void expectReadsBack(const Json& object) {
    // The first object may have more keys than were given, since fields that were not set are
    // written too. That is why the whole is compared only with a second round, and the given keys
    // one by one. The comparison is by text, so 1 and true are different.
    const Json first = Record().fromObject(object).toObject();
    EXPECT_EQ(Record().fromObject(first).toObject().write(), first.write());
    for (const auto& [key, value] : object.members()) EXPECT_EQ(first[key].write(), value.write()) << key;
}

TEST(Records, ReadBackWhatTheyGive) {
    // The row holds the id in its escaped form, while the records below give and take the plain
    // "player:5".
    User().insert({{"memid", escapeText("player:5")}});
    const auto read = [](const std::string& text) { return Json::parse(text).value(); };
    expectReadsBack<StatusContext>(
        read(R"({"cleared_stage":40,"opened_stage":41,"head_map_id":45,"last_play_level":7,"unread_count":2,
        "latest_stage_failed":1,"try_item":3,"use_google_auto_login":1,"session_expire":1700000000000,
        "register_score_failed":-1,"last_play_stagemode":1,"opend_extra_area_id_info":"1,0",
        "extra_head_map_id_of_area_info":"-1,27","extra_cleared_stage_info":"-1,20","skin_id":"weekly","synced":1})"));
    expectReadsBack<MessageContext>(
        read(R"({"message_id":3,"memid":"player:5","message_title":"t","message_body":"b","synced":1,"expire_time":9,
        "message_type":"U","gift_count":2,"gift_token":"g","unlock_token":"u"})"));
    EXPECT_FALSE(MessageContext().fromObject(MessageContext().toObject()).gift) << "nothing comes of nothing";
    expectReadsBack<MessageErrorContext>(read(R"({"to_memid":"player:5","status":"full"})"));
    expectReadsBack<NewsContext>(read(R"({"url":"u","force_flag":1})"));
    expectReadsBack<ReviewContext>(read(R"({"text":"t","attention":"a","force_flag":true})"));
    expectReadsBack<SkinContext>(read(R"({"skin_id":"weekly"})"));
    expectReadsBack<DailyScratchCheckContext>(read(R"({"already_play":true,"list_url":"u"})"));
    const std::string prize =
        R"({"item_type":"normal","rare":1,"item_set_id":2,"item_set_name":"s","item_set_desc":"d")";
    // Null, an empty list and a filled list have to stay three different things after reading
    // back.
    for (const char* items : {"null", "[]", R"([{"item_id":1,"item_name":"n","gift_count":3}])"}) {
        expectReadsBack<DailyScratchPlayContext>(read(prize + R"(,"items":)" + items + "}"));
    }
    expectReadsBack<WeeklyNationalRangeContext>(read(R"({"min_score":1,"max_score":5,"count":9})"));
    expectReadsBack<WeeklyStageRegisterdContext>(read(R"({"best_score":true,"overtake_memid":["ijin_1","5"],
        "this_week_ranking":[{"rank":1,"memid":"5","nickname":"あ","fbid":"f","twid":"t","icon_url":"i","score":8,
        "fastest_time":1.5,"icon_id":2,"star_level":3}]})"));

    // The shared check doesn't fit here, since reading and writing use different keys: "rankings"
    // is a list, while "rakings" is an object with the stage and the list under "ranking". The
    // stage comes from levelID, which is set by hand because the answer doesn't have it.
    LevelRegisterdContext best;
    best.levelID = 7;
    best.fromObject(read(R"({"high_score":5,"cleared":true,"rankings":[{"rank":1,"memid":"player:5"}]})"));
    const Json object = best.toObject();
    EXPECT_EQ(object["cleared"].write(), "true");
    EXPECT_EQ(object["rakings"]["stage_id"].toInt(), 7);
    EXPECT_EQ(object["rakings"]["ranking"][0]["memid"].toText(), "player:5");
}

TEST(Records, ARankingTellsWhoCanGetALife) {
    // User rows are found by the escaped id, so the test needs this form for lookups and the plain
    // one for the answer.
    const std::string key = escapeText("player:5");
    User().insert({{"memid", key}, {"nickname", "%u3042"}});
    const Json entry =
        Json::object({{"memid", "player:5"}, {"nickname", "あ"}, {"high_score", 10}, {"life_present", true}});
    const RankingContext ranking = RankingContext().fromObject(entry);
    // The name is in escaped form here too: %u3042 stands for the letter in the entry.
    EXPECT_EQ(ranking.userCtx.nickname, "%u3042");
    // Reading a ranking has a side effect: it marks the stored player as one who can get a life.
    EXPECT_TRUE(User::getCtx(key).lifePresent);
    RankingContext().fromObject(Json::object({{"memid", "player:6"}, {"life_present", true}}));
    EXPECT_EQ(User::friends().size(), 1U) << "nobody is added";
}

TEST(SelfStatus, RaisesTheStarLevelWithTheStars) {
    // Stars, level, stars missing to the next level. The steps are at 5, 15, 30 and 50, so 5 stars
    // need 10 more, and 50 need 20 more to reach 70. Each step is tested on both sides.
    const std::vector<std::array<int, 3>> levels{{4, 1, 1},  {5, 2, 10},  {14, 2, 1}, {15, 3, 15},
                                                 {29, 3, 1}, {30, 4, 20}, {49, 4, 1}, {50, 5, 20}};
    for (const auto& [stars, level, missing] : levels) {
        EXPECT_EQ(StarLevelUtil::getStarLevel(stars), level) << stars;
        EXPECT_EQ(StarLevelUtil::getNecessityStars(stars), missing) << stars;
    }
    // The database has to be open before SelfStatus stores the stars.
    ARDatabase::instance().open();
    SelfStatus& self = SelfStatus::getInstance();
    self.setTotalStarsToLocal(10);
    self.setSpecialStarsToLocal(5);
    // Both kinds of stars count together: 10 + 5 is 15, the first number with level 3.
    EXPECT_EQ(self.getStarLevel(), 3);
    // More stars alone don't change the limit of lives; it rises from 5 to 8 only with
    // updateMAXLife().
    EXPECT_EQ(self.MAX_LIFE(), 5);
    self.updateMAXLife();
    EXPECT_EQ(self.MAX_LIFE(), 8);
}

TEST(SelfStatus, KeepsTokensOutOfTheDatabase) {
    ARDatabase::instance().open();
    const std::string memid = SelfStatus::getInstance().memid();
    // Puts the key straight into the row, past setAccessToken(), which is the way for new tokens.
    User().update({{"memid", memid}}, {{"access_key", "old key"}});  // as an older game left it
    EXPECT_EQ(User::getCtx(memid).accessKey, "old key");
    // The row must no longer show the key once getCtx() has been called, yet getCtx() goes on
    // giving it, so a player keeps his login.
    EXPECT_EQ(User().findone({{"memid", memid}})["access_key"].toText(), "");
    EXPECT_EQ(User::getCtx(memid).accessKey, "old key");
    User::setAccessToken(memid, "key", "secret");
    EXPECT_EQ(User::getCtx(memid).accessSecret, "secret");
}

TEST(PlayerProgress, OffersAnItemAfterThreeFailures) {
    PlayerProgress player;
    player.updateTryItem(1);
    for (int failure = 0; failure < 3; ++failure) {
        // Asked before each failure, so none, one and two failures are all shown to be too few.
        EXPECT_EQ(player.checkTryItem(1), 0);
        player.updateLatestStageFlaild(1);
    }
    EXPECT_EQ(player.checkTryItem(1), 1);
    // The offer holds for the level that was failed and for no other.
    EXPECT_EQ(player.checkTryItem(5), 0);
    player.useTryItem(1);
    // Once used, the offer is gone until it is earned again.
    EXPECT_EQ(player.checkTryItem(1), 0);
}

TEST(PlayerProgress, KnowsWhereEachAreaBegins) {
    PlayerProgress player;
    // Fills in the beginnings of all 14 areas; the questions below are asked after it.
    player.reformExtraHeadMapIDofAreaInfo();
    EXPECT_EQ(player.getExtraHeadMapIDofAreaInfo().size(), 14U);
    EXPECT_EQ(player.getExtraHeadMapIDofArea(0), 0);
    // Area 3 begins at level 145, but what is stored is the id on the map, so it has to go through
    // MapPoints.
    EXPECT_EQ(player.getExtraHeadMapIDofArea(3), MapPoints::mapIDOfLevel(145));
    // The last area is 13, and -1 tells that there is none with this number.
    EXPECT_EQ(player.getExtraHeadMapIDofArea(14), -1);
    player.setLastPlayLevel(600);
    // The level 600 is not taken over; the answer falls back to 0.
    EXPECT_EQ(player.getlastPlayLevelID(), 0);
}

TEST(SkinIDUtil, TakesIdsApart) {
    EXPECT_EQ(SkinIDUtil::getAreaIDFromSkinID("0_area_13"), 13U);
    // An id without an area gives 0 as well, so 0 alone doesn't show that a skin belongs to an
    // area.
    EXPECT_EQ(SkinIDUtil::getAreaIDFromSkinID("weekly"), 0U);
    // The event is the first two parts together and the present is what follows them.
    EXPECT_EQ(SkinIDUtil::getEventIDFromSkinID("1_spring_complete"), "1_spring");
    EXPECT_EQ(SkinIDUtil::getPresentIDFromSkinID("1_spring_complete"), "complete");
    // Two parts alone don't make an event: this id has an underscore too and still gives nothing.
    EXPECT_EQ(SkinIDUtil::getEventIDFromSkinID("default_skin"), "");
    // The number of the area is dropped, so the skins of all areas share one atlas of thumbnails.
    EXPECT_EQ(SkinIDUtil::getSkinThumbTextureAtlasIDFromSkinID("0_area_3"), "skin_thumb_0_area");
}

TEST(Records, FindAPlayerInARankingByHisWholeId) {
    const auto rows =
        Json::parse(R"([{"memid":"ijin_yen"},{},{"memid":"13120"},{"memid":"12","score":null},{"memid":"12"}])");
    WeeklyRankingContextSet ranking;
    ranking.fromArray(*rows);
    // The rows hold only what stands behind the colon, and the result is the element of the
    // collection itself, not a copy with equal values.
    EXPECT_EQ(ranking.getRnkingContext("player.x:12"), ranking.collection[3]);
    // "13120" ends in 3120, so comparing only the ends would find the wrong player.
    EXPECT_FALSE(ranking.getRnkingContext("player.x:3120"));
    // An empty id must not match the row that has no memid.
    EXPECT_FALSE(ranking.getRnkingContext(""));
}

TEST(Records, PlaceTheCoursesOfAnEventByTheirIds) {
    const auto answer = Json::parse(
        R"({"gamedata":"x","course":[{"course_id":2,"progress":[{"stage_id":7}]},{"course_id":9},{"course_id":0}]})");
    SpecialStageDisplayContext event;
    // A gamedata that is mere text doesn't keep the courses from being read.
    event.fromObject(*answer);
    // The place is the course_id, not the order in the answer: 2 comes first there but goes to
    // place 2. The id 9 has no place and is dropped. The test stops here if one is missing,
    // because both are dereferenced below.
    ASSERT_TRUE(event.course[0] && event.course[2]);
    EXPECT_FALSE(event.course[1] || event.course[3] || event.course[4]);
    // A course without progress has none at all, which is different from an empty list.
    EXPECT_FALSE(event.course[0]->progress);
    // Progress is placed by its order, so stage 7 is at 0; without a "cleared" key it counts as
    // not cleared.
    EXPECT_FALSE((*event.course[2]->progress)[0]->cleared);
}

}  // namespace
