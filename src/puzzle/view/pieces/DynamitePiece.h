#pragma once

#include "platform/drawing/TextField.h"
#include "puzzle/model/GameConfig.h"
#include "puzzle/view/pieces/ColoredPiece.h"

class ColorMatrixFilter;

// Counts down by one at the end of every turn. `turn` is the count.
class DynamitePiece : public ColoredPiece {
public:
    bool enabled = true;  // false once the count has run out

    void setAsset2(const Textures& textures) override;
    void initialize(bool stopAll = true) override;
    void restore() override;

    void setTurn(unsigned code, bool isSaved = false) override;  // a saved count may be longer than a stage's
    void countDown();
    void countUp(int n = GameConfig::continueAddDynamiteTurn);
    void vanish(double wait = 0, bool isMute = false) override;  // explodes at once
    void setConditionItem() override;

    void startLoop(int count);  // the pulse of the last two turns
    void stopLoop();
    void stopAngry();  // takes the glow off

protected:
    unsigned currentMode() const override;

private:
    void showCount();
    void countMotion();
    void startSparks(int count);
    void stopSparks();
    void glow(int count, double top);
    void fireSmoke();

    TextField _label{80, 44, "1", "dynamiteFont"};
    Image _explosion;
    std::shared_ptr<ColorMatrixFilter> _filter;
    TweenPtr _loopTween;
};
