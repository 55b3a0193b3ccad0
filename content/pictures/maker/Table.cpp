#include "Table.h"

#include <sstream>
#include <stdexcept>

#include "Template.h"

Table readTable(const std::filesystem::path& path, std::size_t columns) {
    Table table;
    std::istringstream text(readFile(path));
    for (std::string line; std::getline(text, line);) {
        if (line.empty() || line.front() == '#') continue;
        std::vector<std::string> fields;
        std::istringstream rest(line);
        for (std::string field; std::getline(rest, field, '\t');) fields.push_back(field);
        if (fields.size() > columns) throw std::runtime_error(path.string() + ": too many fields: " + line);
        fields.resize(columns);
        table.push_back(std::move(fields));
    }
    return table;
}
