#include "api/Client.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/MessageAPI.h"
#include "api/NewsAPI.h"
#include "api/SettingAPI.h"
#include "api/SkinAPI.h"
#include "api/StatusAPI.h"
#include "api/UpdateAPI.h"
#include "api/UserAPI.h"
#include "data/DailyStamp.h"
#include "data/ItemID.h"
#include "data/ItemType.h"
#include "data/MessageContext.h"
#include "data/RankingContext.h"
#include "data/SelfStatus.h"
#include "data/SkinContext.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/Level.h"
#include "data/tables/Update.h"
#include "net/ISNSConnectionObserver.h"
#include "platform/flow/Clock.h"
#include "server/Day.h"

namespace {

using UserAPITest = Client;

struct OnTwitter : ISNSConnectionObserver {
    OnTwitter() { becomeInstance(); }
    std::string_view currentConnection() const override { return CURRENT_CONNECTION_TWITTER; }
};

LevelResultContext result(int level, int stars, int score) {
    LevelResultContext result;
    result.levelID = level;
    result.getStar = stars;
    result.score = score;
    result.status = LevelResultType::CLEAR;
    result.startTime = Clock::instance().sinceEpoch() + level;
    result.endTime = result.startTime + 1;
    return result;
}

void play(int level, int stars, int score) {
    LevelAPI::getInstance().registerResult(std::make_shared<LevelResultContext>(result(level, stars, score)));
    RunLoop::instance().advanceMilliseconds(5000);
}

TEST_F(UserAPITest, FindsEverythingAgainOnANewInstallation) {
    for (int level = 0; level <= 26; ++level) play(level, 2, 1000 + level);
    ask(LevelAPI::getInstance(), [] { LevelAPI::getInstance().openCheckPoint(0, "S"); });
    const int stars = SelfStatus::getInstance().fetch().totalStars;
    const int gate = CheckPoint::getCtx(0)->mapID;

    newPlayer::beginAgain();
    EXPECT_EQ(StatusAPI::getInstance().getCleardLevel(), 0);
    EXPECT_TRUE(ask(LevelAPI::getInstance(), [] { LevelAPI::getInstance().forceUpdateFromServer(); })->isCompleted());
    EXPECT_TRUE(ask(UserAPI::getInstance(), [] { UserAPI::getInstance().getUserData(true); })->isCompleted());
    EXPECT_EQ(StatusAPI::getInstance().getCleardLevel(), 26);
    EXPECT_EQ(StatusAPI::getInstance().getHeadMapID(), std::max(MapPoints::mapIDOfLevel(27), gate + 1));
    EXPECT_EQ(Level::getCtx(7)->highScore, 1007);
    EXPECT_TRUE(Level::getCtx(27)->isOpened);
    EXPECT_TRUE(CheckPoint::getCtx(0)->isOpened);
    EXPECT_EQ(SelfStatus::getInstance().fetch().totalStars, stars);
    EXPECT_EQ(SelfStatus::getInstance().getContext().totalScore, 27 * 1000 + 26 * 27 / 2);
}

TEST_F(UserAPITest, AnAnswerWithoutDataTakesNothingFromThePlayer) {
    newPlayer::reach(30);
    SelfStatus::getInstance().setSpecialStarsToLocal(9);
    for (const char* path : {"/map/eachstage", "/member/getmember", "/app/update"}) {
        server.server.misbehave({.kind = Fault::Kind::REFUSED, .path = path, .text = "0"});
    }
    LevelAPI& levels = LevelAPI::getInstance();
    EXPECT_EQ(ask(levels, [&levels] { levels.forceUpdateFromServer(); })->errorCode(), "666");
    UserAPI& users = UserAPI::getInstance();
    ask(users, [&users] { users.getUserData(true); });
    UpdateAPI& update = UpdateAPI::getInstance();
    EXPECT_EQ(ask(update, [&update] { update.update(); })->errorCode(), "666");
    EXPECT_EQ(PlayerProgress().getNormalCleardLevel(), 29);
    EXPECT_EQ(SelfStatus::getInstance().fetch().specialStageStars, 9);
}

TEST_F(UserAPITest, FindsOneItemAmongTheOffers) {
    ItemAPI& items = ItemAPI::getInstance();
    const auto fetch = [&](int id) { return ask(items, [&] { items.getItem(id, ItemAPI::FromRemote()); }); };
    EXPECT_EQ(contextOf<ItemContext>(fetch(ItemID::MONEY_COIN)).id, ItemID::MONEY_COIN);
    EXPECT_EQ(fetch(ItemID::LIFE_COIN)->errorCode(), "111") << "it is not sold";

    server.server.misbehave({.kind = Fault::Kind::REFUSED, .path = "/item/itemlist", .times = 1, .text = "errors.none"});
    int outcomes = 0;
    const int counter = items.addEventListener(GameAPIEvent::EXECUTED, *this, [&outcomes](const Event&) { ++outcomes; });
    EXPECT_EQ(contextOf<ItemContext>(fetch(ItemID::LIFE_COIN)).id, ItemID::LIFE_COIN) << "as it is kept here";
    items.removeEventListener(counter);
    EXPECT_EQ(outcomes, 1);
    server.setOff(true);
    EXPECT_EQ(fetch(ItemID::LIFE_COIN)->errorCode(), "000");
}

TEST_F(UserAPITest, TheHelpListHasOnePersonWithoutAName) {
    MessageAPI& messages = MessageAPI::getInstance();
    const auto call = ask(messages, [&messages] { messages.getHelpList(); });
    ASSERT_TRUE(call->isCompleted()) << call->errorCode();
    ASSERT_EQ(call->completeEvent()->collection().size(), 1U);
    EXPECT_EQ(server.server.asked("/message/helplist"), 1);
}

TEST_F(UserAPITest, EachAnswerWithoutItsListFailsWithItsCode) {
    server.server.misbehave({.kind = Fault::Kind::DATA, .text = "{}"});
    const auto codeOf = [this](auto& api, auto method) { return ask(api, [&] { method(api); })->errorCode(); };
    SelfStatus::getInstance().session.setSession("1", Clock::instance().sinceEpoch() + HOUR);
    EXPECT_EQ(codeOf(MessageAPI::getInstance(), [](MessageAPI& api) { api.getMessageList(); }), "111");
    EXPECT_EQ(codeOf(MessageAPI::getInstance(), [](MessageAPI& api) { api.getRequestList(); }), "503");
    EXPECT_EQ(codeOf(MessageAPI::getInstance(), [](MessageAPI& api) { api.getRequestUnlockList(3); }), "666");
    EXPECT_EQ(codeOf(RankingAPI::getInstance(), [](RankingAPI& api) { api.getRanking(3); }), "111");
    EXPECT_EQ(codeOf(UserAPI::getInstance(), [](UserAPI& api) { api.getStatus(); }), "111");
    EXPECT_EQ(codeOf(UserAPI::getInstance(), [](UserAPI& api) { api.getInveiteList(); }), "111");
    EXPECT_EQ(codeOf(UserAPI::getInstance(), [](UserAPI& api) { api.getInveiteExList(); }), "111");
    EXPECT_EQ(codeOf(UserAPI::getInstance(), [](UserAPI& api) { api.getFirendProgress(); }), "503");
    EXPECT_EQ(codeOf(SkinAPI::getInstance(), [](SkinAPI& api) { api.getSkin(); }), "666");
    EXPECT_EQ(codeOf(ItemAPI::getInstance(), [](ItemAPI& api) { api.grantItem(10001); }), "666");
    EXPECT_EQ(codeOf(SelfStatus::getInstance(), [](SelfStatus& self) { self.getServerTime(); }), "666");
}

TEST_F(UserAPITest, BringsBothCopiesOfTheProgressToTheBest) {
    play(0, 3, 5000);
    play(1, 1, 1000);
    Level().update({{"level_id", 0}}, {{"high_score", 10}, {"max_star", 1}});    // better there
    Level().update({{"level_id", 1}}, {{"high_score", 9000}, {"max_star", 3}});  // better here
    LevelAPI& api = LevelAPI::getInstance();
    const auto check = ask(api, [&] { api.checkAllLevelLocalAndServer(); });
    EXPECT_EQ(Level::getCtx(0)->highScore, 5000);
    ASSERT_EQ(check->completeEvent()->collection().size(), 1U);
    const Json body = std::any_cast<Json>(check->completeEvent()->data);
    EXPECT_TRUE(ask(api, [&] { api.backupToServer(check->completeEvent()->collection(), body); })->isCompleted());
    const auto again = ask(api, [&] { api.checkAllLevelLocalAndServer(); });
    EXPECT_TRUE(again->completeEvent()->collection().empty());
    EXPECT_TRUE(std::any_cast<Json>(again->completeEvent()->data).isNull());
}

TEST_F(UserAPITest, KnowsFriendsOfTheLinkedNetworkOnly) {
    UserAPI& api = UserAPI::getInstance();
    const auto friends = [&] {
        return ask(api, [&] { api.getFirendProgress(); })->completeEvent()->collection().size();
    };
    server.link("twitter");
    EXPECT_EQ(friends(), 12U);
    EXPECT_EQ(friends(), 0U) << "known here, but the player has no link";
    const OnTwitter link;
    EXPECT_EQ(friends(), 12U);
    EXPECT_EQ(server.server.asked("/friend/progress"), 1);

    const auto ranking =
        contextOf<RankingContextSet>(ask(RankingAPI::getInstance(), [] { RankingAPI::getInstance().getRanking(2); }));
    ASSERT_GE(ranking.collection.size(), 6U);
    EXPECT_TRUE(ranking.collection[0]->userCtx.lifePresent);
}

TEST_F(UserAPITest, AsksFriendsAndOpensTheirAnswers) {
    server.link("twitter");
    MessageAPI& api = MessageAPI::getInstance();
    const auto list = ask(api, [&] { api.getRequestList(); })->completeEvent()->collection();
    ASSERT_EQ(list.size(), 12U);
    IPersonContext stranger;
    stranger.memid = "nobody%3A1";
    const std::vector<IPersonContext> targets{dynamic_cast<const UserContext&>(*list[0]), stranger};
    const auto sent = ask(api, [&] { api.sendRequest(targets); });
    EXPECT_EQ(sent->errorCode(), "503");
    ASSERT_EQ(sent->errorEvent()->collection().size(), 1U) << "only the stranger was not reached";

    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + 2 * HOUR);
    const auto messages = ask(api, [&] { api.getMessageList(); })->completeEvent()->collection();
    ASSERT_EQ(messages.size(), 2U);
    for (const auto& message : messages) {
        const int id = dynamic_cast<const MessageContext&>(*message).messageID;
        EXPECT_EQ(contextOf<GiftContext>(ask(api, [&] { api.getItem(id); })).giftCount, 1);
    }
    EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount, 2U);
}

