/*
 * Reads name=value lines into one map of texts, which the getters turn into numbers and flags when
 * asked. The built-in file comes first and the player's second, so later values replace earlier
 * ones, and the value already held decides whether a new one has to be a number.
 */
#include "platform/data/Settings.h"

#include <algorithm>
#include <cmath>

#include "platform/data/Files.h"
#include "platform/data/Numbers.h"

namespace {

constexpr std::string_view FILE_NAME = "settings.txt";

std::string_view trimmed(std::string_view text) {
    const std::size_t start = text.find_first_not_of(" \t\r\n");
    return start == text.npos ? "" : text.substr(start, text.find_last_not_of(" \t\r\n") + 1 - start);
}

bool isNumber(std::string_view text) {
    // toNumber() takes an empty text for 0, but here it is no number.
    return !text.empty() && !std::isnan(toNumber(text));
}

}  // namespace

Settings& Settings::instance() {
    static Settings settings;
    return settings;
}

Settings::Settings() {
    read(Files::builtIn().read(FILE_NAME).value_or(""));
    read(Files::player().read(FILE_NAME).value_or(""));
}

void Settings::read(std::string_view lines) {
    for (int number = 1; !lines.empty(); ++number) {
        // On a last line without a line break find() gives npos, and the smaller value takes all
        // that is left: for a=1 it is 2.
        const std::size_t end = std::min(lines.find('\n'), lines.size() - 1);
        const std::string_view line = trimmed(lines.substr(0, end + 1));
        lines.remove_prefix(end + 1);
        // Only the first sign divides, so a value may contain more of them.
        const std::size_t sign = line.find('=');
        if (line.starts_with('#') || sign == line.npos) continue;
        const std::string_view name = trimmed(line.substr(0, sign)), value = trimmed(line.substr(sign + 1));
        if (needsNumber(name) && !isNumber(value)) {
            _errors.push_back(std::string(FILE_NAME) + ":" + std::to_string(number) + ": " + std::string(name) +
                              " needs a number, not \"" + std::string(value) + "\"");
        } else {
            set(name, value);
        }
    }
}

bool Settings::needsNumber(std::string_view name) const {
    // An unknown name has an empty text, so it takes any value.
    return isNumber(text(name));
}

void Settings::set(std::string_view name, std::string_view value) {
    _values.insert_or_assign(std::string(name), std::string(value));
}

std::string Settings::text(std::string_view name) const {
    const auto value = _values.find(name);
    return value == _values.end() ? std::string() : value->second;
}

double Settings::number(std::string_view name) const {
    const double number = toNumber(text(name));
    return std::isnan(number) ? 0 : number;
}

bool Settings::flag(std::string_view name) const {
    return text(name) == "yes";
}
