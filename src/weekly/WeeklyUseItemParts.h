#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "ui/EmbedFontText.h"

// A kind of money and how often it was erased, which counts up.
class WeeklyUseItemParts : public Sprite {
public:
    explicit WeeklyUseItemParts(std::string_view textureName);

    int score() const { return _score; }
    void setScore(int score);
    TweenPtr startMotion(int value, double sec = 1, bool execute = true);
    void dispose() override;

private:
    int _score = 0;
    Owned<Image> _picture;
    EmbedFontText _count;
    TweenPtr _tween;
};
