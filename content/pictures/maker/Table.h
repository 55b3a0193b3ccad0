#pragma once

#include <filesystem>
#include <string>
#include <vector>

// Lines of fields separated by tabs. Empty lines and those that begin with # are left out.
using Table = std::vector<std::vector<std::string>>;
Table readTable(const std::filesystem::path& path, std::size_t columns);
