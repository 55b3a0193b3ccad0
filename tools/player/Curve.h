#pragma once

// How often the stages of the map are to be won, in percent: evenly less from area to area. Three of each area are harder,
// in the first every fifth after the lessons, and the two after each are a rest. A harder variant lies below its level.
namespace curve {
int aimedWins(int level, bool isExtra);
int aimedWinsOfCourse(int course);  // of an event: as the lands 1, 4, 7, 10 and 13
}  // namespace curve
