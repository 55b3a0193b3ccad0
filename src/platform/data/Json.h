#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

// A value as JSON knows it: null, flag, number, text, array or object. Copies share their arrays and objects; whoever
// changes one gets a copy of its own. Objects keep the order of their keys.
class Json {
public:
    using Array = std::vector<Json>;
    using Member = std::pair<std::string, Json>;
    using Members = std::vector<Member>;

    Json() = default;
    Json(const Json& other);
    Json(Json&& other) noexcept;
    Json& operator=(const Json& other);
    Json& operator=(Json&& other) noexcept;
    ~Json();

    Json(std::nullptr_t) {}
    Json(std::same_as<bool> auto flag) : _value(flag) {}
    Json(double number);
    template <class T>
        requires(std::is_arithmetic_v<T> && !std::same_as<T, bool>)
    Json(T number) : Json(static_cast<double>(number)) {}
    Json(std::string text);
    Json(std::string_view text) : Json(std::string(text)) {}
    Json(const char* text) : Json(std::string(text)) {}
    Json(Array elements);
    template <class T>
        requires(!std::same_as<T, Json> && std::convertible_to<T, Json>)
    Json(const std::vector<T>& elements) : Json(Array(elements.begin(), elements.end())) {}

    static Json array(Array elements = {}) { return elements; }
    static Json object(Members members = {});
    static Json objectWithRepeatedKeys(Members members);  // as others may send it: the last one counts

    static std::optional<Json> parse(std::string_view text);  // nothing when any of it is not JSON
    std::string write() const;

    bool isNull() const { return std::holds_alternative<std::monostate>(_value); }
    bool isFlag() const { return std::holds_alternative<bool>(_value); }
    bool isNumber() const { return std::holds_alternative<double>(_value); }
    bool isText() const { return std::holds_alternative<std::string>(_value); }
    bool isArray() const { return std::holds_alternative<SharedArray>(_value); }
    bool isObject() const { return std::holds_alternative<SharedMembers>(_value); }

    // Any value converts: null to 0, a numeric text to its number, what is no number to 0 or, for toNumber, to NaN.
    bool toBool() const;
    double toNumber() const;
    std::int32_t toInt() const;
    std::uint32_t toUint() const;
    std::int64_t toInt64() const;  // for times in milliseconds
    std::string toText() const;    // null gives the empty text

    // What is missing reads as null, or as empty.
    const Json& operator[](std::size_t index) const;
    const Json& operator[](std::string_view key) const;
    bool contains(std::string_view key) const;  // also when the value is null
    std::size_t size() const;
    const Array& elements() const;
    const Members& members() const;

    void push(Json element);  // null becomes an array, or an object, first
    void set(std::string_view key, Json value);
    void remove(std::string_view key);

    bool isSameArray(const Json& other) const;  // shared, not only equal
    bool operator==(const Json& other) const;

private:
    using SharedArray = std::shared_ptr<Array>;
    using SharedMembers = std::shared_ptr<Members>;

    Members& ownMembers();

    std::variant<std::monostate, bool, double, std::string, SharedArray, SharedMembers> _value;
};
