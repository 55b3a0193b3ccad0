/*
 * Tests the weekly stage: fetching its file, sending in a result, collecting last week's prizes
 * and keeping time. The fixture starts each test in a money fight week, and display() has to come
 * first, since it brings the context that fetch(), result() and the time checks read. Moving the
 * clock past the end of the week turns this week's ranking into last week's.
 */
#include "api/WeeklyStageAPI.h"

#include "api/Client.h"
#include "data/SelfStatus.h"
#include "data/WeeklyStageRegisterdContext.h"
#include "data/tables/Item.h"
#include "platform/data/Escape.h"
#include "platform/flow/Clock.h"
#include "server/Week.h"

namespace {

struct WeeklyStageAPITest : Client {
    // Goes one hour into a coming money fight. Such weeks take turns with another kind, so it is
    // two weeks ahead if this week is one already, and otherwise the next.
    WeeklyStageAPITest() {
        const Week week = Week::at(Clock::instance().sinceEpoch());
        goTo(Week{week.number + (week.isMoneyFight() ? 2 : 1)}.begin() + HOUR);
    }

    static void goTo(std::int64_t time) { Clock::instance().setSinceEpoch(time); }
    std::shared_ptr<CallAPI> display() {
        return ask(api, [this] { api.getDisplay(0); });
    }
    std::shared_ptr<CallAPI> fetch() {
        return ask(api, [this] { api.fetchAndSaveJson(api.getStageContext()->weeklyGamedata); });
    }
    // The mission ID comes from the held context, so display() must have run before. The coin
    // counts and rates are chosen so that the bonus can be worked out by hand.
    static std::shared_ptr<WeeklyStageResultContext> result(int score) {
        auto result = std::make_shared<WeeklyStageResultContext>();
        result->weekStageMode = GameStageType::WEEKLY_STAGE_MONEY;
        result->weeklyMissionID = HeldWeek::getStageContext()->thisWeekWeeklyMissionID;
        result->startTime = Clock::instance().sinceEpoch();
        result->endTime = result->startTime + 60'000;
        result->score = score;
        result->status = "clear";
        result->useCoins = {{"money1", 3}, {"money2", 2}, {"great", 5}};
        result->thisWeekScoreRate = {{"money1", 0.5}, {"money2", 1.5}, {"great", 2}, {"other", 9}};
        result->starLevelRate = 0.25;
        return result;
    }

