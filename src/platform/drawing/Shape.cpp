/*
 * Turns figures into quads with a color and an opacity at each corner, gathered in one mesh. A
 * figure becomes a list of points, which first widens the box and is then filled and outlined with
 * the pens of that moment. Both steps push the points along their outward ways to get edges that
 * fade to nothing, so smoothness comes from geometry alone. Closed figures have to run clockwise
 * on the screen, which drawPolygon sees to.
 */
#include "platform/drawing/Shape.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr double SOFT_EDGE = 0.5;  // how far an edge fades to either side, so that slanting ones look smooth

// One white pixel that all plain quads share, so that their look comes from the corner colors
// alone. The function makes the same pixel again when the storage has to be restored.
std::shared_ptr<const TextureStorage> white() {
    static const auto storage =
        std::make_shared<TextureStorage>(Bitmap(1, 1, ~Bitmap::Pixel{}), [] { return Bitmap(1, 1, ~Bitmap::Pixel{}); });
    return storage;
}

// For each point the way outward that moves both edges beside it by one unit.
std::vector<Point> outward(const std::vector<Point>& points, bool isClosed) {
    // For a clockwise figure with y pointing down the normals point outward: an edge to the right,
    // (1, 0), gives (0, −1), which is up. Points in the same place give a zero normal instead of a
    // division by zero.
    const std::size_t count = points.size();
    const auto normal = [&](std::size_t from, std::size_t to) {
        const double x = points[to].x - points[from].x, y = points[to].y - points[from].y;
        const double length = std::max(std::hypot(x, y), 1e-9);
        return Point{y / length, -x / length};
    };
    std::vector<Point> result;
    for (std::size_t i = 0; i < count; ++i) {
        const bool isFirst = !isClosed && i == 0, isLast = !isClosed && i == count - 1;
        const Point before = isFirst ? normal(i, i + 1) : normal((i + count - 1) % count, i);
        const Point after = isLast ? before : normal(i, (i + 1) % count);
        const Point sum{before.x + after.x, before.y + after.y};
        // Between normals (0, −1) and (1, 0) the sum is (1, −1) and the size 1, so the corner
        // moves by (1, −1) and both edges by one. On a straight run the sum is (0, −2) and the
        // size 2, which gives (0, −1). The lower limit of 0.5 keeps a way from getting longer than
        // 2.
        const double size = std::max((sum.x * sum.x + sum.y * sum.y) / 2, 0.5);  // sharp corners stay short
        result.push_back({sum.x / size, sum.y / size});
    }
    return result;
}

Point moved(Point point, Point way, double distance) {
    return {point.x + way.x * distance, point.y + way.y * distance};
}

// Twice the signed area. With y pointing down, a positive one means clockwise on the screen: (0,
// 0), (1, 0), (1, 1), (0, 1) gives 2.
bool turnsRight(const std::vector<Point>& points) {
    double area = 0;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Point a = points[i], b = points[(i + 1) % points.size()];
        area += a.x * b.y - b.x * a.y;
    }
    return area > 0;
}

// So far, from 0 to 1, from one color to another.
unsigned mixedColor(unsigned from, unsigned to, double share) {
    // Each of the three color bytes is mixed by itself, since carries between them would spoil the
    // neighbor. Half way from 0x000000 to 0xFFFFFF each byte is 127.5, rounded to 128, which gives
    // 0x808080.
    unsigned result = 0;
    for (const int shift : {0, 8, 16}) {
        const double first = from >> shift & 255, last = to >> shift & 255;
        result |= static_cast<unsigned>(std::lround(std::lerp(first, last, share))) << shift;
    }
    return result;
}

}  // namespace

void Shape::clear() {
    _mesh.clear();
    _box = {};
    markChanged();
}

void Shape::setLine(double thickness, unsigned color, double alpha) {
    _thickness = thickness > 0 ? thickness : 1;
    _line = {color, alpha};
}

