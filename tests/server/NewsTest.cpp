#include <gtest/gtest.h>

#include "server/ServerClient.h"

namespace {

std::string newsOf(ServerClient& client, const std::string& session) {
    const std::string url = client.data("/information/info")["url"].toText();
    const std::string path = url.substr(url.find("/static/"));
    return client.server.answer(path, "", client.now, {.query = session}).body;
}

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
    EXPECT_NE(page.find("piece_dynamite.png"), page.npos);
    EXPECT_EQ(page.find("piece_boulder.png"), page.npos) << "it shows what is far away";

    win(client, 50);
    page = newsOf(client, client.session);
    EXPECT_EQ(page.find("piece_"), page.npos) << "it shows what he knows already";
    EXPECT_NE(page.find("</html>"), page.npos);
    EXPECT_EQ(newsOf(client, "made up").find("${"), page.npos) << "a stranger sees the place itself";
}

}  // namespace
