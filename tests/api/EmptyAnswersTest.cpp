/*
 * Lets the server answer without the data that the client expects, and checks that each operation
 * still ends, with its own error code, and that local progress survives. Both tests set the faults
 * on the server first and then run the operations through ask, which advances the loop until an
 * outcome is there.
 */
#include "api/Client.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/MessageAPI.h"
#include "api/SkinAPI.h"
#include "api/UpdateAPI.h"
#include "api/UserAPI.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "net/ServerTime.h"
#include "platform/flow/Clock.h"
#include "server/Day.h"

namespace {

using EmptyAnswersTest = Client;

TEST_F(EmptyAnswersTest, AnAnswerWithoutDataTakesNothingFromThePlayer) {
    // The player has won the levels 0 to 29, so 29 must still be the last cleared level after the
    // empty answers.
    newPlayer::reach(30);
    SelfStatus::getInstance().setSpecialStarsToLocal(9);
    for (const char* path : {"/map/eachstage", "/member/getmember", "/app/update"}) {
        server.server.misbehave({.kind = Fault::Kind::REFUSED, .path = path, .text = "0"});
    }
    LevelAPI& levels = LevelAPI::getInstance();
    EXPECT_EQ(ask(levels, [&levels] { levels.forceUpdateFromServer(); })->errorCode(), "666");
    UserAPI& users = UserAPI::getInstance();
    // The code of this outcome is not checked, only that there is one; its effect shows in the
    // special stars, which must stay at 9.
    ask(users, [&users] { users.getUserData(true); });
    UpdateAPI& update = UpdateAPI::getInstance();
    EXPECT_EQ(ask(update, [&update] { update.update(); })->errorCode(), "666");
    EXPECT_EQ(PlayerProgress().getNormalCleardLevel(), 29);
    EXPECT_EQ(SelfStatus::getInstance().fetch().specialStageStars, 9);
}

TEST_F(EmptyAnswersTest, EachAnswerWithoutItsListFailsWithItsCode) {
    server.server.misbehave({.kind = Fault::Kind::DATA, .text = "{}"});
    // The references may be captured because ask returns only after the call has ended or its
    // minute is over.
    const auto codeOf = [](auto& api, auto method) { return ask(api, [&] { method(api); })->errorCode(); };
    // The session is set by hand and lasts an hour, since the server now answers with an empty
    // object, from which no session could be read.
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
    // The server's time is asked for by a free function, but its outcome is heard on SelfStatus,
    // so that is the dispatcher to listen to and the parameter goes unused.
    EXPECT_EQ(codeOf(SelfStatus::getInstance(), [](SelfStatus&) { serverTime::getServerTime(); }), "666");
}

}  // namespace
