#include "ui/ScoreText.h"

#include "platform/drawing/TextField.h"
#include "ui/DigitGroups.h"

ScoreText::ScoreText(Type type) {
    for (const double x : type == TYPE_GAME ? std::vector<double>{50, 226} : std::vector<double>{50, 217, 383}) {
        auto& group = create<TextField>(130, 52, "", "scoreFont");
        group.setHAlign(HAlign::RIGHT);
        group.moveTo(x, 10);
        _groups.push_back(&group);
    }
}

void ScoreText::setScore(double score) {
    _score = score;
    showInGroups(_groups, static_cast<long long>(score));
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
