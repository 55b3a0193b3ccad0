#pragma once

#include "OrdinaryPlays.h"

// The goal with which an ordinary person wins a stage as often as he should. His turns or seconds change first, the money only
// where those don't suffice or would take the three stars.
StageOnTrial::Goal fittingGoal(StageOnTrial& trial, int times, unsigned firstSeed);
