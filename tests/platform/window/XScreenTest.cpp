/*
 * Takes back the exit handler that the window code gives Xlib and calls it in a child process,
 * which must write a queued file before it exits; the parent then reads it.
 */
#include "platform/window/XScreen.h"

#include <gtest/gtest.h>

#include "platform/data/Files.h"
// Its macros would change the headers above.
#include <X11/Xlib.h>

namespace {

TEST(XScreen, EndsTheGameOnceAllIsOnTheDisk) {
    xScreen::endWellWithIt();
    const XIOErrorHandler handler = XSetIOErrorHandler(nullptr);
    EXPECT_EXIT(
        {
            Files::player().writeLater("last", "turn");
            handler(nullptr);
        },
        testing::ExitedWithCode(EXIT_FAILURE), "");
    EXPECT_EQ(Files::player().read("last"), "turn");
}

}  // namespace
