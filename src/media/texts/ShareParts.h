#pragma once

#include <string>
#include <string_view>

// Pieces that all shared texts have in common.
namespace StringBuilder {

std::string hard();                          // stands before a stage while the hard ones are played
std::string link(std::string_view setting);  // with a blank before it; nothing as long as the setting is empty

}  // namespace StringBuilder
