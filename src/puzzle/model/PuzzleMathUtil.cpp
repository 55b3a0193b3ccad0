/*
 * Parses comma-separated stage texts into bounded integers and draws from them. Odd input is
 * brought into range instead of being reported, and each draw takes one number from
 * PuzzlePlayInfo's generator.
 */
#include "puzzle/model/PuzzleMathUtil.h"

#include <cmath>
#include <string>

#include "platform/data/Json.h"
#include "puzzle/model/PuzzlePlayInfo.h"

namespace {

// Returns at least one entry, even for an empty text, and one more for each comma.
std::vector<double> numbers(std::string_view text) {
    std::vector<double> result;
    for (;;) {
        const std::size_t comma = text.find(',');
        result.push_back(Json(text.substr(0, comma)).toNumber());
        if (comma == std::string_view::npos) return result;
        text.remove_prefix(comma + 1);
    }
}

// Clamps before the cast, as converting a double that does not fit into an int is undefined.
int boundOr(double number, int otherwise) {
    return std::isfinite(number) ? static_cast<int>(std::clamp(number, -1e6, 1e6)) : otherwise;
}

}  // namespace

int PuzzleMathUtil::getRandomFromRange(std::string_view range, int limitMin, int limitMax) {
    const std::vector<double> bounds = numbers(range.find(',') == std::string_view::npos ? "1,3" : range);
    const int low = rangeValue(boundOr(bounds[0], limitMin), limitMin, limitMax);
    // The lower limit here is low, so the span below is at least 1: "5,2" with the default limits
    // gives 5 and 5, hence 5.
    const int high = rangeValue(boundOr(bounds[1], limitMax), low, limitMax);
    return low + static_cast<int>(PuzzlePlayInfo::mt.nextUint(static_cast<unsigned>(high - low + 1)));
}

std::vector<unsigned> PuzzleMathUtil::getNumbers(std::string_view text) {
    std::vector<unsigned> result;
    for (const double number : numbers(text)) result.push_back(static_cast<unsigned>(std::max(boundOr(number, 0), 0)));
    return result;
}

std::vector<unsigned> PuzzleMathUtil::getProbArrayFromString(std::string_view weights) {
    std::vector<unsigned> bounds = getNumbers(weights);
    unsigned sum = 0;
    for (unsigned& weight : bounds) {
        sum += weight;
        weight = weight > 0 ? sum : 0;
    }
    return bounds;
}

std::size_t PuzzleMathUtil::getRandomFromProbability(const std::vector<unsigned>& bounds) {
    const unsigned draw = PuzzlePlayInfo::mt.nextUint(100);
    // With bounds 10, 0, 30 a draw of 9 gives place 0, 10 gives place 2, and 30 finds none and
    // falls back to 0.
    const auto hit = std::find_if(bounds.begin(), bounds.end(), [draw](unsigned bound) { return bound > draw; });
    return hit == bounds.end() ? 0 : static_cast<std::size_t>(hit - bounds.begin());
}
