#pragma once

#include <functional>
#include <vector>

#include "platform/drawing/Sprite.h"
#include "ui/ScoreText.h"

class EmbedFontText;

// A sum of money in the vector font that writes its own units. It is laid out for the sum to which it will count.
class ScoreDeviceText : public Sprite {
public:
    ScoreDeviceText(ScoreText::Type type, unsigned goalValue, bool centering = false, std::string_view suffix = {});

    unsigned score() const { return _score; }
    void setScore(unsigned score);
    unsigned targetScore() const { return _targetScore; }

    void shrinkTo(double width);  // when it is wider at the end of its count

    TweenPtr startMotion(double sec = 1, bool execute = true, std::function<void()> callback = nullptr);
    void dispose() override;

private:
    void layOut(int digits, bool centering);

    ScoreText::Type _type;
    unsigned _score = 0;
    unsigned _targetScore;
    std::vector<EmbedFontText*> _groups;  // the highest first
    EmbedFontText* _yen;
    EmbedFontText* _suffix;  // hidden until a count ends
    TweenPtr _tween;
};
