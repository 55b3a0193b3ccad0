#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "platform/drawing/Image.h"
#include "platform/drawing/TextField.h"
#include "puzzle/screen/AbstructGamePartsContainer.h"
#include "session/hud/GaugeShutterIcon.h"
#include "session/hud/GaugeStar.h"

// How far the money has come toward the three stars of the stage.
class GaugeBar : public AbstructGamePartsContainer {
public:
    // The balloon with the target amount goes into the container.
    GaugeBar(Sprite& container, double baseY) : _container(container), _baseY(baseY) {}

    void setTargetScore(double targetScore);
    void initScore();
    void readyGame();
    void onStartGame();
    void updateScore(double totalScore);
    void unlockShutter() { _shutterIcon.achieve(); }

    // What a total reaches: the length of the bar and 0 to 3 stars.
    struct Level {
        int length;
        int stars;
    };
    static Level levelOf(double totalScore, double targetScore);
    static std::string targetText(double targetScore);

protected:
    void _initialized() override;

private:
    static Image& addStrip(Sprite& bar, std::string_view id);
    static void blink(DisplayObject& highlight);

    Sprite& _container;
    double _baseY;
    double _targetScore = 0;
    int _scoreLevel = 0;
    Sprite _bar, _leftCap;
    Image *_highlight = nullptr, *_leftHighlight = nullptr, *_glint = nullptr;
    std::array<GaugeStar, 3> _stars;
    GaugeShutterIcon _shutterIcon;
    Image _balloon;
    TextField _targetText{220, 30, "", "targetScoreFont"};
};
