#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <stdexcept>
#include <string>

// What the texts of the makers are read with: whatever is wrong in them is thrown with its file and line.

struct Place {
    std::string file;
    int line = 0;

    void run(const std::function<void()>& work) const;  // names itself in what the work throws
};

// Each line that says something; those that begin with # are for people.
void readLines(const std::filesystem::path& file,
               const std::function<void(const std::string& line, const Place& place)>& read);

double numberIn(const std::string& text);

template <class Map>
const auto& entry(const Map& all, const std::string& name) {
    const auto found = all.find(name);
    if (found == all.end()) throw std::runtime_error("there is no '" + name + "'");
    return found->second;
}
