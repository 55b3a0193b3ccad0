#include "platform/window/AlertButton.h"

#include <algorithm>

#include "platform/window/AlertDialogs.h"
#include "platform/window/AlertView.h"

namespace {

constexpr double FONT_SIZE = 28, MARGIN = 12;
constexpr double RESTING = 0.06, PRESSED = 0.2;

}  // namespace

AlertButton::AlertButton(std::string_view label, int number, Rectangle box)
    : _number(number), _label(0, box.height, label, AlertView::FONT, FONT_SIZE, AlertView::ANSWER_COLOR) {
    moveTo(box.x, box.y);
    _face.setFill(0x000000);
    _face.drawRoundRectangle({0, 0, box.width, box.height}, AlertView::CORNERS);
    _face.setAlpha(RESTING);
    addChild(_face);

    _label.setAutoSize(true, false);
    _label.setScale(std::min(1.0, (box.width - 2 * MARGIN) / std::max(_label.textWidth(), 1.0)));
    _label.moveTo((box.width - _label.width()) / 2, (box.height - _label.height()) / 2);
    addChild(_label);
    addEventListener(TouchEvent::TOUCH, *this, &AlertButton::onTouch);
}

void AlertButton::onTouch(const TouchEvent& event) {
    const Touch* const touch = event.touch(*this);
    if (!touch) return;
    const bool isOver = _face.bounds().contains(touch->locationIn(*this));
    const bool isDown = touch->phase != TouchPhase::ENDED && touch->phase != TouchPhase::CANCELLED;
    _face.setAlpha(isOver && isDown ? PRESSED : RESTING);
    if (isOver && touch->phase == TouchPhase::ENDED) AlertDialogs::instance().press(_number);
}
