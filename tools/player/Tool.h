#pragma once

#include <functional>
#include <string>
#include <string_view>

// What the programs for developers have in common. What they are given and can't take is thrown as a std::runtime_error.
namespace tool {

int run(const std::function<bool()>& work);  // for `main`: 1 for false, and for what is thrown, which is printed

double number(const std::string& text);
int count(const std::string& text);  // whole, from 0 on
int level(const std::string& text);  // of the map

void save(const std::string& file, std::string_view content);

}  // namespace tool
