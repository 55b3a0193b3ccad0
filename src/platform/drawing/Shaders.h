#pragma once

#include <string>

namespace shaders {

std::string vertex();
std::string fragment(bool hasSeveralPictures, bool isFiltered);

// For a strip of four corners that covers all, with each point taken from beside it as a map says.
std::string wholeCanvas();
std::string distorted();

}  // namespace shaders
