/*
 * Holds the conversions, lookups and changes of a JSON value. Reading never fails: a value of
 * another kind acts as an empty array or object, and a missing entry is one shared null. Changes
 * go through unshared(), which copies an array or object first if another value holds it too, so
 * copies stay cheap until one is changed. Conversions to whole numbers, and toBool for what is
 * neither text nor list, start from toNumber.
 */
#include "platform/data/Json.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <unordered_set>

#include "platform/data/Numbers.h"

namespace {

// Lookups return references to these, so they must outlive the call.
const Json NOTHING;
const Json::Array NO_ELEMENTS;
const Json::Members NO_MEMBERS;

// Copies one level only: the elements of the new array go on sharing their own arrays and objects
// until those are changed.
template <class T>
T& unshared(std::shared_ptr<T>& shared) {
    if (shared.use_count() > 1) shared = std::make_shared<T>(*shared);
    return *shared;
}

// Sorted views bring equal keys side by side without copying a text.
bool hasRepeatedKeys(const Json::Members& members) {
    std::vector<std::string_view> keys;
    keys.reserve(members.size());
    for (const Json::Member& member : members) keys.push_back(member.first);
    std::ranges::sort(keys);
    return std::ranges::adjacent_find(keys) != keys.end();
}

auto findKey(auto& members, std::string_view key) {
    return std::ranges::find(members, key, [](const Json::Member& member) { return std::string_view(member.first); });
}

}  // namespace

Json::Json(const Json& other) = default;
Json::Json(Json&& other) noexcept = default;
Json& Json::operator=(const Json& other) = default;
Json& Json::operator=(Json&& other) noexcept = default;
Json::~Json() = default;

Json::Json(double number) : _value(number) {}
Json::Json(std::string text) : _value(std::move(text)) {}
Json::Json(Array elements) : _value(std::make_shared<Array>(std::move(elements))) {}

// Takes the members as they are. If a key came twice, findKey would see only the first.
Json Json::object(Members members) {
    Json object;
    object._value = std::make_shared<Members>(std::move(members));
    return object;
}

Json Json::objectWithRepeatedKeys(Members members) {
    if (hasRepeatedKeys(members)) {
        std::unordered_set<std::string> seen;
        const auto isRepeated = [&seen](const Member& member) { return !seen.insert(member.first).second; };
        // Going backwards, the last of each key is met first and kept. The kept ones gather at the
        // back, and base() tells where they start: a:1, b:2, a:3 becomes b:2, a:3. The set holds
        // copies of the keys, because the members move meanwhile.
        members.erase(members.begin(), std::remove_if(members.rbegin(), members.rend(), isRepeated).base());
    }
    return object(std::move(members));
}

// The text "0" and an empty array count as true; null, 0 and NaN as false.
bool Json::toBool() const {
    if (isText()) return !std::get<std::string>(_value).empty();
    if (isArray() || isObject()) return true;
    const double number = toNumber();
    return number != 0 && !std::isnan(number);
}

double Json::toNumber() const {
    if (isNull()) return 0;
    if (isFlag()) return std::get<bool>(_value);
    if (isNumber()) return std::get<double>(_value);
    if (isText()) return ::toNumber(std::get<std::string>(_value));
    return std::numeric_limits<double>::quiet_NaN();
}

std::int32_t Json::toInt() const {
    return ::toInt(toNumber());
}

std::uint32_t Json::toUint() const {
    return ::toUint(toNumber());
}

std::int64_t Json::toInt64() const {
    constexpr double LARGEST = 9007199254740992.0;  // up to here every whole number has a real of its own
    const double number = toNumber();
    // NaN has no place in a range and no whole number to convert to, so it is sorted out first.
    return std::isnan(number) ? 0 : static_cast<std::int64_t>(std::clamp(number, -LARGEST, LARGEST));
}

// A text comes without quotes, unlike in write(), and NaN comes as "NaN" instead of null. Flags,
// arrays and objects are written as JSON.
std::string Json::toText() const {
    if (isNull()) return {};
    if (isText()) return std::get<std::string>(_value);
    if (isNumber()) return numberText(std::get<double>(_value));
    return write();
}

const Json& Json::operator[](std::size_t index) const {
    return index < elements().size() ? elements()[index] : NOTHING;
}

const Json& Json::operator[](std::string_view key) const {
    const auto member = findKey(members(), key);
    return member == members().end() ? NOTHING : member->second;
}

bool Json::contains(std::string_view key) const {
    return findKey(members(), key) != members().end();
}

std::size_t Json::size() const {
    return isObject() ? members().size() : elements().size();
}

const Json::Array& Json::elements() const {
    return isArray() ? *std::get<SharedArray>(_value) : NO_ELEMENTS;
}

const Json::Members& Json::members() const {
    return isObject() ? *std::get<SharedMembers>(_value) : NO_MEMBERS;
}

// Only null turns into an array; on any other kind that is no array, std::get throws.
void Json::push(Json element) {
    if (isNull()) _value = std::make_shared<Array>();
    unshared(std::get<SharedArray>(_value)).push_back(std::move(element));
}

// Null becomes an empty object even if remove() then finds nothing; other kinds throw.
Json::Members& Json::ownMembers() {
    if (isNull()) _value = std::make_shared<Members>();
    return unshared(std::get<SharedMembers>(_value));
}

void Json::set(std::string_view key, Json value) {
    Members& members = ownMembers();
    const auto member = findKey(members, key);
    if (member == members.end()) {
        members.emplace_back(key, std::move(value));
    } else {
        // A known key keeps its place in the order, a new one goes to the end.
        member->second = std::move(value);
    }
}

void Json::remove(std::string_view key) {
    Members& members = ownMembers();
    const auto member = findKey(members, key);
    if (member != members.end()) members.erase(member);
}

bool Json::isSameArray(const Json& other) const {
    return isArray() && other.isArray() && std::get<SharedArray>(_value) == std::get<SharedArray>(other._value);
}

bool Json::operator==(const Json& other) const {
    // The variant would compare the pointers alone, so arrays and objects are compared by content
    // here. Objects are equal only with their keys in the same order.
    if (isArray() && other.isArray()) return isSameArray(other) || elements() == other.elements();
    if (isObject() && other.isObject()) return members() == other.members();
    return _value == other._value;
}