// The corners go in two pairs, one side after the other and both in the same direction, not around
// the quad. All of them sample the middle of the white pixel.
void Shape::addQuad(const std::array<Point, 4>& corners, const std::array<Pen, 4>& pens) {
    QuadMesh::Part part{corners, {{{0.5, 0.5}, {0.5, 0.5}, {0.5, 0.5}, {0.5, 0.5}}}, {}, {}, white()};
    for (std::size_t i = 0; i < pens.size(); ++i) {
        part.alphas[i] = pens[i].alpha;
        part.colors[i] = pens[i].color;
    }
    _mesh.add(std::move(part));
    markChanged();
}

void Shape::fill(const std::vector<Point>& points) {
    const auto [above, below] = _fill;
    if ((above.alpha <= 0 && below.alpha <= 0) || points.size() < 3) return;
    const auto [top, foot] = std::ranges::minmax(points, {}, &Point::y);
    // The pen at a height between the highest and the lowest point of the figure. Soft edges reach
    // beyond both, hence the clamp; the lower limit of the divisor is for a figure without height.
    const auto at = [&](Point point, double strength = 1) -> Pen {
        const double share = std::clamp((point.y - top.y) / std::max(foot.y - top.y, 1e-9), 0.0, 1.0);
        return {mixedColor(above.color, below.color, share), strength * std::lerp(above.alpha, below.alpha, share)};
    };
    const std::vector<Point> ways = outward(points, true);
    std::vector<Point> inner, outer;
    for (std::size_t i = 0; i < points.size(); ++i) {
        inner.push_back(moved(points[i], ways[i], -SOFT_EDGE));
        outer.push_back(moved(points[i], ways[i], SOFT_EDGE));
    }
    // A fan from the first point, two triangles to a quad, which is why figures may have no dents.
    // Four points need one quad: 0, 1, 3, 2. With five, the second one is 0, 3, 4, 4, where the
    // repeated corner leaves a single triangle.
    for (std::size_t i = 1; i + 1 < inner.size(); i += 2) {
        const Point& last = inner[std::min(i + 2, inner.size() - 1)];
        addQuad({inner[0], inner[i], last, inner[i + 1]}, {at(inner[0]), at(inner[i]), at(last), at(inner[i + 1])});
    }
    // A rim around the solid inside, from full opacity half a unit within the edge to none half a
    // unit beyond it.
    for (std::size_t i = 0; i < points.size(); ++i) {
        const std::size_t next = (i + 1) % points.size();
        addQuad({inner[i], inner[next], outer[i], outer[next]},
                {at(inner[i]), at(inner[next]), at(outer[i], 0), at(outer[next], 0)});
    }
}

void Shape::outline(const std::vector<Point>& points, bool isClosed) {
    if (_line.alpha <= 0 || points.size() < 2) return;
    const std::vector<Point> ways = outward(points, isClosed);
    // Three bands lie side by side: fading in, solid, fading out. Thickness 3 puts their borders
    // at −2, −1, 1 and 2. At thickness 0.5 the solid band has no width, the borders are −0.75, 0,
    // 0 and 0.75, and the line gets half the opacity instead of becoming narrower than its soft
    // edges.
    const double solid = std::max(0.0, _thickness / 2 - SOFT_EDGE), end = _thickness / 2 + SOFT_EDGE;
    const double strength = std::min(1.0, _thickness);
    const std::array<double, 4> distances{-end, -solid, solid, end};
    const std::array<double, 4> alphas{0, strength, strength, 0};
    const std::size_t edges = isClosed ? points.size() : points.size() - 1;
    for (std::size_t i = 0; i < edges; ++i) {
        // Neighboring edges use the same moved points at their common corner, so the bands meet
        // without a gap.
        const std::size_t next = (i + 1) % points.size();
        for (std::size_t band = 0; band < 3; ++band) {
            const Pen from{_line.color, _line.alpha * alphas[band]}, to{_line.color, _line.alpha * alphas[band + 1]};
            addQuad(
                {moved(points[i], ways[i], distances[band]), moved(points[next], ways[next], distances[band]),
                 moved(points[i], ways[i], distances[band + 1]), moved(points[next], ways[next], distances[band + 1])},
                {from, from, to, to});
        }
    }
}

