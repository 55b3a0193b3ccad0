/*
 * Runs LocalServer on a folder among the player's files and talks to it over HTTP at its real
 * port. The fixture's ask() sends a request and waits for the answer, and time() uses it for an
 * encrypted question, whose reply contains "data" if the server could read it.
 */
#include "server/LocalServer.h"

#include <gtest/gtest.h>

#include "data/ItemID.h"
#include "data/tables/Item.h"
#include "platform/RealTime.h"
#include "platform/data/Files.h"
#include "platform/data/Settings.h"
#include "platform/network/Http.h"

namespace {

struct LocalServerTest : testing::Test, Owner {
    const std::filesystem::path folder = Files::player().folder() / "server";

    HttpAnswer ask(HttpRequest request) {
        std::optional<HttpAnswer> answer;
        Http::instance().send(*this, std::move(request), [&answer](const HttpAnswer& sent) { answer = sent; });
        // The answer arrives through a callback, so events are passed until it is there. If it
        // doesn't come, an empty HttpAnswer lets the test fail by its expectations instead of by
        // an exception.
        EXPECT_TRUE(passUntil([&answer] { return answer.has_value(); }));
        return answer.value_or(HttpAnswer());
    }
    std::string time(const LocalServer& server, std::size_t paddedTo = 0) {
        // Spaces after a JSON value mean nothing, so padding makes the question longer without
        // changing it.
        const std::string question = R"({"session":null,"data":{}})" + std::string(paddedTo, ' ');
        const std::string form = AESCrypter(setup.key).encrypt(question);
        return ask({server.api() + "/auth/tempcredential", {}, {{"data", form}}}).body;
    }

    ServerSetup setup = ServerSetup::fromSettings();
};

TEST_F(LocalServerTest, AnswersOnThePortThatItHadBefore) {
    int port = 0;
    for (int start = 0; start < 3; ++start) {
        const LocalServer server(folder, setup);
        if (start == 0) port = server.port();
        EXPECT_EQ(server.port(), port);
        EXPECT_NE(time(server).find("\"data\""), std::string::npos);
        EXPECT_NE(time(server, 100'000).find("\"data\""), std::string::npos) << "a long question";
        EXPECT_EQ(ask({server.address() + "/assets/manifest/area.xml?filename=area.xml"}).status, 200);
        // The folder's first server still holds the port, so this one must take another and work
        // there. The next round then checks that the first port is still the one remembered.
        const LocalServer second(folder, setup);
        EXPECT_NE(second.port(), port);
        EXPECT_NE(time(second).find("\"data\""), std::string::npos);
    }
}

TEST_F(LocalServerTest, ClosesItsDoorsToWhoIsNotThePlayer) {
    const LocalServer server(folder, setup);
    const std::string asset = "/assets/manifest/area.xml", question = "/auth/tempcredential", own = server.address();
    const std::string port = std::to_string(server.port());
    struct Case {
        std::string address;
        HttpRequest::Values headers;
        int status;
    };
    // A question needs the exact API address, and both questions and assets need the server's own
    // Host and, if one is sent, its own Origin. Even localhost is refused, though it reaches the
    // same machine. The first case gets past these checks and fails with 400 only because its form
    // holds nothing readable.
    for (const auto& [address, headers, status] : std::vector<Case>{
             {server.api() + question, {}, 400},  // it answers, though nothing was asked
             {own + "/api" + question, {}, 403},
             {ServerListener::apiAt(server.port(), "another") + question, {}, 403},
             {server.api() + question, {{"Origin", "http://page.test"}}, 403},
             {server.api() + question, {{"Origin", "null"}}, 403},
             {server.api() + question, {{"Host", "page.test:" + port}}, 403},
             {own + asset, {}, 200},
             {own + asset, {{"Origin", own}}, 200},
             {own + asset, {{"Host", "page.test:" + port}}, 403},
             {"http://localhost:" + port + asset, {}, 403},
         }) {
        const HttpRequest::Values form =
            address.ends_with(question) ? HttpRequest::Values{{"a", "b"}} : HttpRequest::Values();
        EXPECT_EQ(ask({.address = address, .form = form, .headers = headers}).status, status) << address;
    }
    using std::filesystem::perms;
    for (const std::filesystem::path& place : {folder, folder / "key"}) {
        EXPECT_EQ(std::filesystem::status(place).permissions() & (perms::group_all | perms::others_all), perms::none);
    }
}

TEST_F(LocalServerTest, KeepsADamagedDatabaseBesideANewOneThatBeginsWithThePlayersItems) {
    // 5000 letters are no SQLite database, so the first start has to set the file aside and make a
    // new one.
    ASSERT_TRUE(Files(folder).write("server.db", std::string(5000, 'x')));
    Item::setTotalCount(ItemID::LIFE_COIN, 3);
    // The second start finds a sound database. It must keep the damaged copy and not add the
    // game's coins again, so the count stays 3.
    for (int start = 0; start < 2; ++start) {
        Settings::instance().set("server.api", "");
        const auto server = LocalServer::startIfNeeded();
        EXPECT_NE(time(*server).find("\"data\""), std::string::npos);
        EXPECT_TRUE(Files(folder).exists("server.db.damaged"));
        SqlDatabase database(folder / "server.db", 2000);
        EXPECT_EQ(
            database.value("SELECT count FROM items WHERE player = 'player.velmoran:1000001' AND item = 10005").toInt(),
            3);
    }
}

}  // namespace
