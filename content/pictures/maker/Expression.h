#pragma once

#include <map>
#include <string>
#include <string_view>

// What a drawing is made with: sizes, colors, captions, the number of the frame.
using Parameters = std::map<std::string, std::string, std::less<>>;

// The value of a formula such as "10 * cos(phase * 360)": + - * / %, brackets, comparisons, min, max, abs, floor, sqrt, sin,
// cos (in degrees), and the names of parameters. Throws std::runtime_error that tells what is wrong.
double evaluate(std::string_view formula, const Parameters& parameters);
