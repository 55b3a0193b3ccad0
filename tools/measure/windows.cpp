#include <algorithm>
#include <array>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Figure.h"

// Windows over the map, as the driver opens them.
namespace {

// clang-format off
constexpr auto WINDOWS = std::to_array<std::string_view>({
    "message …", "question …", "howto", "setting", "others", "shop", "status", "release", "limited", "life", "map", "skin",
    "inbox", "unlock 1", "unlock_star 1", "starLevelUp 3", "friends", "rows",
});
// clang-format on

struct Frames {
    int drawn = 0;
    double slowest = 0;
};

// What the driver's word "frames" has printed in turn.
std::vector<Frames> runDriver(const std::string& script) {
    const auto driver = std::filesystem::read_symlink("/proc/self/exe").replace_filename("driver");
    const std::string command = "printf '" + script + "' | '" + driver.string() + "' --reached 30";
    std::vector<Frames> all;
    const std::unique_ptr<std::FILE, int (*)(std::FILE*)> output(popen(command.c_str(), "r"), pclose);
    for (Frames frames; output && std::fscanf(output.get(), "%d %lf", &frames.drawn, &frames.slowest) == 2;) {
        all.push_back(frames);
    }
    return all;
}

constexpr std::string_view TO_THE_MAP = "gpu idle\\nwait 300\\ntouch 320 864\\nwait 400\\n";

const Figure OPENING("the slowest frame while any window opens or closes", 16, "ms", [] {
    constexpr int RUNS = 5;
    std::string script = std::string(TO_THE_MAP) + "frames\\n";
    for (const auto window : WINDOWS) {
        script += "open " + std::string(window) + "\\nwait 120\\nkey back\\nwait 60\\nframes\\n";
    }
    std::array<double, WINDOWS.size()> best;
    best.fill(Figure::NO_AIM);
    for (int run = 0; run < RUNS; ++run) {
        const std::vector<Frames> frames = runDriver(script);
        if (frames.size() != WINDOWS.size() + 1) return Figure::NO_AIM;
        for (std::size_t i = 0; i < best.size(); ++i) best[i] = std::min(best[i], frames[i + 1].slowest);
    }
    return std::ranges::max(best);
});

const Figure REST("frames drawn in ten seconds of an open window", 0, "", [] {
    const std::vector<Frames> frames =
        runDriver(std::string(TO_THE_MAP) + "open setting\\nframes\\nwait 300\\nframes\\nwait 600\\nframes\\n");
    return frames.size() == 3 ? frames.back().drawn : Figure::NO_AIM;
});

}  // namespace
