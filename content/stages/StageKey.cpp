/*
 * Holds the keys that may stand in a stage or before it, each with the form of its value.
 * StageReader looks a key up with ofStage or ofEvent and hands the rest of the line to the form's
 * `read`, which returns the value to store or nothing; the form's description then goes into the
 * error message. A new key needs only a row in one of the tables, as long as one of the forms fits
 * it.
 */
#include "StageKey.h"

#include <algorithm>
#include <string>

namespace {

// A fraction gets lost in the int, so 1.5 differs from its own toInt and is refused.
bool isWhole(const Json& value) {
    return value.isNumber() && value.toNumber() == value.toInt();
}

// An empty list passes, since no element speaks against it.
bool isListOf(const Json& value, bool (*isSound)(const Json& element)) {
    return value.isArray() && std::ranges::all_of(value.elements(), isSound);
}

bool isCondition(const Json& value) {
    constexpr int COLORS = 4, ANY_COLOR = 10;
    // Comes first, because the lines below read three elements as whole numbers.
    if (!isListOf(value, isWhole) || value.size() != 3) return false;
    const int what = value[0].toInt(), color = value[1].toInt(), count = value[2].toInt();
    // Colors run from 0 to 3, and 10 stands for any: [100,0,15] and [100,10,15] pass, [100,4,15]
    // doesn't.
    return what > 0 && count > 0 && ((color >= 0 && color < COLORS) || color == ANY_COLOR);
}

std::optional<Json> readNumber(std::string_view text) {
    const auto value = Json::parse(text);
    // Refuses numbers below 0, which the lists allow.
    return value && isWhole(*value) && value->toInt() >= 0 ? value : std::nullopt;
}

std::optional<Json> readList(std::string_view text) {
    const auto list = Json::parse(text);
    return list && isListOf(*list, isWhole) ? list : std::nullopt;
}

// These three are kept as the text that they are.
std::optional<Json> readShares(std::string_view text) {
    // The brackets are there only for the check: 1,3 is parsed as [1,3] but kept without them.
    return readList("[" + std::string(text) + "]") ? std::optional(Json(text)) : std::nullopt;
}

std::optional<Json> readLimit(std::string_view text) {
    return text == "turn" || text == "time" ? std::optional(Json(text)) : std::nullopt;
}

std::optional<Json> readConditions(std::string_view text) {
    const auto list = Json::parse(text);
    return list && isListOf(*list, isCondition) ? std::optional(Json(text)) : std::nullopt;
}

constexpr Form LIST{"a list such as [1,-1]", readList};
constexpr Form SHARES{"numbers such as 1,3", readShares};
constexpr Form LIMIT{"turn or time", readLimit};
constexpr Form CONDITIONS{"conditions such as [[100,0,15]]: what, of which color and how many", readConditions};

const StageKey KEYS[]{
    {"gameClearType", LIMIT},
    {"turnNum", Form::NUMBER},
    {"totalSecond", Form::NUMBER},
    {"targetScore", Form::NUMBER},
    {"cod", CONDITIONS},
    {"colorNum", Form::NUMBER},
    {"gravity", LIST},
    {"shutterScore", Form::NUMBER},
    {"dynamiteProbability", Form::NUMBER},
    {"dynamiteProbability2", Form::NUMBER},
    {"lock1Probability", Form::NUMBER},
    {"lock2Probability", Form::NUMBER},
    {"energy1P", Form::NUMBER},
    {"energy1Range", SHARES},
    {"energy2P", Form::NUMBER},
    {"energy2Range", SHARES},
    {"cpr", Form::NUMBER},
    {"cpd", SHARES},
    {"hpr", Form::NUMBER},
    {"hpd", SHARES},
    {"dpr", Form::NUMBER},
};

const StageKey EVENT_KEYS[]{
    {"show_splash", Form::NUMBER},
    {"incentive_type", Form::NUMBER},
    {"incentive_id_list", LIST},
    {"complete_incentive_type", Form::NUMBER},
    {"complete_incentive_id", Form::NUMBER},
};

// The result points into a table that lasts as long as the program, so callers may keep it.
const StageKey* find(const auto& keys, std::string_view name) {
    const auto* const found = std::ranges::find(keys, name, &StageKey::name);
    return found == std::end(keys) ? nullptr : found;
}

}  // namespace

// The tables above only refer to this form, so it may be defined after them.
const Form Form::NUMBER{"a number", readNumber};

const StageKey* StageKey::ofStage(std::string_view name) {
    return find(KEYS, name);
}

const StageKey* StageKey::ofEvent(std::string_view name) {
    return find(EVENT_KEYS, name);
}
