/*
 * Checks that losing the X server or the compositor ends the process with a failure, but first
 * writes what was still waiting to be saved. The deaths happen in a child process, and the parent
 * then reads the file.
 */
#include "platform/window/LostScreen.h"

#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include "platform/data/Files.h"
// Its macros would change the headers above.
#include <X11/Xlib.h>

namespace {

TEST(LostScreenTest, EndsTheGameOnceAllIsOnTheDisk) {
    lostScreen::endWithX();
    // Setting a handler returns the one before it, which is how the test gets hold of it.
    const XIOErrorHandler handler = XSetIOErrorHandler(nullptr);
    EXPECT_EXIT(
        {
            Files::player().writeLater("last", "turn");
            handler(nullptr);
        },
        testing::ExitedWithCode(EXIT_FAILURE), "");
    EXPECT_EQ(Files::player().read("last"), "turn");
}

TEST(LostScreenTest, ACompositorThatHungUpEndsTheGameLikewise) {
    int ends[2];
    ASSERT_EQ(socketpair(AF_UNIX, SOCK_STREAM, 0, ends), 0);
    // Must return, or the test itself would end here.
    lostScreen::endIfHungUp(ends[0]);  // it is still there
    close(ends[1]);
    EXPECT_EXIT(
        {
            Files::player().writeLater("last", "turn");
            lostScreen::endIfHungUp(ends[0]);
        },
        testing::ExitedWithCode(EXIT_FAILURE), "");
    EXPECT_EQ(Files::player().read("last"), "turn");
}

}  // namespace
