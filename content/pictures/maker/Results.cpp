#include "Results.h"

#include <fstream>
#include <stdexcept>

namespace {

void writeFile(const std::filesystem::path& path, std::string_view content) {
    std::ofstream file(path, std::ios::binary);
    file << content;
    file.close();
    if (!file) throw std::runtime_error("can't write " + path.string());
}

}  // namespace

void Results::write(const std::filesystem::path& file, std::string_view content) {
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
    writeFile(file, content);
    const std::lock_guard guard(_lock);
    _files.insert(file.lexically_normal());
}

void Results::saveList(const std::filesystem::path& list) const {
    std::string lines;
    for (const std::string& file : _files) lines += file + "\n";
    writeFile(list, lines);
}
