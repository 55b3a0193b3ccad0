/*
 * Checks that a SoundDevice finds speakers that come late, come back or never answer, without
 * holding up or harming the rest. Each test chooses the SDL audio driver through the environment
 * before it makes the device, since SDL reads it when audio starts. The tests then let time pass
 * with passUntil and look at what arrived: bytes in a file for the disk driver, a stream in the
 * server's list for PulseAudio.
 */
#include "platform/sound/SoundDevice.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>

#include "platform/RealTime.h"
#include "platform/data/Files.h"
#include "platform/window/Window.h"

namespace {

using std::filesystem::path;

const path& folder() {
    return Files::player().folder();
}

void useServer(const path& socket) {
    setenv("SDL_AUDIODRIVER", "pulseaudio", 1);
    setenv("PULSE_SERVER", ("unix:" + socket.string()).c_str(), 1);
    // Points the PulseAudio client at the test's own folder, so that no settings or cookie of the
    // user play a part.
    for (const char* const kept : {"HOME", "XDG_CONFIG_HOME", "PULSE_RUNTIME_PATH"}) setenv(kept, folder().c_str(), 1);
}

// In which the device looks for the speakers.
void passAMoment() {
    const auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(100);
    passUntil([end] { return std::chrono::steady_clock::now() > end; });
}

bool run(const std::string& command) {
    return std::system((command + " >/dev/null 2>&1").c_str()) == 0;
}

TEST(SoundDevice, LeavesTheWindowItsInputWhereThereIsNoSound) {
    setenv("SDL_AUDIODRIVER", "missing", 1);
    const Window window({.isHidden = true});
    if (!window.isOpen()) GTEST_SKIP() << "no GPU, not even a simulated one";
    // SDL counts who uses its events. A device that gives back more than it took would in one of
    // these rounds end them for the window as well.
    for (int i = 0; i < 5; ++i) {
        const SoundDevice device;
        passAMoment();
    }
    EXPECT_TRUE(SDL_WasInit(SDL_INIT_EVENTS));
}

TEST(SoundDevice, IsHeardAgainOnceTheSpeakersAreBack) {
    const path speakers = folder() / "speakers", heard = folder() / "heard";
    std::filesystem::create_symlink("/dev/full", speakers);  // where they are lost at once
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", speakers.c_str(), 1);
    const SoundDevice device;
    passAMoment();
    std::filesystem::create_symlink(heard, folder() / "new");
    // Renaming replaces the link in one step, so the device finds either the old target or the new
    // one, never a missing name.
    std::filesystem::rename(folder() / "new", speakers);
    EXPECT_TRUE(passUntil([&heard] {
        std::error_code missing;
        const auto size = std::filesystem::file_size(heard, missing);
        return !missing && size > 0;
    }));
}

TEST(SoundDevice, HoldsUpNothingWhileTheServerIsSilent) {
    const path place = folder() / "server";
    sockaddr_un address{.sun_family = AF_UNIX};
    // As many characters as fit are copied. Fewer than the size means that the whole path fit and
    // a zero byte still ends it.
    ASSERT_LT(place.string().copy(address.sun_path, sizeof(address.sun_path)), sizeof(address.sun_path));
    const int server = socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0);
    ASSERT_EQ(bind(server, reinterpret_cast<const sockaddr*>(&address), sizeof(address)), 0);
    // Nobody accepts: the system completes the connection from the queue, and the client then
    // waits for a reply that never comes.
    ASSERT_EQ(listen(server, 1), 0);
    useServer(place);
    const auto start = std::chrono::steady_clock::now();
    {
        const SoundDevice device;
        passAMoment();
    }
    // Includes the end of the device, which must not wait for the server either.
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10));
    close(server);  // which wakes whoever still waits for it, now that the program ends
}

TEST(SoundDevice, IsHeardOnceTheServerGetsAnOutput) {
    const path place = folder() / "server";
    useServer(place);
    const std::string server =
        "pulseaudio -n --daemonize --use-pid-file=no --exit-idle-time=1 -L "
        "'module-native-protocol-unix auth-anonymous=1 socket=";
    // With -n the server loads no default modules, so it starts without an output; the null sink
    // below is its first.
    if (!run(server + place.string() + "'") || !run("pactl info")) GTEST_SKIP() << "no PulseAudio";
    const SoundDevice device;
    passAMoment();
    EXPECT_TRUE(run("pactl load-module module-null-sink"));
    EXPECT_TRUE(passUntil([] { return run("pactl list short sink-inputs | grep ."); }));
}

}  // namespace
