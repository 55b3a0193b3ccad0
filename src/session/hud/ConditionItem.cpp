/*
 * Shows one condition as an icon and a counter that turns into a check mark at zero. update works
 * out what remains from the shared condition data and either sets it at once or lets a tween count
 * there through num and setNum. setNum is the one place where the display changes, so the switch
 * to the check mark and the single burst of stars happen there on both ways.
 */
#include "session/hud/ConditionItem.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "session/hud/ConditionIcon.h"
#include "session/hud/HudParts.h"

namespace {
constexpr double TEXT_SCALE = 0.55;
}

ConditionItem::ConditionItem(const ConditionItemData& condition) : _condition(condition) {}

void ConditionItem::_initialized() {
    addChild(_iconBase);
    addIcons();
    addChild(_textBase);
    _text.setHAlign(HAlign::LEFT);
    _text.moveTo(-10, -14);
    _text.setScale(TEXT_SCALE);
    _textBase.addChild(_text);
    _checkIcon.setTexture(hudParts::picture("check_icon"));
    _checkIcon.readjustSize();
    _checkIcon.moveTo(-10, -14);
    _checkIcon.setVisible(false);
    _textBase.addChild(_checkIcon);
    // Comes last because it writes to the parts set up above. Without motion, a condition that is
    // already met gets its check mark but no burst.
    update(false);
}

void ConditionItem::addIcons() {
    if (!_condition.isAllColor()) {
        if (DisplayObject* icon = makeConditionIcon(_condition.mode, _condition.colorId, 0.5)) {
            _iconBase.addChild(*icon);
        }
        return;
    }
    // A condition for all colours gets one smaller icon per stage colour, in two columns. Four
    // colours stand at x -4 and 6, y 6 and -4; the third of three is centred at x 1; two share y
    // 0.
    const int colors = static_cast<int>(PuzzlePlayInfo::stageData->colorNum);
    for (int i = 0; i < colors; ++i) {
        if (DisplayObject* icon = makeConditionIcon(_condition.mode, i, 0.4)) {
            const bool isAlone = colors == 3 && i == 2;  // in the second row
            icon->moveTo(isAlone ? 1 : -4 + 10 * (i % 2), (colors == 2 ? 0 : 6) - 10 * (i / 2));
            // Inserted at the bottom, so earlier colours overlap later ones.
            _iconBase.addChildAt(*icon, 0);
        }
    }
}

bool ConditionItem::isBill() const {
    return _condition.mode == PieceMode::EVOLVING_MODE || _condition.mode == PieceMode::EVOLVING_MODE2 ||
           _condition.mode == PieceMode::EVOLVING_MODE3;
}

void ConditionItem::setNum(int num) {
    _num = std::max(num, 0);
    if (_num > 0) {
        _text.setText(std::to_string(_num));
    } else {
        _text.setVisible(false);
        _checkIcon.setVisible(true);
        // The exchange marks the goal as reached even without motion, so later calls at zero fire
        // nothing.
        if (!std::exchange(_achieved, true) && _isMotion) fireEffect();
    }
    // Two or more digits are squeezed and moved left: "12" sits at x 33, "7" at 36, and bills add
    // 3 to either.
    const bool isWide = _text.text().size() > 1;
    _text.setScaleX(isWide ? 0.45 : TEXT_SCALE);
    _textBase.setX((isWide ? 33 : 36) + (isBill() ? 3 : 0));
}

void ConditionItem::update(bool motion) {
    const int remainder = _condition.totalNum - _condition.eraseNum;
    // Repeated calls with an unchanged remainder must not restart the animation.
    if (remainder == _lastNum) return;
    _isMotion = motion;
    if (motion) {
        // Counting takes 0.05 seconds a step: from 12 to 7 is 0.25 seconds, and 16 steps or more
        // are held to 0.8.
        const double seconds = _lastNum > 0 ? std::min(0.05 * std::abs(_lastNum - remainder), 0.8) : 0;
        if (_scaleTween) _scaleTween->stop();
        _scaleTween = tween::serial({
            tween::to(_textBase, {tween::scale(2)}, 0.2, easing::backOut),
            tween::to(*this, {toValue<&ConditionItem::num, &ConditionItem::setNum>(remainder)}, seconds),
            tween::wait(0.2),
            tween::to(_textBase, {tween::scale(1)}, 0.2, easing::expoOut),
        });
        _scaleTween->play();
    } else {
        setNum(remainder);
    }
    _lastNum = remainder;
}

void ConditionItem::open(double wait) {
    for (Sprite* part : {&_textBase, &_iconBase}) {
        part->setScale(0);
        tween::serial({tween::wait(wait), tween::to(*part, {tween::scale(1.3)}, 0.2, easing::backOut),
                       tween::to(*part, {tween::scale(1)}, 0.3, easing::expoOut)})
            ->play();
    }
}

void ConditionItem::fireEffect() {
    hudParts::fireAt(*this, GameSubTextureID::EFFECT_RADIAL_STAR, 1, {-43, -43});
}

void ConditionItem::_disposed() {
    // The tween writes to this item and its text base, so it must not outlive them.
    if (_scaleTween) _scaleTween->stop();
}
