/*
 * Exercises the exchange between friends: listing persons, sending requests, and fetching and
 * opening the messages that come back. The account has to be linked before friends can be asked,
 * and their answers appear only after the clock has moved on. Opened gifts end up in the item
 * counts, which ItemAPI reads.
 */
#include "api/MessageAPI.h"

#include "api/Client.h"
#include "api/ItemAPI.h"
#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "data/MessageContext.h"
#include "data/tables/Message.h"
#include "platform/flow/Clock.h"
#include "server/Day.h"

namespace {

using MessageAPITest = Client;

TEST_F(MessageAPITest, TheHelpListHasOnePersonWithoutAName) {
    MessageAPI& messages = MessageAPI::getInstance();
    const auto call = ask(messages, [&messages] { messages.getHelpList(); });
    ASSERT_TRUE(call->isCompleted()) << call->errorCode();
    ASSERT_EQ(call->completeEvent()->collection().size(), 1U);
    EXPECT_EQ(server.server.asked("/message/helplist"), 1);
}

TEST_F(MessageAPITest, AsksFriendsAndOpensTheirAnswers) {
    server.link("twitter");
    MessageAPI& api = MessageAPI::getInstance();
    const auto list = ask(api, [&] { api.getRequestList(); })->completeEvent()->collection();
    ASSERT_EQ(list.size(), 12U);
    IPersonContext stranger;
    stranger.memid = "nobody%3A1";
    // The cast by reference throws if the list holds another type, which ends the test instead of
    // sending to a wrong person.
    const std::vector<IPersonContext> targets{dynamic_cast<const UserContext&>(*list[0]), stranger};
    const auto sent = ask(api, [&] { api.sendRequest(targets); });
    // One request of two succeeds, yet the call as a whole fails; its error event carries those
    // who were not reached.
    EXPECT_EQ(sent->errorCode(), "503");
    ASSERT_EQ(sent->errorEvent()->collection().size(), 1U) << "only the stranger was not reached";

    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + 2 * HOUR);
    const auto messages = ask(api, [&] { api.getMessageList(); })->completeEvent()->collection();
    ASSERT_EQ(messages.size(), 2U);
    for (const auto& message : messages) {
        const int id = dynamic_cast<const MessageContext&>(*message).messageID;
        EXPECT_EQ(contextOf<GiftContext>(ask(api, [&] { api.getItem(id); })).giftCount, 1);
    }
    // Two messages with one coin each make 2.
    EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount, 2U);
}

TEST_F(MessageAPITest, OnlyInDevelopmentAnIdMayComeTwice) {
    server.server.misbehave(
        {.kind = Fault::Kind::DATA,
         .path = "/message/inbox",
         .text = R"({"messages": [{"message_id": 8}, {"message_id": 7}, {"message_id": 7, "memid": "2"}]})"});
    MessageAPI& api = MessageAPI::getInstance();
    // The answer lists all three messages in both modes; only the table differs. In production the
    // two with id 7 share a row, which leaves 2 rows, and in development each has its own.
    for (const auto& [mode, count] : {std::pair{CoreConfig::PRODUCTION, 2U}, std::pair{CoreConfig::DEVELOPMENT, 3U}}) {
        CoreConfig::EXEC_MODE = mode;
        EXPECT_EQ(ask(api, [&] { api.getMessageList(); })->completeEvent()->collection().size(), 3U);
        EXPECT_EQ(Message().find().size(), count) << mode;
    }
}

}  // namespace