    WeeklyStageAPI& api = WeeklyStageAPI::getInstance();
};

TEST_F(WeeklyStageAPITest, FetchesTheStagesUntilTheyAreThere) {
    display();
    EXPECT_TRUE(api.getStageContext()->hasGamedataUpdate);
    // A file that arrives but can't be read counts as missing, so the next display must go on
    // reporting an update. Otherwise the week would stay without a stage.
    server.server.misbehave({.kind = Fault::Kind::RUBBISH, .path = "/assets/stages_weekly.json", .times = 1});
    EXPECT_EQ(fetch()->errorCode(), "111");
    EXPECT_TRUE(api.isStageMissing());
    display();
    EXPECT_TRUE(api.getStageContext()->hasGamedataUpdate) << "the file has not come yet";
    fetch();
    EXPECT_FALSE(api.isStageMissing());
    display();
    EXPECT_FALSE(api.getStageContext()->hasGamedataUpdate);
    EXPECT_FALSE(api.isStageMissing()) << "a new week gets its stage from the file that is held";
}

TEST_F(WeeklyStageAPITest, SendsAMoneyFightWithItsBonusesAndKeepsThePrizes) {
    display();
    const auto play = result(20'000);
    // The coins add 3 x 0.5 + 2 x 1.5 + 5 x 2 = 14.5 times the score: 290,000. The rate for other
    // adds nothing, as no such coin was used.
    EXPECT_EQ(api.getBonusScore(*play), 290'000);
    // The star rate applies to score and bonus together: 310,000 x 1.25 = 387,500.
    EXPECT_EQ(api.getTotalScore(*play), 387'500);
    // The total would overflow an int, so it stops at the largest value.
    EXPECT_EQ(api.getTotalScore(*result(2'000'000'000)), 2'147'483'647);
    // This is the part of the score that the rate of 1.3 brought in: 1000 - 1000 / 1.3 = 230.77,
    // cut to 230.
    EXPECT_EQ(api.getMoneyUpScore(1000, 1.3), 230);

    const auto told = contextOf<WeeklyStageRegisterdContext>(ask(api, [&] { api.registGame(play, 0); }));
    EXPECT_TRUE(told.isBestScore);
    EXPECT_FALSE(told.isOvertakeFriend) << "only rivals were overtaken";
    // The player's own ID is held escaped, while the ranking lists it in plain form.
    const auto own = told.thisWeekRankings->getRnkingContext(unescapeText(SelfStatus::getInstance().memid()));
    ASSERT_TRUE(own);
    EXPECT_TRUE(api.isMyRanking(*own));
    EXPECT_EQ(own->score, 387'500);
    EXPECT_EQ(SelfStatus::getInstance().fetch().totalScore, 20'000) << "the bonuses belong to the ranking only";

    // An hour after the end the time left is negative, and the next display reports on the week
    // that is over.
    goTo(api.getStageContext()->thisWeekStageEndTime + HOUR);
    EXPECT_LT(api.getWeeklyPeriodTime(), 0);
    const auto week = contextOf<WeeklyStageContext>(display());
    ASSERT_TRUE(week.gift);
    EXPECT_EQ(week.lastNationalRank, 1);
    int count = week.gift->giftCount;
    for (const auto& prize : week.lastNationalRankingIncentive->items) {
        if (prize.itemId == week.gift->item.id) {
            count += prize.giftCount;  // the country's ranking may bring the same item
        }
    }
    EXPECT_EQ(Item::getCtx(week.gift->item.id).totalCount, static_cast<unsigned>(count));
    EXPECT_TRUE(week.lastWeekRankings);
    EXPECT_TRUE(contextOf<WeeklyStageContext>(display()).gift) << "the player has not seen it yet";
    // The gift comes with each display until last week is forgotten, so a player who quits before
    // seeing it does not miss it.
    api.getStageContext()->forgetLastWeek();
    EXPECT_FALSE(contextOf<WeeklyStageContext>(display()).gift);
}

TEST_F(WeeklyStageAPITest, KnowsTheCountryAndTheTime) {
    display();
    EXPECT_TRUE(api.isInvalidWeeklyUser()) << "no name yet";
    // A refused name gives 1201 and must not count as the player's name; the next one is accepted.
    EXPECT_EQ(ask(api, [this] { api.setWeeklyNickname(2, "死ね"); })->errorCode(), "1201");
    ask(api, [this] { api.setWeeklyNickname(2, "ロメオ"); });
    ask(api, [this] { api.getWeeklyThisWeekNationalRank(); });
    EXPECT_EQ(api.getStageContext()->thisWeekTopNationalRankings->collection.size(), 30u);
    EXPECT_EQ(api.getStageContext()->thisWeekNationalRankings->collection.size(), 5u);
    EXPECT_FALSE(api.getStageContext()->lastWeekNationalRanges);
    display();
    EXPECT_FALSE(api.isInvalidWeeklyUser());

    int told = 0;
    const std::int64_t left = api.getWeeklyPeriodTime();
    api.getStageContext()->localTime -= HOUR;  // as if the machine's clock had been set
    // The second call comes while the first may still be under way, and both callbacks have to be
    // heard.
    for (int i = 0; i < 2; ++i) api.updateServerAndLocalTime(*this, [&told] { ++told; });
    RunLoop::instance().advanceMilliseconds(1000);
    EXPECT_EQ(told, 2);
    // The time left must be as before the local clock was shifted, within five seconds for the
    // time that passed in between.
    EXPECT_NEAR(static_cast<double>(api.getWeeklyPeriodTime()), static_cast<double>(left), 5000);
}

}  // namespace
