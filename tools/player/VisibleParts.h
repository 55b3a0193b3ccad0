#pragma once

#include <functional>
#include <string_view>

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// Calls a function with all that can be seen inside, from the bottom up.
void eachVisiblePart(Sprite& whole, const std::function<void(DisplayObject&)>& see);

Point middleOf(DisplayObject& part);  // on the stage

// The place of a picture that can be touched, by its texture or its name. Throws when it can't be seen.
Point placeOf(Sprite& whole, const TexturePtr& picture);
Point placeOf(Sprite& whole, std::string_view picture);
