/*
 * Draws one push button out of a fixed side and a movable top, and turns a touch on it into a
 * number for AlertDialogs.
 */
#include "platform/window/AlertButton.h"

#include <algorithm>

#include "platform/window/AlertDialogs.h"
#include "platform/window/AlertView.h"

namespace {

constexpr double FONT_SIZE = 34, MARGIN = 18, CORNERS = 48, DEPTH = 7, RIM = 4;

struct Look {
    GlossyPlate plate;
    unsigned letters, rim;
};
constexpr Look GREEN{{0xC4F26E, 0x4DB022, 0x2C6A14}, 0xFFFFFF, 0x2C5A12};
constexpr Look CREAM{{0xFFFDF4, 0xF2D49A, 0xB98A4E}, 0x8A5228, 0xFFF6DA};

}  // namespace

AlertButton::AlertButton(std::string_view label, int number, Rectangle box, bool leadsOn)
    : _number(number), _box{0, 0, box.width, box.height - DEPTH} {
    const Look& look = leadsOn ? GREEN : CREAM;
    moveTo(box.x, box.y);
    addChild(_side);
    addChild(_top);
    _top.addChild(_face);
    // The side lies DEPTH lower than the top, so of a box 86 high the top takes 0 to 79 and the
    // side 7 to 86.
    look.plate.drawSide(_side, {0, DEPTH, _box.width, _box.height}, CORNERS);
    look.plate.drawFace(_face, _box, CORNERS);

    auto& text = _top.create<TextField>(0, 0, label, AlertView::FONT, FONT_SIZE, look.letters);
    text.setAutoSize(true, true);
    text.setRim(RIM, look.rim);
    // Only labels wider than the room shrink; the 1.0 avoids a division by zero for an empty one.
    text.setScale(std::min(1.0, (_box.width - 2 * MARGIN) / std::max(text.textWidth(), 1.0)));
    text.moveTo((_box.width - text.width()) / 2, (_box.height - text.height()) / 2);
    addEventListener(TouchEvent::TOUCH, *this, &AlertButton::onTouch);
}

void AlertButton::onTouch(const TouchEvent& event) {
    const Touch* const touch = event.touch(*this);
    if (!touch) return;
    const bool isOver = _box.contains(touch->locationIn(*this));
    const bool isDown = touch->phase != TouchPhase::ENDED && touch->phase != TouchPhase::CANCELLED;
    _top.setY(isOver && isDown ? DEPTH - 2 : 0);
    // Comes last, since the answer lets go of the view that holds this button.
    if (isOver && touch->phase == TouchPhase::ENDED) AlertDialogs::instance().press(_number);
}
