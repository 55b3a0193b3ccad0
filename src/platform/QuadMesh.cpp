/*
 * Keeps textured quads in their own coordinates and draws them together. draw() transforms them
 * into `_quads` only if the version differs from the one last placed; clear() and add() set that
 * to 0 so that changed parts are placed again.
 */
#include "platform/QuadMesh.h"

void QuadMesh::clear() {
    _parts.clear();
    _placedVersion = 0;
}

void QuadMesh::add(Part part) {
    _parts.push_back(std::move(part));
    _placedVersion = 0;
}

void QuadMesh::add(const Texture& texture, const Rectangle& place, unsigned color) {
    // Also keeps the stretch below from dividing by 0.
    if (!texture.storage() || texture.width() <= 0 || texture.height() <= 0) return;
    const auto corners = [](const Rectangle& box) -> std::array<Point, 4> {
        return {{{box.x, box.y}, {box.right(), box.y}, {box.x, box.bottom()}, {box.right(), box.bottom()}}};
    };
    // For a texture 100 wide on a place 200 wide this is 2: a trimmed part at 10, 50 wide, lands
    // 20 from the left and is 100 wide.
    const double stretchX = place.width / texture.width(), stretchY = place.height / texture.height();
    const Rectangle shown = texture.visiblePart(), region = texture.regionInStorage();
    const double width = texture.storage()->width(), height = texture.storage()->height();
    add({corners({place.x + shown.x * stretchX, place.y + shown.y * stretchY, shown.width * stretchX,
                  shown.height * stretchY}),
         corners({region.x / width, region.y / height, region.width / width, region.height / height}),
         {1, 1, 1, 1},
         color,
         texture.storage()});
}

Rectangle QuadMesh::bounds(const Matrix& to) const {
    Rectangle box;
    for (const Part& part : _parts) {
        // All four corners count, since in a turned box any of them can reach furthest.
        for (const Point& corner : part.corners) {
            const Point point = to * corner;
            constexpr double POINT = 1e-9;  // a single point is empty, and would count for nothing
            box = box.unionWith({point.x, point.y, POINT, POINT});
        }
    }
    return box;
}

void QuadMesh::draw(Painter& painter, const DrawState& state, bool isSmooth) {
    if (_placedVersion != state.version) {
        _placedVersion = state.version;
        _quads.resize(_parts.size());
        for (std::size_t i = 0; i < _parts.size(); ++i) {
            const Part& part = _parts[i];
            for (std::size_t corner = 0; corner < 4; ++corner) {
                const Point place = state.matrix * part.corners[corner];
                // Each corner has its own alpha on top of that of the state, so a part can fade
                // across its face.
                _quads[i][corner] = {static_cast<float>(place.x), static_cast<float>(place.y),
                                     static_cast<float>(part.from[corner].x), static_cast<float>(part.from[corner].y),
                                     vertexColour(part.color, state.alpha * part.alphas[corner]), 0, 0, 0};
            }
        }
    }
    for (std::size_t i = 0; i < _parts.size(); ++i) painter.add(_quads[i], *_parts[i].storage, isSmooth, state);
}
