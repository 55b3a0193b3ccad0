#include "platform/window/AlertButton.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "platform/window/AlertDialogs.h"
#include "platform/window/AlertView.h"

namespace {

constexpr double FONT_SIZE = 30, MARGIN = 16, CORNERS = 44;
constexpr double DEPTH = 8, EDGE = 2.4;
constexpr double RIM = 2.5, SHADE = 6, SHINE_Y = 9, SHINE = 5;

}  // namespace

AlertButton::AlertButton(std::string_view label, int number, Rectangle box, bool leadsOn)
    : _number(number), _box{0, 0, box.width, box.height - DEPTH} {
    static constexpr Colors GREEN{0x7FD636, 0x5CBE28, 0x2C6A14, 0xFFFFFF, 0x2C5A12};
    static constexpr Colors CREAM{0xFFF0C8, 0xFFDC9A, 0xD99A3E, 0x6A3413, 0xFFF6DA};
    const Colors& colors = leadsOn ? GREEN : CREAM;
    moveTo(box.x, box.y);
    addChild(_side);
    addChild(_top);
    _top.addChild(_face);
    drawFace(colors);
    addLabel(label, colors);
    addEventListener(TouchEvent::TOUCH, *this, &AlertButton::onTouch);
}

void AlertButton::drawFace(const Colors& colors) {
    _side.setFill(colors.side);
    _side.setLine(AlertView::LINE, AlertView::LINE_COLOR);
    _side.drawRoundRectangle({0, DEPTH, _box.width, _box.height}, CORNERS);
    _face.setFill(colors.shade);
    _face.setLine(AlertView::LINE, AlertView::LINE_COLOR);
    _face.drawRoundRectangle(_box, CORNERS);
    _face.setNoLine();
    _face.setFill(colors.face);
    _face.drawRoundRectangle({RIM, RIM, _box.width - 2 * RIM, _box.height - 2 * RIM - SHADE}, CORNERS - 2 * RIM);
    _face.setFill(0xFFFFFF, 0.65);
    _face.drawRoundRectangle({CORNERS / 2, SHINE_Y, _box.width - CORNERS, SHINE}, SHINE);
}

// Behind the letters stand their copies, a little to every side.
void AlertButton::addLabel(std::string_view label, const Colors& colors) {
    constexpr int SIDES = 12;
    for (int side = 0; side <= SIDES; ++side) {
        const bool isEdge = side < SIDES;
        auto& text = _top.create<TextField>(0, _box.height, label, AlertView::FONT, FONT_SIZE,
                                            isEdge ? colors.edge : colors.letters);
        text.setAutoSize(true, false);
        text.setScale(std::min(1.0, (_box.width - 2 * MARGIN) / std::max(text.textWidth(), 1.0)));
        const double angle = 2 * std::numbers::pi * side / SIDES, distance = isEdge ? EDGE : 0;
        text.moveTo((_box.width - text.width()) / 2 + distance * std::cos(angle),
                    (_box.height - text.height()) / 2 + distance * std::sin(angle));
    }
}

void AlertButton::onTouch(const TouchEvent& event) {
    const Touch* const touch = event.touch(*this);
    if (!touch) return;
    const bool isOver = _box.contains(touch->locationIn(*this));
    const bool isDown = touch->phase != TouchPhase::ENDED && touch->phase != TouchPhase::CANCELLED;
    _top.setY(isOver && isDown ? DEPTH - 2 : 0);
    if (isOver && touch->phase == TouchPhase::ENDED) AlertDialogs::instance().press(_number);
}
