#pragma once

#include <filesystem>
#include <map>
#include <mutex>
#include <set>
#include <string>
#include <string_view>

// Writes what a run of a maker makes, from any thread, and lists it: the build removes what no list has. Of files in one
// folder with the same content only the first is written; the others are links to it.
class Results {
public:
    void write(const std::filesystem::path& file, std::string_view content);
    void saveList(const std::filesystem::path& list) const;

private:
    std::mutex _lock;
    std::set<std::string> _files;
    std::map<std::filesystem::path, std::filesystem::path> _firsts;  // by folder, content and ending
};
