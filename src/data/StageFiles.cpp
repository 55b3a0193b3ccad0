/*
 * Reads, writes and removes files under stages/ in the player's storage. Each call checks the name
 * first; a refused one gives nullopt, false or no action.
 */
#include "data/StageFiles.h"

#include "platform/data/Files.h"

namespace {

std::string pathOf(std::string_view name) {
    return "stages/" + std::string(name);
}

}  // namespace

// A leading dot is refused too, which rules out "..".
bool stageFiles::isName(std::string_view name) {
    return !name.empty() && name.front() != '.' && name.find_first_of("/\\") == name.npos &&
           name.find('\0') == name.npos;
}

std::optional<std::string> stageFiles::read(std::string_view name) {
    return isName(name) ? Files::player().read(pathOf(name)) : std::nullopt;
}

bool stageFiles::write(std::string_view name, std::string_view content) {
    return isName(name) && Files::player().write(pathOf(name), content);
}

void stageFiles::remove(std::string_view name) {
    if (isName(name)) (void)Files::player().remove(pathOf(name));
}
