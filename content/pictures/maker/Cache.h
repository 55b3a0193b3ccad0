#pragma once

#include <filesystem>
#include <string>

// What is finished stays in the home folder, named by the checksum of all that decides its content.
std::filesystem::path cacheFolder(const std::string& kind);
std::string checksum(const std::string& sources);
