#pragma once

#include "ui/ScrollList.h"

// Where the pages of a ranking board have their parts, from the upper left corner of the board and its tabs on.
namespace weeklyRankingBoard {

constexpr double CENTER_X = 280;
constexpr ScrollList::View LIST{.top = 70, .width = 2 * CENTER_X, .height = 440, .ground = {0xE2CEF8, 0xC9A9ED}};
constexpr double ROW_X = -245;  // of a row's left edge, from the middle of the list
constexpr double FOOT_Y = 555;

}  // namespace weeklyRankingBoard
