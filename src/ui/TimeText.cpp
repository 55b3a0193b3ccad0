/*
 * Shows a number in five text fields that roll like a counter and settle from the left. Each start
 * builds one timer per digit, joins them in a parallel motion and stops the motion before it.
 */
#include "ui/TimeText.h"

#include <algorithm>
#include <memory>
#include <string>

#include "platform/data/Numbers.h"
#include "platform/data/Random.h"

TimeText::TimeText() {
    static constexpr std::array<double, 5> PLACES{-32, 0, 32, 86, 118};
    for (std::size_t i = 0; i < _digits.size(); ++i) {
        _digits[i] = &create<TextField>(30, 52, "", "scoreFont");
        _digits[i]->setHAlign(HAlign::RIGHT);
        _digits[i]->setX(PLACES[i]);
    }
    _digits[0]->setVisible(false);
}

TweenPtr TimeText::startMotion(int value, double sec, double lag, bool execute) {
    const std::string shown = std::to_string(value);
    // Pads with zeros to five places: 950 becomes 00950, and hiding the first two fields leaves 9
    // and 50.
    const std::string digits = std::string(_digits.size() - std::min(shown.size(), _digits.size()), '0') + shown;
    _digits[0]->setVisible(shown.size() > 4);
    _digits[1]->setVisible(shown.size() > 3);

    std::vector<TweenPtr> rolls;
    for (std::size_t i = 0; i < _digits.size(); ++i) {
        TextField& field = *_digits[i];
        // With the defaults the digits settle after 1, 1, 1.5, 2 and 2.5 seconds; the first two
        // share a time.
        const auto roll = tween::wait(sec + lag * (i > 0 ? static_cast<double>(i - 1) : 0));
        const auto turning = [&field](int digit) { field.setText(std::to_string(digit)); };
        // The field needs a digit at once, because each update reads the first character of its
        // text.
        turning(1 + toInt(Random::instance().next() * 9));
        roll->onUpdate(field, [&field, turning] { turning((field.text().front() - '0' + 1) % 10); });
        roll->onComplete(field, [turning, end = digits[i] - '0'] { turning(end); });
        rolls.push_back(roll);
    }
    if (_rolling) _rolling->stop();
    _rolling = tween::parallel(std::move(rolls));
    if (execute) _rolling->play();
    return _rolling;
}

void TimeText::dispose() {
    if (_rolling) _rolling->stop();
    Sprite::dispose();
}
