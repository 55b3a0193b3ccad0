#include "Results.h"

#include <fstream>
#include <stdexcept>

#include "Cache.h"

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
    std::filesystem::remove(file);  // it may lead to another one
    const auto key = file.parent_path() / (checksum(std::string(content)) + file.extension().string());
    std::unique_lock guard(_lock);
    _files.insert(file.lexically_normal());
    const std::filesystem::path first = _firsts.try_emplace(key, file).first->second;
    guard.unlock();
    if (first == file) {
        writeFile(file, content);
    } else {
        std::filesystem::create_symlink(first.filename(), file);
    }
}

void Results::saveList(const std::filesystem::path& list) const {
    std::string lines;
    for (const std::string& file : _files) lines += file + "\n";
    writeFile(list, lines);
}
