#pragma once

#include <filesystem>
#include <string>

// What is finished stays in the home folder, named by the checksum of all that decides its content, until no build has
// asked for it for a month.
std::filesystem::path cacheFolder(const std::string& kind);
bool isKept(const std::filesystem::path& file);
std::string checksum(const std::string& sources);
