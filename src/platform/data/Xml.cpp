/*
 * Turns XML text into a tree of plain structs and back, with pugixml in between. parse() copies
 * what it needs out of the library's document, so the result stands alone, and write() builds a
 * new document from the structs. Both walk the elements by recursion. The attribute lookups share
 * find(), which gives the first match.
 */
#include "platform/data/Xml.h"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>
#include <sstream>

#include "platform/data/Numbers.h"

namespace {

// Bounds the recursion of fromNode(). The root counts as 1, so 200 levels are accepted and a 201st
// makes the whole text fail.
constexpr int DEEPEST = 200;

std::size_t countOf(const auto& range) {
    return static_cast<std::size_t>(std::distance(range.begin(), range.end()));
}

std::optional<Xml> fromNode(const pugi::xml_node& node, int depth = 1) {
    if (depth > DEEPEST) return std::nullopt;
    Xml element;
    element.name = node.name();
    element.attributes.reserve(countOf(node.attributes()));
    for (const pugi::xml_attribute& attribute : node.attributes()) {
        element.attributes.emplace_back(attribute.name(), attribute.value());
    }
    element.children.reserve(countOf(node.children()));
    for (const pugi::xml_node& inner : node.children()) {
        if (inner.type() == pugi::node_element) {
            auto child = fromNode(inner, depth + 1);
            if (!child) return std::nullopt;
            element.children.push_back(std::move(*child));
        } else {
            // Text before, between and after the children becomes one string.
            element.text += inner.value();
        }
    }
    return element;
}

// The node is a handle, so a copy of it still changes the document.
void toNode(const Xml& element, pugi::xml_node node) {
    node.set_name(element.name.c_str());
    for (const auto& [name, value] : element.attributes) node.append_attribute(name.c_str()) = value.c_str();
    // All text goes before the first child, since its place among them isn't kept.
    if (!element.text.empty()) node.text() = element.text.c_str();
    for (const Xml& child : element.children) toNode(child, node.append_child(pugi::node_element));
}

const auto* find(const auto& attributes, std::string_view name) {
    const auto found =
        std::ranges::find(attributes, name, [](const auto& pair) { return std::string_view(pair.first); });
    // Points into the list, so it holds only until that list changes.
    return found == attributes.end() ? nullptr : &*found;
}

}  // namespace

std::optional<Xml> Xml::parse(std::string_view text) {
    pugi::xml_document document;
    // By default pugixml skips a document type silently. parse_doctype keeps it as a node, so that
    // it can be found and refused below.
    if (!document.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_doctype)) return std::nullopt;
    const auto isDoctype = [](const pugi::xml_node& node) { return node.type() == pugi::node_doctype; };
    if (document.find_child(isDoctype)) return std::nullopt;
    return fromNode(document.document_element());
}

std::string Xml::write() const {
    pugi::xml_document document;
    toNode(*this, document.append_child(pugi::node_element));
    std::ostringstream out;
    document.save(out, "", pugi::format_raw);
    return std::move(out).str();
}

bool Xml::hasAttribute(std::string_view name) const {
    return find(attributes, name) != nullptr;
}

std::string Xml::attribute(std::string_view name) const {
    const auto* found = find(attributes, name);
    return found ? found->second : std::string();
}

double Xml::number(std::string_view name, double missing) const {
    const auto* found = find(attributes, name);
    const double number = found ? toNumber(found->second) : missing;
    // A text that is no number counts as missing, but an empty one gives 0.
    return std::isnan(number) ? missing : number;
}

const Xml* Xml::child(std::string_view name) const {
    const auto found = std::ranges::find(children, name, [](const Xml& child) { return std::string_view(child.name); });
    return found == children.end() ? nullptr : &*found;
}
