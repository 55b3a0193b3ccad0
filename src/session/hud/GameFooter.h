#pragma once

#include "platform/drawing/TextField.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/screen/AbstructGamePartsContainer.h"
#include "puzzle/screen/IGameFooter.h"
#include "session/hud/ConditionBar.h"
#include "session/hud/GaugeBar.h"
#include "ui/ScoreText.h"

// The band along the bottom of a play: money or clear conditions, the gauge with its stars, and turns or seconds. Its
// parts lie in the same layer as its picture; it is never on the display itself.
class GameFooter : public AbstructGamePartsContainer, public IGameFooter {
public:
    void readyGame() override;
    void onStartGame() override { _gaugeBar.onStartGame(); }
    void onFinishGame() override;
    void continueGame() override;

    void updateInfo() override;
    void updateSecond(int counter) override;
    void updateScore(std::int64_t totalScore, bool bonus = false) override;
    void updateCondition() override;
    void recoverMotion(int sum = 0) override;
    void unlockShutter() override { _gaugeBar.unlockShutter(); }

    Point position() const override { return {x(), y()}; }

protected:
    void _initialized() override;
    void _disposed() override;

private:
    static constexpr double BASE_Y = 796;

    void addPicture(Image& image, std::string_view id, Point place);
    void placeCounter(int number);
    void lightUnits(double score);
    void popCounter();
    void shakeCounter();
    void showGain(int sum);
    void showLoss(int sum);
    bool isTurnStage() const;

    Sprite& _layer = *GameGlobal::bgBase;
    FrameClip* _scoreBase = nullptr;
    FrameClip* _turnSubText = nullptr;
    ScoreText _scoreText{ScoreText::TYPE_GAME};
    GaugeBar _gaugeBar{_layer, BASE_Y};
    Owned<ConditionBar> _conditionBar;  // only on stages with clear conditions
    Image _footerText;
    Image _clockFace;  // behind the seconds
    Sprite _turnTextBase;
    TextField _turnText{120, 48, "88", "turnFont"};
    TextField _turnUpText{90, 48, "", "turnPieceFont1"};
    TweenPtr _turnUpTextTween, _turnDownTextTween, _scaleTween;
};
