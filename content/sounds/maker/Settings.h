#pragma once

#include <map>
#include <string>

// What a line says after its first word: "attack=0.01 release=0.1 partials=1:1:0.5,2:0.3:0.2".
class Settings {
public:
    explicit Settings(const std::string& text);

    double number(const std::string& name, double missing) const;
    std::string text(const std::string& name) const;  // empty when it is missing

private:
    std::map<std::string, std::string> _values;
};