void Shape::include(const std::vector<Point>& points) {
    // Half of the line lies outside the points. The soft edge beyond it isn't counted.
    const double margin = _line.alpha > 0 ? _thickness / 2 : 0;
    const auto [left, right] = std::ranges::minmax(points, {}, &Point::x);
    const auto [top, bottom] = std::ranges::minmax(points, {}, &Point::y);
    _box =
        _box.unionWith({left.x - margin, top.y - margin, right.x - left.x + 2 * margin, bottom.y - top.y + 2 * margin});
}

void Shape::drawPolyline(const std::vector<Point>& points) {
    include(points);
    outline(points, false);
}

void Shape::drawPolygon(const std::vector<Point>& points) {
    include(points);
    const std::vector<Point> clockwise = turnsRight(points) ? points : std::vector(points.rbegin(), points.rend());
    fill(clockwise);
    outline(clockwise, true);
}

void Shape::drawRectangle(const Rectangle& box) {
    drawPolygon({{box.x, box.y}, {box.right(), box.y}, {box.right(), box.bottom()}, {box.x, box.bottom()}});
}

void Shape::drawRoundRectangle(const Rectangle& box, double cornerWidth) {
    // A corner takes half of the width given, but no more than half of either side: 20 on a box of
    // 100 by 12 gives min(10, 50, 6) = 6.
    const double radius = std::min({cornerWidth / 2, box.width / 2, box.height / 2});
    constexpr int STEPS = 8;  // in a corner
    std::vector<Point> points;
    const std::array<Point, 4> centers{{{box.right() - radius, box.y + radius},
                                        {box.right() - radius, box.bottom() - radius},
                                        {box.x + radius, box.bottom() - radius},
                                        {box.x + radius, box.y + radius}}};
    for (std::size_t corner = 0; corner < 4; ++corner) {
        for (int step = 0; step <= STEPS; ++step) {
            // Corner 0 is the upper right one and turns from −90° (up) to 0° (right). Each further
            // corner starts 90° later, which keeps the points clockwise in the order of the
            // centers.
            const double angle = (static_cast<double>(corner) - 1 + double(step) / STEPS) * std::numbers::pi / 2;
            points.push_back(
                {centers[corner].x + std::cos(angle) * radius, centers[corner].y + std::sin(angle) * radius});
        }
    }
    drawPolygon(points);
}

void Shape::drawCircle(Point center, double radius) {
    // At a radius of 100 the straight sides stay within about 0.2 units of the true circle.
    constexpr int STEPS = 48;
    std::vector<Point> points;
    for (int step = 0; step < STEPS; ++step) {
        const double angle = 2 * std::numbers::pi * step / STEPS;
        points.push_back({center.x + std::cos(angle) * radius, center.y + std::sin(angle) * radius});
    }
    drawPolygon(points);
}

void Shape::drawTriangle(Point a, Point b, Point c, const Texture& texture) {
    if (!texture.storage()) return;
    const Rectangle& region = texture.regionInStorage();
    const double width = texture.storage()->width(), height = texture.storage()->height();
    // The corners serve as pixel places in the region too: x 32 in a region that starts at 64 of a
    // storage 256 wide gives 96 / 256 = 0.375.
    const auto from = [&](Point point) { return Point{(region.x + point.x) / width, (region.y + point.y) / height}; };
    include({a, b, c});
    // The last corner is given twice, which makes a triangle of the quad.
    _mesh.add({.corners = {a, b, c, c}, .from = {from(a), from(b), from(c), from(c)}, .storage = texture.storage()});
    markChanged();
}
