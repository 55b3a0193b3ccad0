#pragma once

#include <span>
#include <string>
#include <vector>

// Spreads a sum over texts of four digits each, the highest first; those that it does not reach are hidden. Units
// follow the digits, the lowest first.
template <class Text>
void showInGroups(const std::vector<Text*>& groups, long long sum, std::span<const char* const> units = {}) {
    std::string digits = std::to_string(sum);
    for (std::size_t i = groups.size(); i-- > 0;) {
        groups[i]->setVisible(!digits.empty());
        if (digits.empty()) continue;
        const std::size_t start = i > 0 && digits.size() > 4 ? digits.size() - 4 : 0;
        const std::size_t place = groups.size() - 1 - i;
        groups[i]->setText(digits.substr(start) + (place < units.size() ? units[place] : ""));
        digits.resize(start);
    }
}
