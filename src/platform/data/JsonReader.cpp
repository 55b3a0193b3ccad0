#include <nlohmann/json.hpp>
#include <unordered_set>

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
    bool start_array(std::size_t) override { return open(); }
    bool start_object(std::size_t) override { return open(); }
    bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception&) override { return false; }

    bool key(string_t& name) override {
        _open.back().key = std::move(name);
        return true;
    }

    bool end_array() override {
        Json::Array elements;
        elements.reserve(_open.back().members.size());
        for (Json::Member& member : _open.back().members) elements.push_back(std::move(member.second));
        return close(Json(std::move(elements)));
    }

    bool end_object() override {
        dropRepeatedKeys(_open.back().members);
        return close(Json::object(std::move(_open.back().members)));
    }

private:
    struct Level {
        std::string key;  // of the next value
        Json::Members members;
    };

    bool add(Json value) {
        if (_open.empty()) {
            _result = std::move(value);
        } else {
            _open.back().members.emplace_back(std::move(_open.back().key), std::move(value));
        }
        return true;
    }

    bool open() {
        _open.emplace_back();
        return _open.size() <= DEEPEST;
    }

    bool close(Json value) {
        _open.pop_back();
        return add(std::move(value));
    }

    // The last one counts.
    static void dropRepeatedKeys(Json::Members& members) {
        std::unordered_set<std::string> seen;
        for (std::size_t i = members.size(); i-- > 0;) {
            if (!seen.insert(members[i].first).second) members.erase(members.begin() + static_cast<std::ptrdiff_t>(i));
        }
    }

    Json _result;
    std::vector<Level> _open;
};

}  // namespace

std::optional<Json> Json::parse(std::string_view text) {
    Builder builder;
    if (!nlohmann::json::sax_parse(text, &builder)) return std::nullopt;
    return std::move(builder.result());
}
