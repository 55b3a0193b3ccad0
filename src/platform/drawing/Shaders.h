#pragma once

#include <string>

namespace shaders {

std::string vertex();
std::string fragment(bool hasSeveralPictures, bool isFiltered);

}  // namespace shaders
