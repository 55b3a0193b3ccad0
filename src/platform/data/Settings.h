#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

// What can be set without building the game anew: hosts, keys, links and the like. The built-in settings.txt has every
// name with its default; a file of that name in the player's folder overrides what it names.
class Settings {
public:
    static Settings& instance();

    std::string text(std::string_view name) const;  // empty when there is no such setting
    double number(std::string_view name) const;
    bool flag(std::string_view name) const;  // "yes" or "no"

    void set(std::string_view name, std::string_view value);  // until the program ends

    // What is wrong in the player's file, with its line; the built-in value stands in that place.
    const std::vector<std::string>& errors() const { return _errors; }

private:
    Settings();
    void read(std::string_view lines);
    bool needsNumber(std::string_view name) const;

    std::map<std::string, std::string, std::less<>> _values;
    std::vector<std::string> _errors;
};
