/*
 * Keeps name=value words as text and turns a value into a number only when a layer asks for it, so
 * a misspelled name goes unnoticed and the default stands.
 */
#include "Settings.h"

#include <sstream>

#include "Lines.h"
Settings::Settings(const std::string& text) {
    std::istringstream words(text);
    for (std::string word; words >> word;) {
        const std::size_t equals = word.find('=');
        if (equals == std::string::npos) throw std::runtime_error("'" + word + "' is no setting");
        // The value is all that follows the first equals sign; a name given twice keeps its last
        // value.
        _values[word.substr(0, equals)] = word.substr(equals + 1);
    }
}

double Settings::number(const std::string& name, double missing) const {
    const auto found = _values.find(name);
    return found == _values.end() ? missing : numberIn(found->second);
}

std::string Settings::text(const std::string& name) const {
    const auto found = _values.find(name);
    return found == _values.end() ? "" : found->second;
}
