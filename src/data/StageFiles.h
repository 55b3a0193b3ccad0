#pragma once

#include <optional>
#include <string>
#include <string_view>

// The files with stages that a server names. They have a folder of
// their own, so that no name can reach what else the game keeps.
namespace stageFiles {

bool isName(std::string_view name);  // a plain one, without a path

std::optional<std::string> read(std::string_view name);
bool write(std::string_view name, std::string_view content);  // the whole file, or the old one stays
void remove(std::string_view name);

}  // namespace stageFiles
