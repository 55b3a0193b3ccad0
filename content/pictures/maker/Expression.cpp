/*
 * Computes a formula by recursive descent, directly from the text and without a tree. Each level
 * takes its operands from the one that binds tighter: comparison(), sum(), product(), factor().
 * They share the position `_at`, which only moves forward. A parameter is itself a formula and may
 * name others, as long as they don't form a circle.
 */
#include "Expression.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <functional>
#include <numbers>
#include <stdexcept>
#include <vector>

namespace {

class Reader {
public:
    Reader(std::string_view text, const Parameters& parameters) : _text(text), _parameters(parameters) {}

    double all() {
        const double value = comparison();
        // next() gives '\0' at the end, so anything else is a rest that no level could use, as the
        // 3 in "2 3".
        if (next()) fail("something is left over");
        return value;
    }

private:
    double comparison() {
        const double left = sum();
        // Gives 1 or 0, so a result can be multiplied further. Only one comparison is read: in "1
        // < 2 < 3" the second sign is left over and fails.
        if (take("<")) return left < sum();
        if (take(">")) return left > sum();
        if (take("==")) return left == sum();
        return left;
    }

    double sum() {
        // The loop works from left to right: "10 - 4 - 3" is 3.
        double value = product();
        for (;;) {
            if (take("+")) {
                value += product();
            } else if (take("-")) {
                value -= product();
            } else {
                return value;
            }
        }
    }

    double product() {
        double value = factor();
        for (;;) {
            if (take("*")) {
                value *= factor();
            } else if (take("/")) {
                value /= factor();
            } else if (take("%")) {
                // The result has the sign of the left side: "-7 % 3" is −1.
                value = std::fmod(value, factor());
            } else {
                return value;
            }
        }
    }

    double factor() {
        if (take("-")) return -factor();
        if (take("(")) {
            const double value = comparison();
            if (!take(")")) fail("a bracket is missing");
            return value;
        }
        // Also skips blanks, so number() and named() start right at their first character.
        const char first = next();
        if (std::isdigit(static_cast<unsigned char>(first)) || first == '.') return number();
        if (std::isalpha(static_cast<unsigned char>(first))) return named();
        fail("a value is missing");
    }

    double number() {
        std::size_t length = 0;
        // std::stod() reads as far as the number goes and tells its length, by which `_at` moves
        // on.
        const double value = std::stod(std::string(_text.substr(_at)), &length);
        _at += length;
        return value;
    }

    double named() {
        const std::size_t start = _at;
        while (_at < _text.size() && (std::isalnum(static_cast<unsigned char>(_text[_at])) || _text[_at] == '_')) ++_at;
        const std::string name(_text.substr(start, _at - start));
        if (take("(")) return call(name);
        const auto found = _parameters.find(name);
        if (found == _parameters.end()) fail("there is no " + name);
        // Evaluated on its own, as if in brackets: with w = "2 + 3", "w * 2" is 10 and not 8.
        return evaluate(found->second, _parameters);
    }

    double call(const std::string& name) {
        // Reads one argument in any case, so front() below has a value; empty brackets fail in
        // factor().
        std::vector<double> values{comparison()};
        while (take(",")) values.push_back(comparison());
        if (!take(")")) fail("a bracket is missing");
        const double value = values.front(), radians = value * std::numbers::pi / 180;
        if (name == "min") return std::ranges::min(values);
        if (name == "max") return std::ranges::max(values);
        if (name == "abs") return std::abs(value);
        if (name == "floor") return std::floor(value);
        if (name == "sqrt") return std::sqrt(value);
        if (name == "sin") return std::sin(radians);
        if (name == "cos") return std::cos(radians);
        fail("there is no function " + name);
    }

    char next() {
        while (_at < _text.size() && _text[_at] == ' ') ++_at;
        return _at < _text.size() ? _text[_at] : '\0';
    }

    bool take(std::string_view sign) {
        // Without a match only blanks are passed, so callers can try one sign after the other.
        next();
        if (!_text.substr(_at).starts_with(sign)) return false;
        _at += sign.size();
        return true;
    }

    [[noreturn]] void fail(const std::string& why) const {
        throw std::runtime_error("\"" + std::string(_text) + "\": " + why);
    }

    std::string_view _text;
    const Parameters& _parameters;
    std::size_t _at = 0;
};

}  // namespace

double evaluate(std::string_view formula, const Parameters& parameters) {
    return Reader(formula, parameters).all();
}
