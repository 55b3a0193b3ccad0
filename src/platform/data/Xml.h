#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// One element of an XML document with all that it holds, in its order.
struct Xml {
    std::string name;
    std::vector<std::pair<std::string, std::string>> attributes;
    std::vector<Xml> children;
    std::string text;  // its own, without that of its children

    // The root element. Nothing for damaged text or a document type: those can name other files.
    static std::optional<Xml> parse(std::string_view text);
    std::string write() const;

    bool hasAttribute(std::string_view name) const;
    std::string attribute(std::string_view name) const;              // empty when missing
    double number(std::string_view name, double missing = 0) const;  // an attribute that is a number
    const Xml* child(std::string_view name) const;                   // the first one, or null
};
