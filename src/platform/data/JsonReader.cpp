#include <nlohmann/json.hpp>

#include "platform/data/Json.h"

namespace {

// Deeper data is no data of ours, and would exhaust the stack of whoever walks through it.
constexpr std::size_t DEEPEST = 200;

// Builds our values as the parser reports what it reads.
class Builder : public nlohmann::json_sax<nlohmann::json> {
public:
    Json& result() { return _result; }

    bool null() override { return add(nullptr); }
    bool boolean(bool flag) override { return add(flag); }
    bool number_integer(number_integer_t number) override { return add(number); }
    bool number_unsigned(number_unsigned_t number) override { return add(number); }
    bool number_float(number_float_t number, const string_t&) override { return add(number); }
    bool string(string_t& text) override { return add(std::move(text)); }
    bool binary(binary_t&) override { return false; }
    bool start_array(std::size_t) override { return open(false); }
    bool start_object(std::size_t) override { return open(true); }
    bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception&) override { return false; }

    bool key(string_t& name) override {
        _members.emplace_back().first = std::move(name);
        return true;
    }

    bool end_array() override { return close(Json(takeFrom(_elements, _open.back().first))); }

    bool end_object() override { return close(Json::objectWithRepeatedKeys(takeFrom(_members, _open.back().first))); }

private:
    // One that is not closed yet. What it holds so far lies at the end of the list below, so that each finished one
    // takes just the room that it needs.
    struct Level {
        bool isObject;
        std::size_t first;
    };

    // Inlined, it would make the compiler warn of parts of a number that aren't there.
    [[gnu::noinline]] bool add(Json&& value) {
        if (_open.empty()) {
            _result = std::move(value);
        } else if (_open.back().isObject) {
            _members.back().second = std::move(value);
        } else {
            _elements.push_back(std::move(value));
        }
        return true;
    }

    bool open(bool isObject) {
        _open.push_back({isObject, isObject ? _members.size() : _elements.size()});
        return _open.size() <= DEEPEST;
    }

    bool close(Json&& value) {
        _open.pop_back();
        return add(std::move(value));
    }

    template <class List>
    static List takeFrom(List& all, std::size_t first) {
        const auto start = all.begin() + static_cast<std::ptrdiff_t>(first);
        List taken(std::make_move_iterator(start), std::make_move_iterator(all.end()));
        all.erase(start, all.end());
        return taken;
    }

    Json _result;
    std::vector<Level> _open;
    Json::Array _elements;
    Json::Members _members;
};

}  // namespace

std::optional<Json> Json::parse(std::string_view text) {
    Builder builder;
    if (!nlohmann::json::sax_parse(text, &builder)) return std::nullopt;
    return std::move(builder.result());
}
