#pragma once

#include "platform/drawing/DisplayObject.h"

// The piece that stands for a kind of clear condition, from the parts factory; null for a kind without one.
DisplayObject* makeConditionIcon(unsigned mode, int colorId, double baseScale);
