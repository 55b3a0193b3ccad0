/*
 * Wraps the pixels of a bitmap for upload, either borrowed from it or kept alive with it.
 */
#include "platform/drawing/Pixels.h"

#include <utility>

Pixels Pixels::borrowed(const Bitmap& picture) {
    Pixels pixels;
    pixels.width = picture.width();
    pixels.height = picture.height();
    pixels.data = picture.pixels().empty() ? nullptr : picture.pixels().data();
    return pixels;
}

Pixels::Pixels(Bitmap picture) {
    const auto kept = std::make_shared<const Bitmap>(std::move(picture));
    *this = borrowed(*kept);
    // Set last, because the assignment above replaces all members.
    keeper = kept;
}
