#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

namespace PathHelper {

// A base address and parts of a path, with single slashes between them.
std::string join(std::string_view base, std::initializer_list<std::string_view> parts);

std::string snakeToCamel(std::string_view text);

}  // namespace PathHelper
