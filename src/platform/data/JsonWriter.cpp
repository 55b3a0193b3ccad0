/*
 * Writes a value as JSON without blanks or line breaks between its parts. writeValue calls itself
 * for each element and member, and all of them append to one string.
 */
#include <cmath>

#include "platform/data/Json.h"
#include "platform/data/Numbers.h"

namespace {

void writeText(std::string& out, std::string_view text) {
    constexpr std::string_view HEX = "0123456789abcdef";
    out += '"';
    for (const char letter : text) {
        switch (letter) {
        case '"': out += "\\\""; break;
        case '\\': out += "\\\\"; break;
        case '\n': out += "\\n"; break;
        case '\r': out += "\\r"; break;
        case '\t': out += "\\t"; break;
        default:
            if (static_cast<unsigned char>(letter) < 0x20) {
                out += "\\u00";
                out += HEX[letter >> 4];
                out += HEX[letter & 15];
            } else {
                out += letter;
            }
        }
    }
    out += '"';
}

void writeValue(std::string& out, const Json& value) {
    if (value.isText()) {
        writeText(out, value.toText());
    } else if (value.isArray()) {
        out += '[';
        for (const Json& element : value.elements()) {
            // Comparing addresses finds the first element, even if a later one has an equal value.
            if (&element != &value.elements().front()) out += ',';
            writeValue(out, element);
        }
        out += ']';
    } else if (value.isObject()) {
        out += '{';
        for (const Json::Member& member : value.members()) {
            if (&member != &value.members().front()) out += ',';
            writeText(out, member.first);
            out += ':';
            writeValue(out, member.second);
        }
        out += '}';
    } else if (value.isFlag()) {
        out += value.toBool() ? "true" : "false";
    } else if (value.isNumber() && std::isfinite(value.toNumber())) {
        out += numberText(value.toNumber());
    } else {
        // JSON has no NaN and no infinity, so they end up here along with null itself.
        out += "null";
    }
}

}  // namespace

std::string Json::write() const {
    std::string out;
    writeValue(out, *this);
    return out;
}
