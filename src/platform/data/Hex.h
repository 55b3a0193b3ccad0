#pragma once

#include <span>
#include <string>

std::string toHex(std::span<const unsigned char> bytes);  // two small letters or digits for each
