#pragma once

#include <string_view>

#include "platform/drawing/FrameClip.h"
#include "platform/drawing/Sprite.h"

// What the parts around the field have in common.
namespace hudParts {

TexturePtr picture(std::string_view id);                                       // of the play's atlas
FrameClip& addClip(Sprite& container, std::string_view id, Point place = {});  // holds its first frame

// A burst of effects over the field, seen at a part that stands outside it.
void fireAt(const DisplayObject& part, std::string_view effect, int count, Point offset);

}  // namespace hudParts
