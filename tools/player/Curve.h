#pragma once

// How often an ordinary person is to win, in percent: evenly less from land to land. Three stages of each land are harder, in
// the first every fifth after the lessons, and the two after each are a rest. A harder variant lies so far below its level
// that items are of use.
namespace curve {
int aimedWins(int level, bool isExtra);
int winsOfLand(int land);
int landOfCourse(int course);  // an event is for players of the whole map
}  // namespace curve
