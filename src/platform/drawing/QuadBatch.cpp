/*
 * Gathers images into one mesh in the batch's coordinates, along with the box around them all.
 */
#include "platform/drawing/QuadBatch.h"

void QuadBatch::clear() {
    _mesh.clear();
    _box = {};
    markChanged();
}

void QuadBatch::add(const Image& image) {
    const Rectangle own = image.bounds();
    if (!image.texture() || !image.texture()->storage() || own.isEmpty()) return;
    _mesh.add(*image.texture(), own, image.color(), image.alpha());
    // The part was added in the image's own coordinates; its matrix brings it into the batch's.
    _mesh.transformLast(image.matrix());
    _box = _box.unionWith(image.matrix().box(own));
    markChanged();
}
