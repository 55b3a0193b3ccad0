/*
 * Shows a sum in right-aligned groups of digits with 円 and a suffix behind them. The places are
 * worked out once, from the number of digits in the goal, so they stay put while the tween of
 * startMotion feeds setScore with rising values. The suffix appears when a count completes, just
 * before the callback.
 */
#include "ui/ScoreDeviceText.h"

#include <algorithm>
#include <string>

#include "ui/DigitGroups.h"
#include "ui/EmbedFontText.h"

namespace {
constexpr double GROUP = 84;
constexpr double HIGHEST_GROUP = 2 * GROUP;  // has all digits that are left
constexpr double DIGIT = 14;
constexpr double UNIT = 24;
}  // namespace

ScoreDeviceText::ScoreDeviceText(ScoreText::Type type, unsigned goalValue, bool centering, std::string_view suffix)
    : _type(type), _targetScore(goalValue) {
    for (int i = type == ScoreText::TYPE_GAME ? 2 : 3; i > 0; --i) {
        // The first group made is the highest and gets double width.
        _groups.push_back(&create<EmbedFontText>("", _groups.empty() ? HIGHEST_GROUP : GROUP));
        _groups.back()->setHAlign(HAlign::RIGHT);
    }
    _yen = &create<EmbedFontText>("円", 27);
    _yen->setHAlign(HAlign::RIGHT);
    _suffix = &create<EmbedFontText>(suffix);
    _suffix->setHAlign(HAlign::LEFT);
    _suffix->setVisible(false);
    // layOut places the groups, 円 and the suffix, so all of them have to exist by now.
    layOut(static_cast<int>(std::to_string(goalValue).size()), centering);
}

void ScoreDeviceText::layOut(int digits, bool centering) {
    double last = 0;  // where the lowest group stands
    double yen = 0;
    if (_type == ScoreText::TYPE_TOTAL) {
        const int groups = (digits + 3) / 4;
        // Nine digits make three groups: last is (9 - 16) * 14 + 2 * 84 = 70. Five make two: (5 -
        // 8) * 14 + 84 = 42.
        last = (digits - (groups == 3 ? 16 : groups * 4)) * DIGIT + (groups - 1) * GROUP;
        yen = last + 26;
    } else if (centering) {
        last = -GROUP;
        yen = -3;
    } else {
        // Six digits give 2 * 14 + 24 + 5 = 57, three give 42 - 84 + 29 = -13. A goal of zero is
        // written without units, so their room is taken back.
        last = (digits > 4 ? (digits - 4) * DIGIT : digits * DIGIT - GROUP) + UNIT + 5;
        if (_targetScore == 0) last -= UNIT;
        yen = last + GROUP - 3;
    }
    // Goes from the lowest group to the highest, one GROUP further left each time. Subtracting its
    // width lets the wider highest group line up by its right edge.
    for (std::size_t i = _groups.size(); i-- > 0; last -= GROUP) _groups[i]->setX(last + GROUP - _groups[i]->width());
    _yen->setX(yen);
    _suffix->setX(yen + 27);
}

void ScoreDeviceText::shrinkTo(double width) {
    // Never enlarges. An end at 400 in a width of 300 gives a scale of 0.75.
    setScale(std::min(1.0, width / (_suffix->x() + _suffix->textWidth())));
}

void ScoreDeviceText::setScore(unsigned score) {
    static constexpr const char* UNITS[]{"万", "億", "兆"};
    _score = score;
    const bool hasUnits = score > 0 || _type == ScoreText::TYPE_TOTAL;
    showInGroups(_groups, score, hasUnits ? std::span<const char* const>(UNITS) : std::span<const char* const>());
}

TweenPtr ScoreDeviceText::startMotion(double sec, bool execute, std::function<void()> callback) {
    if (_tween) _tween->stop();
    _tween = tween::to(*this, {toValue<&ScoreDeviceText::score, &ScoreDeviceText::setScore>(_targetScore)}, sec);
    _tween->onComplete(*this, [this, callback = std::move(callback)] {
        _suffix->setVisible(true);
        if (callback) callback();
    });
    if (execute) _tween->play();
    return _tween;
}

void ScoreDeviceText::dispose() {
    // The tween calls setScore on this object, so it stops before the parts are disposed of.
    if (_tween) _tween->stop();
    Sprite::dispose();
}
