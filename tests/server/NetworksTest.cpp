/*
 * Drives a GameServer through its OAuth login and its share pages, with no network between. ask()
 * signs a request, cuts it down to its query and hands that to answer(), while see() opens a page
 * unsigned, as a browser would. The login test takes the steps in their order: a request token,
 * the player's consent on a page, the verifier read out of that page, and an access token that
 * signs further calls. The other tests limit the stored request tokens and check that shared text
 * is escaped.
 */
#include <gtest/gtest.h>

#include "platform/flow/Clock.h"
#include "server/ServerClient.h"

namespace {

// Signs requests as the game does, but with a secret of its choice.
struct NetworksTest : testing::Test {
    // The address has to be the one that ask() signs with, because an OAuth signature covers the
    // URL too.
    NetworksTest()
        : server({.served = "content/served",
                  .key = "0123456789abcdef",
                  .address = "http://here",
                  .twitterProgram = {"game", "secret"},
                  .ownAddresses = "game://"}) {}

    // With an empty person the game alone signs, as in the first step; later steps also sign with
    // the secret of the token they hold.
    ServerAnswer ask(const std::string& path, const std::string& secret, oauth::Parameters more = {},
                     const OAuthToken& person = {}) {
        const HttpRequest request =
            oauth::sign({"http://here" + path}, oauth::Place::QUERY, {"game", secret}, person, std::move(more));
        const std::string address = request.fullAddress();
        return server.answer(path, "", now, {address.substr(address.find('?') + 1)});
    }
    std::string see(const std::string& path, const std::string& query) {
        return server.answer(path, "", now, {query}).body;
    }

    GameServer server;
    // Handed to each answer(), so a test moves the server's time by changing it.
    std::int64_t now = Clock::instance().sinceEpoch();
};

TEST_F(NetworksTest, OnlyTheGameGetsKeysAndOnlyForWhoeverAgreed) {
    const oauth::Parameters callback{{"oauth_callback", "game://auth"}};
    EXPECT_EQ(ask("/oauth/request_token", "wrong", callback).status, 401);
    EXPECT_EQ(ask("/oauth/request_token", "secret", {{"oauth_callback", "https://elsewhere"}}).status, 401);
    auto question = readValues(ask("/oauth/request_token", "secret", callback).body);
    const OAuthToken asked{question["oauth_token"], question["oauth_token_secret"]};
    ASSERT_FALSE(asked.isEmpty());

    EXPECT_EQ(ask("/oauth/access_token", "secret", {{"oauth_verifier", "guessed"}}, asked).status, 401);
    // An empty verifier is tried as well, for it would equal one that is simply not set yet.
    EXPECT_EQ(ask("/oauth/access_token", "secret", {{"oauth_verifier", ""}}, asked).status, 401);
    EXPECT_EQ(ask("/1.1/account/verify_credentials.json", "secret", {}, asked).status, 401)
        << "the player has not agreed";

    // No playerPrefix is set here, so the id begins with "player:" and not with "player.test:" as
    // in ServerClient.
    ServerPlayer(server.database(), "player:7").set("registered", 1);
    const std::string page = see("/oauth/authorize", "oauth_token=" + asked.key + "&account=7");
    // "oauth_verifier=" has 15 characters, so start is where the value begins; it ends at the
    // closing quote of the link.
    const std::size_t start = page.find("oauth_verifier=") + 15;
    const std::string verifier = page.substr(start, page.find('"', start) - start);
    auto answer = readValues(ask("/oauth/access_token", "secret", {{"oauth_verifier", verifier}}, asked).body);
    const OAuthToken person{answer["oauth_token"], answer["oauth_token_secret"]};
    EXPECT_EQ(ask("/1.1/account/verify_credentials.json", "secret", {}, person).status, 200);
    // The secret itself is not sent, it only goes into the signature, so a known key must not be
    // enough.
    EXPECT_EQ(ask("/1.1/account/verify_credentials.json", "secret", {}, {person.key, "wrong"}).status, 401);
    EXPECT_EQ(ask("/oauth/access_token", "secret", {{"oauth_verifier", verifier}}, asked).status, 401)
        << "each question serves once";
}

TEST_F(NetworksTest, NobodyFillsTheDiskWithQuestions) {
    const oauth::Parameters callback{{"oauth_callback", "game://auth"}};
    // The scheme is the right one, so here it is the length that gets the callback refused.
    EXPECT_EQ(ask("/oauth/request_token", "secret", {{"oauth_callback", "game://" + std::string(7000, 'x')}}).status,
              401);
    // All 300 are answered but 100 rows stay, so from some point on each new question must push
    // out another.
    for (int i = 0; i < 300; ++i, ++now) EXPECT_EQ(ask("/oauth/request_token", "secret", callback).status, 200);
    EXPECT_EQ(server.database().value("SELECT count(*) FROM twitter_keys").toInt(), 100);
}

TEST_F(NetworksTest, PostsAreShownAsTheyWereWritten) {
    // Both queries decode to a script tag followed by "1 & 2"; the first page reads a named value,
    // the second takes the bare query as its text.
    for (const auto& [path, query] : {std::pair{"/intent/tweet", "text=%3Cscript%3E1%20%26%202"},
                                      {"/line/R/msg/text/", "%3Cscript%3E1%20%26%202"}}) {
        const std::string page = see(path, query);
        EXPECT_NE(page.find("&lt;script&gt;1 &amp; 2"), std::string::npos) << page;
        EXPECT_EQ(page.find("<script>"), std::string::npos);
    }
}

}  // namespace
