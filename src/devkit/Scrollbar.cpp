/*
 * Builds a scrollbar from a head, a stretchable center and a foot, and lays it along the bottom or
 * right edge of a viewport. The parts come from given textures or are cut from one drawn bar; both
 * ways end in `initWithTexture`. `update` measures the head and foot, so it relies on one of the
 * two having run. The bar starts out invisible and is seen only after `show`.
 */
#include "devkit/Scrollbar.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/data/Numbers.h"

namespace {

constexpr int CENTER_LENGTH = 10;

// A bar with round ends, lying on its side or standing.
Bitmap roundBar(bool isHorizontal, int thickness, unsigned color, double alpha) {
    const int length = thickness + CENTER_LENGTH;
    const double radius = thickness / 2.0;
    Bitmap picture(isHorizontal ? length : thickness, isHorizontal ? thickness : length);
    for (int along = 0; along < length; ++along) {
        for (int across = 0; across < thickness; ++across) {
            const double place = along + 0.5;
            // Distance from the line between the centers of the two round ends. Along the middle
            // only the offset across counts; beyond it the distance rounds the end off.
            const double fromAxis =
                std::hypot(place - std::clamp(place, radius, length - radius), across + 0.5 - radius);
            // Fades over one pixel at the rim, so the curve looks smooth.
            const double cover = std::clamp(radius + 0.5 - fromAxis, 0.0, 1.0);
            picture.at(isHorizontal ? along : across, isHorizontal ? across : along) =
                Bitmap::pixel(toUint(std::round(alpha * cover * 255)) << 24 | color);
        }
    }
    return picture;
}

}  // namespace

Scrollbar::Scrollbar(bool isHorizontal) : _isHorizontal(isHorizontal) {
    setTouchable(false);
    hide();
}

void Scrollbar::initWithTexture(TexturePtr head, TexturePtr center, TexturePtr foot, double margin) {
    if (std::exchange(_isInitialized, true)) return;
    _margin = margin;
    for (auto [image, texture] : {std::pair{&_head, &head}, {&_center, &center}, {&_foot, &foot}}) {
        image->setTexture(std::move(*texture));
        image->readjustSize();
        addChild(*image);
    }
}

void Scrollbar::initWithColor(int thickness, unsigned color, double alpha, double margin) {
    // Checked before drawing, to spare a picture that would be dropped; `initWithTexture` sets the
    // flag itself.
    if (_isInitialized) return;
    const auto draw = [=, this] { return roundBar(_isHorizontal, thickness, color, alpha); };
    const TexturePtr bar = Texture::fromBitmap(draw(), draw);
    const auto part = [&](int start, int length) {
        const double from = start, size = length, across = thickness;
        return Texture::region(bar,
                               _isHorizontal ? Rectangle{from, 0, size, across} : Rectangle{0, from, across, size});
    };
    // A thickness of 6 makes a bar 16 long, cut into 0–3, 3–13 and 13–16.
    const int end = thickness / 2;
    initWithTexture(part(0, end), part(end, CENTER_LENGTH), part(end + CENTER_LENGTH, end), margin);
}

void Scrollbar::update(const Rectangle& viewport, const Rectangle& content, double position, double size,
                       QztTouchScrollDirection direction) {
    const double room = _isHorizontal ? viewport.width : viewport.height;
    const double all = _isHorizontal ? content.width : content.height;
    const double thickness = _isHorizontal ? _head.height() : _head.width();
    const double ends = lengthOf(_head) + lengthOf(_foot);
    const double usual = all > 0 ? room * room / all : room;

    // A room of 400 and content of 1600 usually give 100, and a size of 0.5 halves that to 50. The
    // bar never gets shorter than its two ends, which also keeps the center's length from going
    // negative.
    const double length = std::max(std::trunc(std::clamp(size, 0.0, 1.0) * usual), ends);
    double travel = std::trunc(room - length - 2 * _margin);
    if (direction == QztTouchScrollDirection::BOTH) travel -= thickness;  // the other bar's corner

    place(_center, lengthOf(_head));
    _isHorizontal ? _center.setWidth(length - ends) : _center.setHeight(length - ends);
    place(_foot, length - lengthOf(_foot));
    // With a length of 50, a margin of 2 and one direction, the travel is 346, so position 0.5
    // puts the bar 175 from the start. A negative position counts as 0.
    const double along = travel * std::max(position, 0.0) + _margin;
    if (_isHorizontal) {
        moveTo(viewport.x + along, viewport.bottom() - thickness - _margin);
    } else {
        moveTo(viewport.right() - thickness - _margin, viewport.y + along);
    }
}
