#include "devkit/brambletoft/MathUtil.h"

namespace brambletoft {
namespace {

Point operator+(Point a, Point b) {
    return {a.x + b.x, a.y + b.y};
}

Point operator-(Point a, Point b) {
    return {a.x - b.x, a.y - b.y};
}

Point operator*(double factor, Point point) {
    return {factor * point.x, factor * point.y};
}

// One row of the equations for the tangents: those of the point before, of the point itself and of the next one.
struct Row {
    double before, own, next;
    Point sum;
};

std::vector<Row> equations(const std::vector<Point>& points, const std::vector<double>& lengths) {
    const std::size_t last = points.size() - 1;
    std::vector<Row> rows{{0, 1, 0.5, 1.5 / lengths[0] * (points[1] - points[0])}};
    for (std::size_t k = 1; k < last; ++k) {
        const double left = lengths[k - 1], right = lengths[k];
        const Point sum = left * left * (points[k + 1] - points[k]) + right * right * (points[k] - points[k - 1]);
        rows.push_back({right, 2 * (left + right), left, 3 / (left * right) * sum});
    }
    rows.push_back({1, 2, 0, 3 / lengths[last - 1] * (points[last] - points[last - 1])});
    return rows;
}

std::vector<Point> solve(std::vector<Row> rows) {
    for (std::size_t k = 1; k < rows.size(); ++k) {
        const double factor = rows[k].before / rows[k - 1].own;
        rows[k].own -= factor * rows[k - 1].next;
        rows[k].sum = rows[k].sum - factor * rows[k - 1].sum;
    }
    std::vector<Point> tangents(rows.size());
    Point next;
    for (std::size_t k = rows.size(); k-- > 0;) {
        tangents[k] = next = 1 / rows[k].own * (rows[k].sum - rows[k].next * next);
    }
    return tangents;
}

}  // namespace

std::vector<Point> MathUtil::SplineStream(const std::vector<Point>& points, int interpolate) {
    std::vector<double> lengths;
    for (std::size_t k = 1; k < points.size(); ++k) lengths.push_back(getRadius(points[k - 1], points[k]));
    const std::vector<Point> tangents = solve(equations(points, lengths));

    std::vector<Point> curve;
    for (std::size_t k = 0; k < lengths.size(); ++k) {
        const double h = lengths[k];
        const Point way = points[k + 1] - points[k];
        const Point bend = 3 / (h * h) * way - 1 / h * (tangents[k + 1] + 2 * tangents[k]);
        const Point twist = -2 / (h * h * h) * way + 1 / (h * h) * (tangents[k + 1] + tangents[k]);
        for (int i = 0; i < interpolate; ++i) {
            const double s = h * i / interpolate;
            curve.push_back(points[k] + s * (tangents[k] + s * (bend + s * twist)));
        }
    }
    curve.push_back(points.back());
    return curve;
}

}  // namespace brambletoft
