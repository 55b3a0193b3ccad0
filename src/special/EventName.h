#pragma once

#include <string_view>

#include "platform/drawing/Sprite.h"

// Whoever can't have the pictures of an event reads its name, in white letters with a dark rim.
void addEventName(Sprite& plate, std::string_view eventID);  // which is centered

Owned<DisplayObject> makeEventTitle(std::string_view eventID);  // of its windows
Owned<DisplayObject> makeEventLogo(std::string_view eventID);   // with which it opens
