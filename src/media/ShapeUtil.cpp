/*
 * Makes a shape, sets its line and fill, and only then draws a single figure into it. `pen`
 * prepares shapes that have just a line, `pens` those with a fill and perhaps a line; the public
 * functions add the geometry and hand the shape to the caller.
 */
#include "media/ShapeUtil.h"

#include <algorithm>

namespace ShapeUtil {
namespace {

// The casts are needed because braces don't allow the narrowing from unsigned to double.
Rectangle box(unsigned w, unsigned h) {
    return {0, 0, static_cast<double>(w), static_cast<double>(h)};
}

ShapePtr pen(unsigned color, unsigned thickness) {
    ShapePtr shape = make<Shape>();
    shape->setLine(thickness, color);
    return shape;
}

// The alpha goes to the fill alone. Without `isLine` no line is set, and the line's colour and
// thickness are ignored.
ShapePtr pens(unsigned fillColor, double alpha, bool isLine, unsigned lineColor, unsigned thickness) {
    ShapePtr shape = isLine ? pen(lineColor, thickness) : make<Shape>();
    shape->setFill(fillColor, alpha);
    return shape;
}

}  // namespace

ShapePtr makeLine(int x0, int y0, int x1, int y1, unsigned color, unsigned thickness) {
    ShapePtr shape = pen(color, thickness);
    shape->drawLine({static_cast<double>(x0), static_cast<double>(y0)},
                    {static_cast<double>(x1), static_cast<double>(y1)});
    return shape;
}

ShapePtr makePolyline(const std::vector<double>& x, const std::vector<double>& y, unsigned color, unsigned thickness) {
    std::vector<Point> points;
    // The shorter list decides: three x values with two y values give two points, and the third x
    // is dropped.
    for (std::size_t i = 0; i < std::min(x.size(), y.size()); ++i) points.push_back({x[i], y[i]});
    ShapePtr shape = pen(color, thickness);
    shape->drawPolyline(points);
    return shape;
}

ShapePtr makeRect(unsigned w, unsigned h, unsigned fillColor, unsigned lineColor, double alpha, bool isLine,
                  unsigned thickness) {
    ShapePtr shape = pens(fillColor, alpha, isLine, lineColor, thickness);
    shape->drawRectangle(box(w, h));
    return shape;
}

// The alpha has no effect; the line gets just its thickness and colour.
ShapePtr makeFrame(unsigned w, unsigned h, unsigned lineColor, double /*alpha*/, unsigned thickness) {
    ShapePtr shape = pen(lineColor, thickness);
    shape->drawRectangle(box(w, h));
    return shape;
}

ShapePtr makeRoundRect(unsigned w, unsigned h, unsigned ew, unsigned fillColor, unsigned lineColor, double alpha,
                       bool isLine, unsigned thickness) {
    ShapePtr shape = pens(fillColor, alpha, isLine, lineColor, thickness);
    shape->drawRoundRectangle(box(w, h), ew);
    return shape;
}

// The centre lies on the shape's origin, so a radius of 10 reaches from -10 to 10. Rectangles
// instead begin at the origin and extend to `w` and `h`.
ShapePtr makeCircle(unsigned r, unsigned fillColor, unsigned lineColor, double alpha, bool isLine, unsigned thickness) {
    ShapePtr shape = pens(fillColor, alpha, isLine, lineColor, thickness);
    shape->drawCircle({0, 0}, r);
    return shape;
}

}  // namespace ShapeUtil
