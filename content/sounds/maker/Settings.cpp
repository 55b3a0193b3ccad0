#include "Settings.h"

#include <sstream>
#include <stdexcept>

Settings::Settings(const std::string& text) {
    std::istringstream words(text);
    for (std::string word; words >> word;) {
        const std::size_t equals = word.find('=');
        if (equals == std::string::npos) throw std::runtime_error("no setting: " + word);
        _values[word.substr(0, equals)] = word.substr(equals + 1);
    }
}

double Settings::number(const std::string& name, double missing) const {
    const auto found = _values.find(name);
    return found == _values.end() ? missing : std::stod(found->second);
}

std::string Settings::text(const std::string& name) const {
    const auto found = _values.find(name);
    return found == _values.end() ? "" : found->second;
}
