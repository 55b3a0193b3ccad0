/*
 * Holds parts in the coordinates of their owner and turns them into quads for the painter. Parts
 * are added first, place then computes positions and colors, and draw hands them over. As draw
 * looks up the storage of each quad by its index among the parts, both lists must match. The style
 * is kept as a pointer from place on, so it has to live until draw.
 */
#include "platform/drawing/QuadMesh.h"

void QuadMesh::clear() {
    _parts.clear();
}

void QuadMesh::add(Part part) {
    _parts.push_back(std::move(part));
}

void QuadMesh::add(const Texture& texture, const Rectangle& place, unsigned color, double alpha) {
    // An empty size would be divided by below.
    if (!texture.storage() || texture.width() <= 0 || texture.height() <= 0) return;
    const auto corners = [](const Rectangle& box) -> std::array<Point, 4> {
        return {{{box.x, box.y}, {box.right(), box.y}, {box.x, box.bottom()}, {box.right(), box.bottom()}}};
    };
    // Trimmed margins stay empty: if 80 of 100 pixels are visible from 10 on, a place 200 wide at
    // 0 is filled from 20 to 180.
    const double stretchX = place.width / texture.width(), stretchY = place.height / texture.height();
    const Rectangle shown = texture.visiblePart(), region = texture.regionInStorage();
    // The region is told in parts of the storage: 64 in a width of 256 becomes 0.25.
    const double width = texture.storage()->width(), height = texture.storage()->height();
    add({corners({place.x + shown.x * stretchX, place.y + shown.y * stretchY, shown.width * stretchX,
                  shown.height * stretchY}),
         corners({region.x / width, region.y / height, region.width / width, region.height / height}),
         {alpha, alpha, alpha, alpha},
         {color, color, color, color},
         texture.storage()});
}

void QuadMesh::transformLast(const Matrix& matrix) {
    if (_parts.empty()) return;
    for (Point& corner : _parts.back().corners) corner = matrix * corner;
}

void QuadMesh::place(const DrawState& state) {
    _style = state.style;
    _quads.resize(_parts.size());
    for (std::size_t i = 0; i < _parts.size(); ++i) {
        const Part& part = _parts[i];
        for (std::size_t corner = 0; corner < 4; ++corner) {
            const Point place = state.matrix * part.corners[corner];
            _quads[i][corner] = {
                static_cast<float>(place.x), static_cast<float>(place.y), static_cast<float>(part.from[corner].x),
                static_cast<float>(part.from[corner].y),
                vertexColor(part.colors[corner], state.alpha * part.alphas[corner], state.style->blendMode)};
        }
    }
}

void QuadMesh::draw(Painter& painter, bool isSmooth) const {
    for (std::size_t i = 0; i < _quads.size(); ++i) {
        painter.add(_quads[i], *_parts[i].storage, isSmooth ? Smoothing::LINEAR : Smoothing::NONE, *_style);
    }
}
