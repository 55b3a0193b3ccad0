/*
 * Shows a sum in two or three bitmap groups and counts to a new one by a tween that calls setScore
 * with each value between.
 */
#include "ui/ScoreText.h"

#include "ui/BitmapText.h"
#include "ui/DigitGroups.h"

namespace {

constexpr double WIDTH = 130, HEIGHT = 52;

}  // namespace

ScoreText::ScoreText(Type type) {
    for (const double x : type == TYPE_GAME ? std::vector<double>{50, 226} : std::vector<double>{50, 217, 383}) {
        auto& group = create<BitmapText>("scoreFont", "", WIDTH, HEIGHT);
        group.setHAlign(HAlign::RIGHT);
        // The pivot is the middle of the right edge, so a group that shrinks stays flush right.
        // For x = 50 that edge stands at 180.
        group.setPivot(WIDTH, HEIGHT / 2);
        group.moveTo(x + WIDTH, 10 + HEIGHT / 2);
        _groups.push_back(&group);
    }
}

void ScoreText::setScore(double score) {
    _score = score;
    // The fraction is dropped for display alone; _score keeps it, so the tween reads back what it
    // set.
    showInGroups(_groups, static_cast<long long>(score));
    _groups.front()->shrinkTo(WIDTH);  // the highest takes all digits that are left
}

TweenPtr ScoreText::startMotion(double value, double sec, bool execute, std::function<void()> callback) {
    if (_tween) _tween->stop();
    _tween = tween::to(*this, {toValue<&ScoreText::score, &ScoreText::setScore>(value)}, sec);
    if (callback) _tween->onComplete(*this, std::move(callback));
    if (execute) _tween->play();
    return _tween;
}

void ScoreText::dispose() {
    if (_tween) _tween->stop();
    Sprite::dispose();
}
