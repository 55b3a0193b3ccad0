// game_server [PORT] [FOLDER]
//
// The server that the game brings along, alone: for several games on one machine, or to look at what it keeps. It goes on
// until it is ended. Without a FOLDER it has the players that the game's own server has. It prints the settings that lead a
// game to it.

#include <csignal>
#include <cstdio>
#include <cstdlib>

#include "platform/data/Files.h"
#include "server/LocalServer.h"

int main(int count, char** arguments) {
    sigset_t ends;
    sigemptyset(&ends);
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&ends, signal);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);  // before there are other threads

    const std::filesystem::path folder = count > 2 ? arguments[2] : Files::player().folder() / "server";
    const LocalServer server(folder, ServerSetup::fromSettings(), count > 1 ? std::atoi(arguments[1]) : 0);
    if (server.port() == 0) {
        std::fputs("No port is free.\n", stderr);
        return 1;
    }
    std::printf("server.api = %s\nserver.data = %s\n", server.api().c_str(), server.address().c_str());
    std::fflush(stdout);
    int signal = 0;
    sigwait(&ends, &signal);
}
