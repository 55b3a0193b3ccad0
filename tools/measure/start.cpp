#include <cstdlib>
#include <filesystem>
#include <string>

#include "Figure.h"

namespace {

// The whole program, from its launch over all loading to one frame, and out again; with all that the GPU does.
double startOf(const std::string& arguments) {
    const auto driver = std::filesystem::read_symlink("/proc/self/exe").replace_filename("driver");
    const std::string command = "printf 'frames\\nwait 1\\n' | env --unset=GALLIUM_NOOP '" + driver.string() + "' " + arguments + " >/dev/null";
    double failed = 0;
    const double best = millisecondsOf([&] { failed += std::system(command.c_str()); });
    return failed > 0 ? Figure::NO_AIM : best;
}

const Figure TITLE("start to first frame of the title", 200, "ms", [] { return startOf(""); });
const Figure PLAY("start to first frame of a level", 200, "ms", [] { return startOf("--level 5"); });

}  // namespace
