/*
 * Asks the server, without a session, for each page in the built-in folder and checks that no
 * placeholder is left in it.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "platform/data/Files.h"
#include "server/ServerClient.h"

namespace {

TEST(ServedPageTest, NoPageKeepsTheNameOfAValue) {
    ServerClient client;
    int pages = 0;
    for (const auto& file : std::filesystem::directory_iterator(Files::builtIn().folder() / "served/static/html")) {
        const std::string path = "/static/html/" + file.path().filename().string();
        const std::string page = client.server.answer(path, "", client.now).body;
        EXPECT_GT(page.size(), 100u) << path;
        EXPECT_EQ(page.find("${"), page.npos) << path;
        ++pages;
    }
    // With an empty folder the loop would check nothing and pass.
    EXPECT_GT(pages, 10);
}

}  // namespace
