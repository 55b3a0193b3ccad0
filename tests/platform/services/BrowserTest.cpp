/*
 * Puts a small script named xdg-open in the search path and checks that Browser reports from its
 * exit code whether the page was taken.
 */
#include "platform/services/Browser.h"

#include <gtest/gtest.h>
#include <sys/wait.h>

#include <filesystem>
#include <fstream>

#include "platform/data/Files.h"
#include "platform/flow/RunLoop.h"

namespace {

// A folder with a program that opens pages, or not.
void install(const std::string& script) {
    const std::filesystem::path folder = Files::player().folder() / "programs";
    std::filesystem::create_directories(folder);
    if (!script.empty()) {
        // The stream is a temporary and closes at the end of this statement, so the script is
        // complete before anything runs it.
        std::ofstream(folder / "xdg-open") << "#!/bin/sh\n" << script;
        std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
    }
    // Replaces the whole path, so an xdg-open of the machine itself can't be found.
    setenv("PATH", folder.c_str(), 1);
}

struct BrowserTest : testing::Test, Owner {
    Browser browser;
    std::string log;

    void open(const std::string& address) {
        const std::size_t before = log.size();
        browser.open(address, *this, [this](bool isTaken) { log += isTaken ? "taken " : "refused "; });
        EXPECT_EQ(log.size(), before) << "never inside the call";
        siginfo_t ended;
        // WNOWAIT leaves the ended program to be collected by Browser, which needs its exit code.
        waitid(P_ALL, 0, &ended, WEXITED | WNOWAIT);  // however long a busy machine needs for the program
        RunLoop::instance().advanceMilliseconds(100);
    }
};

TEST_F(BrowserTest, SaysWhetherAProgramTookThePage) {
    install("");
    EXPECT_FALSE(browser.open("https://a.test"));
    open("https://a.test");
    install("exit 3");
    open("https://a.test");
    // Succeeds if the address arrives whole as one argument; a shell would have run $(b) and cut
    // at the &.
    install("[ \"$1\" = 'https://a.test/?x=$(b)&c' ]");
    open("https://a.test/?x=$(b)&c");
    open("file:///etc/passwd");
    EXPECT_EQ(log, "refused refused taken refused ");
}

}  // namespace
