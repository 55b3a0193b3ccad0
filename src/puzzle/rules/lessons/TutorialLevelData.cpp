/*
 * Fixed tables for the taught levels, with lookups that differ in how they take a bad key: an
 * unknown level throws for colors, while a cell past the end gives color 0 and an unknown message
 * gives an empty path.
 */
#include "puzzle/rules/lessons/TutorialLevelData.h"

#include <array>
#include <map>
#include <string_view>

namespace {

constexpr std::array<std::string_view, 5> COLORS{
    "00100"
    "21012"
    "20202"
    "12110"
    "01200",

    "00000"
    "10001"
    "22111"
    "20210"
    "02120"
    "01010",

    "00000"
    "00111"
    "01221"
    "01101"
    "21212"
    "00200",

    "0002200"
    "2000110"
    "1102200"
    "2020201"
    "0001001"
    "0000120",

    "00200"
    "20100"
    "02121"
    "20022"
    "11111",
};

// The key is level and message index, the cells are column and row. In level 0, five cells wide,
// the first path covers cells 11, 7 and 13, which all have color 0.
const std::map<std::pair<int, int>, PuzzleOperationInfo::Cells> TRAILS{
    {{0, 1}, {{1, 2}, {2, 1}, {3, 2}}},
    {{0, 2}, {{1, 2}, {2, 1}, {3, 2}, {3, 3}, {2, 3}, {1, 4}, {0, 3}}},
    {{1, 0}, {{1, 4}, {0, 3}, {0, 2}, {1, 2}}},
    {{1, 1}, {{3, 4}, {2, 3}, {1, 3}}},
    {{2, 0}, {{2, 1}, {3, 1}, {4, 1}, {4, 2}, {4, 3}, {3, 4}, {2, 3}}},
    {{3, 0}, {{5, 2}, {5, 3}, {5, 4}, {4, 4}, {3, 5}, {2, 4}, {1, 4}, {1, 3}, {2, 2}, {2, 1}}},
    {{4, 0}, {{0, 2}, {1, 3}, {2, 3}}},
};

}  // namespace

int TutorialLevelData::getLevelColor(int level, int cell) {
    const std::string_view colors = COLORS.at(static_cast<std::size_t>(level));
    return static_cast<std::size_t>(cell) < colors.size() ? colors[static_cast<std::size_t>(cell)] - '0' : 0;
}

const PuzzleOperationInfo::Cells& TutorialLevelData::getTrailXYSet(int level, int messageIndex) {
    // Static, because the caller gets a reference that must outlive the call.
    static const PuzzleOperationInfo::Cells NONE;
    const auto found = TRAILS.find({level, messageIndex});
    return found == TRAILS.end() ? NONE : found->second;
}