TEST_F(UserAPITest, ReadsOffersSettingsAndSkins) {
    ItemAPI& items = ItemAPI::getInstance();
    EXPECT_TRUE(ask(items, [&] { items.getItemList("", true); })->isCompleted());
    EXPECT_TRUE(items.canBuyLimitedBeginnerItem());
    const auto listed = items.getSituationItemList(ItemSituationType::STAGE_WINDOW);
    ASSERT_EQ(listed.size(), 6U);
    EXPECT_EQ(listed[0].id, ItemID::MONEY_COIN);

    SettingAPI& settings = SettingAPI::getInstance();
    SettingContext setting = settings.getSetting();
    EXPECT_TRUE(setting.bgm);
    setting.bgm = false;
    server.setOff(true);
    EXPECT_TRUE(ask(settings, [&] { settings.saveSetting(setting); })->isCompleted()) << "it never fails";
    EXPECT_FALSE(settings.getSetting().bgm);
    server.setOff(false);

    SkinAPI& skins = SkinAPI::getInstance();
    for (const char* skin : {"2_a_0", "10_b_0"}) EXPECT_TRUE(ask(skins, [&] { skins.openSkin(skin); })->isCompleted());
    const auto owned = ask(skins, [&] { skins.getSkin(); })->completeEvent()->collection();
    ASSERT_EQ(owned.size(), 2U);
    EXPECT_EQ(dynamic_cast<const SkinContext&>(*owned[0]).skinID, "10_b_0");
    play(0, 1, 1);
    EXPECT_EQ(ask(skins, [&] { skins.openSkin("2_a_0"); })->errorCode(), "1100");
}

TEST_F(UserAPITest, TurnsItsDayAtFour) {
    Clock& clock = Clock::instance();
    clock.setTimeZone(0);
    const auto at = [](int day, int hour, int minute) { return day * DAY + hour * HOUR + minute * MINUTE; };
    struct Case {
        std::int64_t now, stamp;
        bool news, review;
    };
    for (const auto& [now, stamp, news, review] : std::vector<Case>{{at(9, 3, 30), at(2, 12, 0), true, true},
                                                                    {at(9, 4, 30), at(8, 23, 0), false, true},
                                                                    {at(9, 5, 0), at(8, 23, 0), false, false},
                                                                    {at(9, 10, 0), at(9, 2, 0), false, false},
                                                                    {at(9, 10, 0), at(9, 5, 0), true, true}}) {
        clock.setSinceEpoch(now);
        EXPECT_EQ(isStampOfToday(stamp), news) << now;
        EXPECT_EQ(isStampOfToday(stamp, 5), review) << now;
    }
}

}  // namespace
