#pragma once

#include <string_view>

#include "platform/drawing/GlowingText.h"

// Whoever can't have the pictures of an event reads its name, in white letters with a dark rim.
Owned<GlowingText> makeEventName(std::string_view eventID, double size, double width);

Owned<DisplayObject> makeEventTitle(std::string_view eventID);  // of its windows
