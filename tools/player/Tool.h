#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// What the programs for developers have in common. What they are given and can't take is thrown as a std::runtime_error.
namespace tool {

// For `main`: 1 for false, and for what is thrown, which is printed. `--help` prints how to use it.
using Words = std::vector<std::string>;
int run(int count, char** arguments, std::string_view usage, const std::function<bool(const Words&)>& work);

double number(const std::string& text);
int count(const std::string& text);  // whole, from 0 on
int level(const std::string& text);  // of the map

// The same one in each run, on which no event opens its page over the map.
void beginOrdinaryDay();

void save(const std::string& file, std::string_view content);

}  // namespace tool
