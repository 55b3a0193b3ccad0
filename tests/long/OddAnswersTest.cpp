/*
 * Calls the operations of the game's interfaces while the answers contain odd content, and checks
 * that each one ends. A run seeds the generator, moves the clock, picks one operation and gives it
 * ten frames; then the readers used by the map go over whatever was stored. The interfaces are
 * shared objects, so odd data from one run stays for the following ones until the player begins
 * again.
 */
#include "OddHttp.h"
#include "api/Client.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/MessageAPI.h"
#include "api/NewsAPI.h"
#include "api/ScratchAPI.h"
#include "api/SkinAPI.h"
#include "api/SpecialStageAPI.h"
#include "api/StatusAPI.h"
#include "api/UpdateAPI.h"
#include "api/UserAPI.h"
#include "api/WeeklyStageAPI.h"
#include "data/ItemType.h"
#include "platform/flow/Clock.h"
#include "server/Day.h"

namespace {

// What the map and its windows read after an answer.
void lookAround() {
    const SpecialStageAPI& events = SpecialStageAPI::getInstance();
    events.getOpenSpecialStageInfoContextList();
    events.getIsSpecialStageComplete();
    for (int course = 0; course < CoreConfig::SPECIAL_COURSE_NUM; ++course) {
        // A course may be missing after an odd answer, so its first level is asked for only if
        // there is one.
        if (const auto one = events.getCourseContext(course)) events.getCourseHeadLevelID(1000, *one);
    }
    const WeeklyStageAPI& week = WeeklyStageAPI::getInstance();
    week.getWeeklyPeriodTime();
    week.isInvalidWeeklyUser();
    const StatusAPI& status = StatusAPI::getInstance();
    status.getClearedStageNum();
    LevelAPI::getFromMapID(status.getHeadMapID());
    LevelAPI::getInstance().getLevelList();
    ItemAPI::getInstance().getSituationItemList(ItemSituationType::STAGE_WINDOW);
    ExtraStageInfoAPI::getInstance().checkHasAnnounce();
}

using OddAnswersTest = Client;

}  // namespace

TEST_F(OddAnswersTest, EachOperationEndsWhateverItIsTold) {
    server.link("twitter");
    server.sendMessage("R");
    auto made = std::make_unique<OddHttp>(server.server);
    // Taken before the object is handed over, so that a failure can still show the last odd data.
    const OddHttp& http = *made;
    Http::replace(std::move(made));

    LevelAPI& levels = LevelAPI::getInstance();
    UserAPI& users = UserAPI::getInstance();
    MessageAPI& messages = MessageAPI::getInstance();
    ItemAPI& items = ItemAPI::getInstance();
    SkinAPI& skins = SkinAPI::getInstance();
    StatusAPI& status = StatusAPI::getInstance();
    WeeklyStageAPI& week = WeeklyStageAPI::getInstance();
    SpecialStageAPI& events = SpecialStageAPI::getInstance();
    // Each operation stands with the dispatcher that belongs to it, because CallAPI needs both.
    // The calls run only when chosen, so arguments such as the checkpoint are looked up anew each
    // time, in the state that earlier answers have left.
    const std::vector<std::pair<EventDispatcher*, std::function<void()>>> operations{
        {&levels, [&] { levels.forceUpdateFromServer(); }},
        {&levels, [&] { levels.checkAllLevelLocalAndServer(); }},
        {&levels, [&] { levels.getHighScore(3); }},
        {&levels, [&] { levels.checkUnlockStatus(*levels.getCheckPoint(1)); }},
        {&users, [&] { users.getUserData(true); }},
        {&users, [&] { users.getStatus(); }},
        {&users, [&] { users.getFirendProgress(); }},
        {&users, [&] { users.getInveiteList(); }},
        {&users, [&] { users.getInveiteExList(); }},
        {&users, [&] { users.getReviewText(false); }},
        {&users, [&] { users.getReviewPresent(); }},
        {&users, [&] { users.setAccessToken({"1", "2"}, true, 1); }},
        {&messages, [&] { messages.getMessageList(); }},
        {&messages, [&] { messages.getItem(1); }},
        {&messages, [&] { messages.getRequestList(); }},
        {&messages, [&] { messages.getRequestUnlockList(1); }},
        {&RankingAPI::getInstance(), [] { RankingAPI::getInstance().getRanking(3); }},
        {&items, [&] { items.getItemList(""); }},
        {&items, [&] { items.getHaveItemList(); }},
        {&items, [&] { items.grantItem(10001); }},
        {&LifeAPI::getInstance(), [] { LifeAPI::getInstance().useCoins(1); }},
        {&skins, [&] { skins.getSkin(); }},
        {&skins, [&] { skins.openIncentive("1_matsuri", 1); }},
        {&status, [&] { status.getClearExtraGift(0); }},
        {&week, [&] { week.getDisplay(5); }},
        {&week, [&] { week.getWeeklyThisWeekNationalRank(); }},
        {&week, [&] { week.getWeeklyLastWeekNationalRank(); }},
        {&week, [&] { week.registGame(std::make_shared<WeeklyStageResultContext>(), 5); }},
        {&events, [&] { events.getDisplay("1_matsuri"); }},
        {&events, [&] { events.registGame(std::make_shared<LevelResultContext>()); }},
        {&NewsAPI::getInstance(), [] { NewsAPI::getInstance().getNews(); }},
        {&CampaignEventAPI::getInstance(), [] { CampaignEventAPI::getInstance().getEventStatus(); }},
        {&ScratchAPI::getInstance(), [] { ScratchAPI::getInstance().checkDailyScratch(); }},
        {&ScratchAPI::getInstance(), [] { ScratchAPI::getInstance().playDailyScratch(); }},
        {&UpdateAPI::getInstance(), [] { UpdateAPI::getInstance().update(); }},
    };
    for (int i = 0; i < 5000; ++i) {
        // The seed repeats the choices of a run, but not the state it starts from. To repeat a
        // failure in run 1234, begin at 1000, where the player last began again; the clock, too,
        // has moved on since the start.
        chance.seed(static_cast<unsigned>(i));
        if (i % 500 == 0) newPlayer::beginAgain();
        // Each step is less than an hour, but over the runs they add up to months, so times and
        // periods run out on the way.
        Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + static_cast<std::int64_t>(below(HOUR)));
        const std::size_t place = below(operations.size());
        // With 35 operations and 5000 runs, each one gets about 143 turns. The call is held here
        // so that it can still be asked after the frames.
        const auto call = std::make_shared<CallAPI>(*operations[place].first, operations[place].second);
        call->execute();
        RunLoop::instance().advanceFrames(10);
        // Success and failure are both fine; only an operation that still waits is wrong. The
        // number is the place in the list above, counted from 0. The data shown may come from an
        // earlier run if this one got no changed answer.
        ASSERT_FALSE(call->isExecuting()) << "operation " << place << " after " << http.data;
        lookAround();
    }
}
