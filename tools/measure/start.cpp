#include <cstdlib>
#include <filesystem>

#include "Figure.h"

namespace {

// The whole program, from its launch over all loading to one frame of a level, and out again.
const Figure START("start to first frame", 300, "ms", [] {
    const auto driver = std::filesystem::read_symlink("/proc/self/exe").replace_filename("driver");
    const std::string command = "echo wait 1 | '" + driver.string() + "' --level 5";
    double failed = 0;
    const double best = millisecondsOf([&] { failed += std::system(command.c_str()); });
    return failed > 0 ? Figure::NO_AIM : best;
});

}  // namespace
