#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <string>

#include "Figure.h"

namespace {

// The whole program, from its launch to the moment when the first picture is there; with all that the GPU does.
double startOf(const std::string& arguments) {
    const auto driver = std::filesystem::read_symlink("/proc/self/exe").replace_filename("driver");
    const std::string command = "printf 'frames\\nwait 1\\nframes\\n' | '" + driver.string() + "' " + arguments;
    constexpr int RUNS = 20;
    double best = Figure::NO_AIM;
    for (int run = 0; run < RUNS; ++run) {
        const auto start = std::chrono::steady_clock::now();
        const std::unique_ptr<std::FILE, int (*)(std::FILE*)> output(popen(command.c_str(), "r"), pclose);
        int before = 0, drawn = 0;
        if (!output || std::fscanf(output.get(), "%d %*f %d", &before, &drawn) != 2 || drawn != 1) {
            return Figure::NO_AIM;
        }
        const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
        best = std::min(best, time.count());
    }
    return best;
}

const Figure TITLE("start to first frame of the title", 200, "ms", [] { return startOf(""); });
const Figure PLAY("start to first frame of a level", 200, "ms", [] { return startOf("--level 5"); });

}  // namespace
