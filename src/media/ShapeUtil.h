/*
 * Offers functions that each return a new shape with its figure already drawn. The caller owns the
 * shape and has to place it and add it to a parent. Coordinates and sizes are those of the shape
 * itself.
 */
#pragma once

#include <vector>

#include "platform/drawing/Shape.h"

// Simple figures, made in one call.
namespace ShapeUtil {

using ShapePtr = Owned<Shape>;

ShapePtr makeLine(int x0, int y0, int x1, int y1, unsigned color, unsigned thickness = 0);
// Points are formed from values at the same index in both lists.
ShapePtr makePolyline(const std::vector<double>& x, const std::vector<double>& y, unsigned color,
                      unsigned thickness = 0);
// `lineColor` has no default and must be passed even for a figure without a line, where it isn't
// used.
ShapePtr makeRect(unsigned w, unsigned h, unsigned fillColor, unsigned lineColor, double alpha = 1, bool isLine = false,
                  unsigned thickness = 0);
ShapePtr makeFrame(unsigned w, unsigned h, unsigned lineColor, double alpha = 1, unsigned thickness = 0);
ShapePtr makeRoundRect(unsigned w, unsigned h, unsigned ew, unsigned fillColor, unsigned lineColor, double alpha = 1,
                       bool isLine = false, unsigned thickness = 0);
ShapePtr makeCircle(unsigned r, unsigned fillColor, unsigned lineColor, double alpha = 1, bool isLine = false,
                    unsigned thickness = 0);

}  // namespace ShapeUtil
