/*
 * Tests when the friend list is served from what is stored and when the server is asked again,
 * with the player's network link switched on midway, and then that a ranking carries user data.
 */
#include "api/UserAPI.h"

#include "api/Client.h"
#include "api/MessageAPI.h"
#include "data/RankingContext.h"
#include "net/ISNSConnectionObserver.h"
#include "platform/flow/Clock.h"
#include "server/Day.h"

namespace {

using UserAPITest = Client;

struct OnTwitter : ISNSConnectionObserver {
    // Creating the object makes it the observer in use, so it is kept in a local until the test
    // ends.
    OnTwitter() { becomeInstance(); }
    std::string_view currentConnection() const override { return CURRENT_CONNECTION_TWITTER; }
};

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
    // The time of the last request now lies a year ahead. Judged by age alone, the list would
    // count as fresh until then.
    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() - 365 * DAY);
    EXPECT_EQ(friends(), 12U);
    EXPECT_EQ(server.server.asked("/friend/progress"), 2) << "the clock was ahead when they were asked for";

    const auto ranking =
        contextOf<RankingContextSet>(ask(RankingAPI::getInstance(), [] { RankingAPI::getInstance().getRanking(2); }));
    ASSERT_GE(ranking.collection.size(), 6U);
    EXPECT_TRUE(ranking.collection[0]->userCtx.lifePresent);
}

}  // namespace
