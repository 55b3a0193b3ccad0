/*
 * Spawns a program found by the search path, without a shell, so the argument reaches it as one
 * piece whatever letters it has.
 */
#include "platform/services/Program.h"

#include <fcntl.h>
#include <spawn.h>
#include <unistd.h>

pid_t startProgram(std::string program, std::string argument) {
    posix_spawn_file_actions_t quietly;
    posix_spawn_file_actions_init(&quietly);
    for (const int output : {STDOUT_FILENO, STDERR_FILENO}) {
        posix_spawn_file_actions_addopen(&quietly, output, "/dev/null", O_WRONLY, 0);
    }
    // Closes everything from descriptor 3 up, or the program would keep the game's files and
    // sockets open.
    posix_spawn_file_actions_addclosefrom_np(&quietly, STDERR_FILENO + 1);
    char* const arguments[]{program.data(), argument.data(), nullptr};
    pid_t process = 0;
    const int error = posix_spawnp(&process, program.c_str(), &quietly, nullptr, arguments, environ);
    posix_spawn_file_actions_destroy(&quietly);
    return error ? 0 : process;
}
