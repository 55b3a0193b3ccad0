#include "Template.h"

#include <array>
#include <charconv>
#include <fstream>
#include <regex>
#include <set>
#include <sstream>
#include <stdexcept>

namespace {

std::string numberText(double number) {
    std::array<char, 32> buffer{};
    const auto end =
        std::to_chars(buffer.data(), buffer.data() + buffer.size(), number, std::chars_format::fixed, 3).ptr;
    return {buffer.data(), end};
}

// From behind a ${ to its own }.
std::size_t endOfPlace(std::string_view text, std::size_t from) {
    for (int depth = 1; from < text.size(); ++from) {
        if (text.substr(from).starts_with("${")) ++depth;
        if (text[from] == '}' && --depth == 0) return from;
    }
    throw std::runtime_error("a ${ has no }");
}

// From behind one ${if …} to its own ${end}.
std::size_t endOfCondition(std::string_view text, std::size_t from) {
    int depth = 1;
    while (depth > 0) {
        const std::size_t open = text.find("${if ", from), close = text.find("${end}", from);
        if (close == std::string_view::npos) throw std::runtime_error("an ${if} has no ${end}");
        depth += open < close ? 1 : -1;
        from = std::min(open, close) + 1;
    }
    return from - 1;
}

void replaceAll(std::string& text, const std::string& from, const std::string& to) {
    for (std::size_t at = text.find(from); at != text.npos; at = text.find(from, at + to.size())) {
        text.replace(at, from.size(), to);
    }
}

// A whole drawing within another one keeps its ids to itself, or both would have the colors of the first.
std::string withOwnIds(std::string drawing) {
    static const std::regex ID("\\bid=\"(\\w+)\"");
    if (!drawing.starts_with("<svg")) return drawing;  // a part, which may define something for those around it
    const std::string ending = "_" + std::to_string(std::hash<std::string>()(drawing) % 1'000'000);
    std::set<std::string> ids;
    for (std::sregex_iterator id(drawing.begin(), drawing.end(), ID), end; id != end; ++id) ids.insert((*id)[1]);
    ids.erase("fit");  // by which the renderer knows lettering
    for (const std::string& id : ids) {
        replaceAll(drawing, "id=\"" + id + "\"", "id=\"" + id + ending + "\"");
        replaceAll(drawing, "#" + id + "\"", "#" + id + ending + "\"");
        replaceAll(drawing, "#" + id + ")", "#" + id + ending + ")");
    }
    return drawing;
}

}  // namespace

std::string readFile(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("can't read " + path.string());
    std::ostringstream text;
    text << file.rdbuf();
    return text.str();
}

void readParameters(std::string_view text, Parameters& into) {
    static const std::regex NAME("(^|\\s)([A-Za-z]\\w*)=");
    const std::string all(text);
    std::sregex_iterator found(all.begin(), all.end(), NAME);
    while (found != std::sregex_iterator()) {
        const std::smatch name = *found++;
        const auto start = static_cast<std::size_t>(name.position() + name.length());
        const std::size_t end =
            found == std::sregex_iterator() ? all.size() : static_cast<std::size_t>(found->position());
        into[name[2]] = all.substr(start, end - start);
    }
}

std::string Template::fill(const std::string& drawing, const Parameters& parameters) const {
    try {
        return fillText(readFile(_folder / drawing), parameters);
    } catch (const std::runtime_error& error) {
        throw std::runtime_error(drawing + ": " + error.what());
    }
}

std::string Template::fillText(std::string_view text, const Parameters& parameters) const {
    std::string result;
    std::size_t at = 0;
    for (;;) {
        const std::size_t start = text.find("${", at);
        result += text.substr(at, start - at);
        if (start == std::string_view::npos) return result;
        const std::size_t end = endOfPlace(text, start + 2);
        const std::string place(text.substr(start + 2, end - start - 2));
        at = end + 1;
        if (place.starts_with("if ")) {
            const std::size_t close = endOfCondition(text, at);
            if (evaluate(place.substr(3), parameters) != 0) result += fillText(text.substr(at, close - at), parameters);
            at = close + std::string_view("${end}").size();
        } else {
            result += value(place, parameters);
        }
    }
}

std::string Template::value(const std::string& place, const Parameters& parameters) const {
    if (place.starts_with("=")) return numberText(evaluate(place.substr(1), parameters));
    if (place.starts_with("include ")) {
        const std::string rest = fillText(place.substr(8), parameters);
        const std::size_t space = rest.find(' ');
        Parameters inner = parameters;
        if (space != std::string::npos) readParameters(rest.substr(space + 1), inner);
        return withOwnIds(fill(rest.substr(0, space), inner));
    }
    const auto found = parameters.find(place);
    if (found == parameters.end()) throw std::runtime_error("nothing is given for ${" + place + "}");
    return fillText(found->second, parameters);
}
