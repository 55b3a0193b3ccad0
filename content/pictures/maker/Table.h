#pragma once

#include <vector>

#include "Lines.h"

// Fields separated by tabs.
struct Row {
    std::vector<std::string> fields;
    Place place;

    const std::string& operator[](std::size_t column) const { return fields[column]; }
};
using Table = std::vector<Row>;

Table readTable(const std::filesystem::path& path, std::size_t columns);  // missing fields are empty
