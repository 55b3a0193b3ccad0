/*
 * Checks what the server fills in for a player from his progress and the time: the news with its
 * pieces and hints, the free hours, and the campaign pages. A test logs in through ServerClient
 * and then passes the session on as the query of a page, which is how the page knows its reader.
 * Time moves only through client.now, and the tests log in again after they have moved it.
 */
#include <gtest/gtest.h>

#include <set>

#include "server/Hints.h"
#include "server/ServerClient.h"

namespace {

// The bare session is the whole query, with no name before it.
std::string page(ServerClient& client, const std::string& path, const std::string& session) {
    return client.server.answer(path, "", client.now, {.query = session}).body;
}

// The address comes from the server, as it does for the game, and is cut at "/static/" because
// answer() wants a path without a host. Only the page gets the given session; the address is
// always asked for with the client's own.
std::string newsOf(ServerClient& client, const std::string& session) {
    const std::string url = client.data("/information/info")["url"].toText();
    return page(client, url.substr(url.find("/static/")), session);
}

// The server takes the player's progress from this result, and the progress decides which pieces
// are still news to him.
void win(ServerClient& client, int level) {
    client.data("/game/registgame", Json::object({{"stage", std::to_string(level)},
                                                  {"area", 0},
                                                  {"start_time", client.now},
                                                  {"end_time", client.now + 60000},
                                                  {"score", 5000},
                                                  {"get_star", 1},
                                                  {"status", "clear"}}));
}

TEST(NewsTest, ShowsThePiecesThatComeNext) {
    ServerClient client;
    client.logIn("7");
    win(client, 11);
    std::string page = newsOf(client, client.session);
    EXPECT_NE(page.find("piece_stone.png"), page.npos);
    EXPECT_EQ(page.find("piece_watch.png"), page.npos) << "it shows what he won't meet for days";

    win(client, 50);
    page = newsOf(client, client.session);
    EXPECT_EQ(page.find("piece_"), page.npos) << "it shows what he knows already";
    // An empty page would pass the check before, so this one makes sure that the page is there to
    // its end.
    EXPECT_NE(page.find("</html>"), page.npos);
    EXPECT_EQ(newsOf(client, "made up").find("${"), page.npos) << "a stranger sees the place itself";
}

TEST(NewsTest, TellsAllHintsBeforeOneComesAgain) {
    ServerClient client;
    std::set<std::string> hints;
    // There are as many days as hints, so a hint that came twice would leave the set smaller than
    // HINTS.
    for (std::size_t day = 0; day < HINTS.size(); ++day) {
        client.now += DAY;
        client.logIn("7");
        const std::string news = newsOf(client, client.session);
        const std::size_t hint = news.find("今日のコツ");
        ASSERT_NE(hint, news.npos);
        // Only the paragraph of the hint is kept; other parts of the page that change with the day
        // would make equal hints look different.
        hints.insert(news.substr(hint, news.find("</p>", hint) - hint));
    }
    EXPECT_EQ(hints.size(), HINTS.size());
    EXPECT_EQ(page(client, "/static/html/news_money.html", client.session), newsOf(client, client.session))
        << "an older game may have kept this address";
}

TEST(NewsTest, FreeHoursAreSentBeforeTheyBegin) {
    constexpr std::int64_t SATURDAY_AT_SIX = 1'700'298'000'000;  // in the evening, in Japan
    constexpr std::int64_t END = SATURDAY_AT_SIX + 4 * HOUR;
    ServerClient client;
    // The last moment still belongs to the free hours: at END the same Saturday is sent, and one
    // millisecond later the one seven days on.
    for (const auto& [now, begin] :
         std::initializer_list<std::pair<std::int64_t, std::int64_t>>{{SATURDAY_AT_SIX - 5 * DAY, SATURDAY_AT_SIX},
                                                                      {SATURDAY_AT_SIX, SATURDAY_AT_SIX},
                                                                      {END, SATURDAY_AT_SIX},
                                                                      {END + 1, SATURDAY_AT_SIX + 7 * DAY},
                                                                      {END + 2 * DAY, SATURDAY_AT_SIX + 7 * DAY}}) {
        client.now = now;
        client.logIn("7");
        const Json state = client.data("/app/update");
        EXPECT_EQ(state["free_item_start_time"].toInt64(), begin) << now;
        EXPECT_EQ(state["free_item_end_time"].toInt64(), begin + 4 * HOUR) << now;
    }
}

TEST(CampaignTest, OnlyWhoHasNoNetworkIsAskedToLinkOne) {
    ServerClient client;
    client.logIn("7");
    // Finds the first quoted address that begins with the name and returns it up to its closing
    // quote. A missing link is reported but doesn't end the test: npos + 1 wraps round to 0, so
    // substr stays in range.
    const auto linkTo = [&client](const std::string& path, const std::string& name) {
        const std::string html = page(client, path, client.session);
        const std::size_t start = html.find("\"" + name);
        EXPECT_NE(start, html.npos) << path;
        return html.substr(start + 1, html.find('"', start + 1) - start - 1);
    };
    const std::string campaign = "/static/html/campaign.html", questions = "/static/html/campaign_questions.html";
    EXPECT_NE(page(client, campaign, client.session).find("#show_facebook"), std::string::npos);

    client.link("7");
    EXPECT_EQ(page(client, campaign, client.session).find("#show_facebook"), std::string::npos);
    EXPECT_EQ(linkTo(campaign, "campaign_questions"), "campaign_questions.html?" + client.session);
    EXPECT_EQ(linkTo(questions, "campaign"), "campaign.html?" + client.session) << "it leads back to another page";
    // The quote at its start would close the attribute of a link if the page repeated the session,
    // so an unknown one must not appear at all.
    EXPECT_EQ(page(client, campaign, "\"made up").find("made up"), std::string::npos);
}

}  // namespace
