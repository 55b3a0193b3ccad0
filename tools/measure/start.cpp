#include <cstdlib>
#include <filesystem>

#include "Figure.h"

namespace {

// The whole program, from its launch over all loading to one frame of a level, and out again; with all that the GPU does.
const Figure START("start to first frame", 200, "ms", [] {
    const auto driver = std::filesystem::read_symlink("/proc/self/exe").replace_filename("driver");
    const std::string command = "echo wait 1 | env --unset=GALLIUM_NOOP '" + driver.string() + "' --level 5";
    double failed = 0;
    const double best = millisecondsOf([&] { failed += std::system(command.c_str()); });
    return failed > 0 ? Figure::NO_AIM : best;
});

}  // namespace
