/*
 * Plays a session bus that hangs: the socket listens but nobody accepts or replies, so a caller
 * can connect and would then wait. The check must give up on it and disable the address.
 */
#include "platform/data/DesktopBuses.h"

#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <cstdlib>

#include "platform/data/Files.h"

namespace {

TEST(DesktopBuses, OneThatTakesCallsAndNeverAnswersIsLeftOut) {
    sockaddr_un place{.sun_family = AF_UNIX};
    const std::string path = Files::player().folder() / "bus";
    // One byte is left free because copy writes no closing zero; the rest of the structure is
    // already zero.
    path.copy(place.sun_path, sizeof(place.sun_path) - 1);
    const int bus = socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0);
    ASSERT_EQ(bind(bus, reinterpret_cast<const sockaddr*>(&place), sizeof(place)), 0);
    ASSERT_EQ(listen(bus, 1), 0);
    setenv("DBUS_SESSION_BUS_ADDRESS", ("unix:path=" + path).c_str(), 1);
    EXPECT_FALSE(desktopBuses::leaveOutSilentOnes());
    EXPECT_STREQ(std::getenv("DBUS_SESSION_BUS_ADDRESS"), "disabled:") << "SDL would wait for it without end";
    close(bus);
}

}  // namespace
