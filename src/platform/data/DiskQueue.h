#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

// Files on their way to the disk, which the game doesn't wait for. What will stand in them can be read already.
namespace diskQueue {

void add(const std::filesystem::path& file, std::string content);
std::shared_ptr<const std::string> find(const std::filesystem::path& file);  // null when it isn't on its way
void finish(const std::filesystem::path& file);                              // waits for it

bool writeNow(const std::filesystem::path& file, std::string_view content);  // wholly, or the old one stays

}  // namespace diskQueue
