/*
 * Collects the figures of the benchmark and measures each in a forked process. A Figure enters
 * itself into a shared list when it is constructed; reportAll sorts that list, picks by word and
 * prints a line for each. The child sends its value back through a pipe, and infinity stands for a
 * failure.
 */
#include "Figure.h"

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <vector>

namespace {

// A static inside the function is made at its first use, so constants in other files can register
// in whatever order they are initialized.
std::vector<const Figure*>& figures() {
    static std::vector<const Figure*> all;
    return all;
}

// Each figure gets a process of its own, and with it a fresh game. One that fails counts as endless.
double inOwnProcess(const std::function<double()>& measure) {
    double value = Figure::NO_AIM;
    std::array<int, 2> ends{};
    if (pipe(ends.data()) != 0) return value;
    const pid_t child = fork();
    if (child == 0) {
        value = measure();
        std::fflush(stderr);
        // _exit runs no destructors and flushes no buffers copied from the parent, hence the flush
        // of stderr before it.
        _exit(write(ends[1], &value, sizeof value) == sizeof value ? 0 : 1);
    }
    // While the parent held this end open, read would wait forever for a child that died without
    // writing. After a failed fork, too, read now finds the end at once and the value becomes
    // infinite.
    close(ends[1]);
    if (read(ends[0], &value, sizeof value) != sizeof value) value = Figure::NO_AIM;
    close(ends[0]);
    waitpid(child, nullptr, 0);
    return value;
}

}  // namespace

Figure::Figure(std::string name, double aim, std::string unit, std::function<double()> measure)
    : _name(std::move(name)), _aim(aim), _unit(std::move(unit)), _measure(std::move(measure)) {
    figures().push_back(this);
}

bool Figure::report() const {
    const double value = inOwnProcess(_measure);
    const bool reached = value <= _aim;
    std::printf("%-60s %10.3f %-8s", _name.c_str(), value, _unit.c_str());
    if (_aim != NO_AIM) std::printf(" aim %g%s", _aim, reached ? "" : "  MISSED");
    std::printf("\n");
    std::fflush(stdout);
    return reached;
}

double millisecondsOf(const std::function<void()>& function, int runs) {
    using Clock = std::chrono::steady_clock;
    double best = std::numeric_limits<double>::infinity();
    for (int run = 0; run < runs; ++run) {
        const auto start = Clock::now();
        function();
        best = std::min(best, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
    }
    return best;
}

double workOf(const std::function<void()>& function, bool ofAllThreads) {
    const auto now = [ofAllThreads] {
        timespec time{};
        clock_gettime(ofAllThreads ? CLOCK_PROCESS_CPUTIME_ID : CLOCK_THREAD_CPUTIME_ID, &time);
        return 1e3 * static_cast<double>(time.tv_sec) + 1e-6 * static_cast<double>(time.tv_nsec);
    };
    const double start = now();
    function();
    return now() - start;
}

double leastOf(int runs, const std::function<double()>& measure) {
    // Stays infinite if no run succeeds. Called from a figure, this forks again from that figure's
    // process.
    double least = Figure::NO_AIM;
    for (int run = 0; run < runs; ++run) least = std::min(least, inOwnProcess(measure));
    return least;
}

bool Figure::reportAll(std::string_view word) {
    std::ranges::sort(figures(), {}, &Figure::name);
    int measured = 0, missed = 0;
    for (const Figure* figure : figures()) {
        // An empty word is found in every name and so selects all figures.
        if (figure->name().find(word) == std::string::npos) continue;
        ++measured;
        if (!figure->report()) ++missed;
    }
    if (measured == 0) std::fprintf(stderr, "no figure has '%s' in its name\n", std::string(word).c_str());
    return measured > 0 && missed == 0;
}
