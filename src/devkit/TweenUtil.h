#pragma once

#include <functional>
#include <vector>

#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/DisplayObject.h"

// Ready-made motions. With `execute` or `autoPlay` they start at once; otherwise the caller plays them.
namespace TweenUtil {

using Images = std::vector<std::reference_wrapper<DisplayObject>>;

// Breathes about the scale; 0 loops run without end.
TweenPtr getLoopTween1(DisplayObject& target, bool autoPlay = false, double baseScale = 1, int loops = 0);

// A wave of hops along a row. Type 0 squashes before and after each hop; type 1 lets images of scale 0 pop up first.
TweenPtr getJumpWaveTween(const Images& images, unsigned type = 0, int loops = 0, double jumpH = 45,
                          double jumpSec = 0.4, double shrinkScale = 0.7, double shrinkSec = 0.2, double delay = 0.12,
                          double totalWait = 2);
TweenPtr getJumpTween(DisplayObject& img, unsigned type = 0, int loops = 0, double jumpH = 45, double jumpSec = 0.4,
                      double shrinkScale = 0.85, double shrinkSec = 0.2);

// A star that was won turns to its place.
TweenPtr getSpinInTween(DisplayObject& star);

// Brightens the target by the ratio in every frame, then darkens it again. Null without a filter.
TweenPtr brightness(DisplayObject& target, std::shared_ptr<ColorMatrixFilter> cmf, double sec = 0.3,
                    double ratio = 0.03, bool execute = true, bool autoDispose = false);
TweenPtr brightnessAuto(DisplayObject& target, double sec = 0.3, double ratio = 0.03, bool execute = true);

// Shakes the target about a place, weaker with every frame.
TweenPtr getDamageTween(DisplayObject& target, double sec = 1.2, double amp = 30, double freq = 0.06,
                        double damp = 0.98, double ix = 0, double iy = 0, bool execute = true);

}  // namespace TweenUtil
