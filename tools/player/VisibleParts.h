#pragma once

#include <functional>

#include "platform/drawing/Sprite.h"

// Calls a function with all that can be seen inside, from the bottom up.
void eachVisiblePart(Sprite& whole, const std::function<void(DisplayObject&)>& see);
