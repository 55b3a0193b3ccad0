#pragma once

#include <filesystem>

#include "Expression.h"

// An SVG drawing with places to fill in: ${name} takes a parameter, ${=formula} a number, ${include part.svg a=1 b=2}
// another drawing with further parameters, and ${if formula}…${end} stays only where the formula is not 0.
class Template {
public:
    explicit Template(std::filesystem::path folder) : _folder(std::move(folder)) {}

    // The finished SVG text.
    std::string fill(const std::string& drawing, const Parameters& parameters) const;

private:
    std::string fillText(std::string_view text, const Parameters& parameters) const;
    std::string value(const std::string& place, const Parameters& parameters) const;

    std::filesystem::path _folder;
};

// Parameters from "a=1 b=dark red" texts; a value ends where the next name begins.
void readParameters(std::string_view text, Parameters& into);

std::string readFile(const std::filesystem::path& path);
