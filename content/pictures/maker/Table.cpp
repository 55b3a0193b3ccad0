#include "Table.h"

#include <sstream>

Table readTable(const std::filesystem::path& path, std::size_t columns) {
    Table table;
    readLines(path, [&](const std::string& line, const Place& place) {
        Row row{.place = place};
        std::istringstream rest(line);
        for (std::string field; std::getline(rest, field, '\t');) row.fields.push_back(field);
        if (row.fields.size() > columns) {
            throw std::runtime_error("there are more than " + std::to_string(columns) + " fields");
        }
        row.fields.resize(columns);
        table.push_back(std::move(row));
    });
    return table;
}
