#pragma once

#include <functional>
#include <vector>

#include "platform/drawing/Sprite.h"

class BitmapText;

// A sum of money that counts up and down, in groups of four digits. The plate under it says 億 and 万円.
class ScoreText : public Sprite {
public:
    enum Type { TYPE_GAME, TYPE_TOTAL };  // two groups or three

    explicit ScoreText(Type type);

    double score() const { return _score; }
    void setScore(double score);

    // Counts from what it shows; a count that still runs is given up.
    TweenPtr startMotion(double value, double sec = 1, bool execute = true, std::function<void()> callback = nullptr);
    void dispose() override;

private:
    double _score = 0;
    std::vector<BitmapText*> _groups;  // the highest first
    TweenPtr _tween;
};
