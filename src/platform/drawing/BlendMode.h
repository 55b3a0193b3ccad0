#pragma once

#include <string>
#include <string_view>

// How an object mixes with what lies below. Pixels are multiplied by their alpha beforehand.
enum class BlendMode { INHERIT, NORMAL, ADD, MULTIPLY, SCREEN, ERASE };

// An unknown name counts as "normal", an empty one takes the nearest mode above.
BlendMode blendModeNamed(std::string_view name);
