/*
 * Runs API calls with CoreConfig in TEST mode against the test server and checks that the calls
 * still complete while the session, the extra gift and the weekly nickname stay away from the
 * usual server paths.
 */
#include "api/Client.h"
#include "api/SpecialStageAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "api/WeeklyStageAPI.h"
#include "data/CoreConfig.h"
#include "data/GiftContext.h"
#include "data/SpecialStageRegisterdContext.h"
#include "data/tables/Item.h"

namespace {

// The mode is a global that outlives the fixture, so the destructor puts PRODUCTION back;
// otherwise the tests that follow would run in TEST mode too.
struct APIDebugTest : Client {
    APIDebugTest() { CoreConfig::EXEC_MODE = CoreConfig::TEST; }
    ~APIDebugTest() override { CoreConfig::EXEC_MODE = CoreConfig::PRODUCTION; }
};

TEST_F(APIDebugTest, ATestRunOnTheDesktopHasItsOwnSessionAndPrizes) {
    EXPECT_TRUE(ask(UserAPI::getInstance(), [] { UserAPI::getInstance().getUserData(); })->isCompleted());
    EXPECT_EQ(server.server.asked("/debug/createsession"), 1);
    EXPECT_EQ(server.server.asked("/auth/session"), 0);

    StatusAPI& status = StatusAPI::getInstance();
    const auto gift = contextOf<GiftContext>(ask(status, [&] { status.getClearExtraGift(0); }));
    EXPECT_GT(gift.giftCount, 0);
    EXPECT_EQ(Item::getCtx(gift.item.id).totalCount, static_cast<unsigned>(gift.giftCount));
    WeeklyStageAPI& week = WeeklyStageAPI::getInstance();
    EXPECT_TRUE(ask(week, [&] { week.setWeeklyNickname(1, "死ね"); })->isCompleted());
    // Both calls completed above, and a sum of 0 shows that neither of them reached the server.
    EXPECT_EQ(server.server.asked("/map/clearextrastage") + server.server.asked("/weekly/setname"), 0);

    // The faked answer tells of 1 star, so more than 1 at the end proves that the number kept
    // didn't come from it.
    server.server.misbehave(
        {.kind = Fault::Kind::DATA, .path = "/game/registgame", .text = R"({"specialstage_stars": 1})"});
    SpecialStageAPI& events = SpecialStageAPI::getInstance();
    const auto told = contextOf<SpecialStageRegisterdContext>(
        ask(events, [&] { events.registGame(std::make_shared<LevelResultContext>()); }));
    EXPECT_TRUE(told.isFirstClear);
    EXPECT_GT(status.getSpecialStageStars(), 1);
}

}  // namespace
