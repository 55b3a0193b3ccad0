/*
 * Runs work in a forked process and brings its output back through a pipe: start gives the child
 * the writing end, say puts a line into it, and readAll collects the lines until that end is
 * closed.
 */
#include "ChildProcess.h"

#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

ChildProcess ChildProcess::start(const Work& work) {
    int ends[2];
    if (pipe2(ends, O_CLOEXEC) != 0) return {};
    const pid_t process = fork();
    if (process == 0) {
        close(ends[0]);
        [&]() noexcept { work(ends[1]); }();  // nothing may end what this process has begun
        _exit(0);
    }
    // The parent gives up its copy of the writing end, since read in readAll reports the end of
    // the text only once no process holds that end open.
    close(ends[1]);
    return {process, ends[0]};
}

void ChildProcess::say(int out, const std::string& line) {
    const std::string whole = line + "\n";
    if (write(out, whole.data(), whole.size()) < 0) _exit(3);
}

std::string ChildProcess::readAll(int* status) const {
    std::string text;
    char buffer[4096];
    for (ssize_t count; (count = read(lines, buffer, sizeof(buffer))) > 0;) {
        text.append(buffer, static_cast<std::size_t>(count));
    }
    close(lines);
    // Waiting comes after reading: a child that has filled the pipe can't end before someone
    // empties it.
    waitpid(process, status, 0);
    return text;
}
