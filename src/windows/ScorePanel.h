#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "ui/ScoreText.h"

// A sum of money on its plate, counted up when the window is ready and down when it leaves.
class ScorePanel : public Sprite {
public:
    ScorePanel();
    void count(double score, double sec = 1);

private:
    Owned<Image> _plate;
    ScoreText _score;
};
