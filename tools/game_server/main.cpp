/*
 * Runs the local server by itself until a signal ends it. The signals are blocked first, then the
 * server starts and its addresses are printed, and the main thread sleeps until one of them
 * arrives.
 */
#include <csignal>
#include <cstdio>
#include <stdexcept>

#include "platform/data/Files.h"
#include "player/Tool.h"
#include "server/LocalServer.h"

namespace {

bool serve(const tool::Words& words) {
    sigset_t ends;
    sigemptyset(&ends);
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&ends, signal);
    // Threads inherit this mask, so none of them is ended by the signals and sigwait below
    // receives them.
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);  // before there are other threads

    const int port = words.empty() ? 0 : tool::count(words[0]);
    const std::filesystem::path folder =
        words.size() > 1 ? std::filesystem::path(words[1]) : Files::player().folder() / "server";
    const LocalServer server(folder, ServerSetup::fromSettings(), port);
    if (server.port() == 0) throw std::runtime_error("no port is free");
    std::printf("server.api = %s\nserver.data = %s\n", server.api().c_str(), server.address().c_str());
    // Output to a pipe is buffered, and the wait below would hold it back.
    std::fflush(stdout);
    int signal = 0;
    // Returning afterwards destroys the server in the ordinary way.
    sigwait(&ends, &signal);
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    constexpr std::string_view USAGE = R"([PORT] [FOLDER]
The server that the game brings along, alone: for several games on one machine, or to look at what it keeps. It goes on until
it is ended. Without a FOLDER it has the players that the game's own server has. It prints the settings that lead a game to
it.)";
    return tool::run(count, arguments, USAGE, serve);
}
