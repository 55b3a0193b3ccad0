#pragma once

#include <optional>

#include "puzzle/view/board/BlackCover.h"
#include "puzzle/view/effects/ColorMatrixFilterUtil.h"
#include "puzzle/view/effects/UpdateGravityArrowTask.h"

class PuzzleView;

// What moves or lights the board as a whole. It never changes the play.
class BoardEffects : public Owner {
public:
    explicit BoardEffects(PuzzleView& view) : _view(view) {}

    void prepare();  // once the board is built and placed
    void dispose();

    void brightEffect();  // a great person wipes a color
    void startMoneyUpEffect();
    void stopMoneyUpEffect(double seconds = 0);
    void damage(bool isGameOver = true);

    // The arrows over columns that fall upward; nothing where there is none.
    void startGravityArrowEffect();
    void pauseGravityArrowEffect();
    void unPauseGravityArrowEffect();

private:
    void endDamage();

    PuzzleView& _view;
    std::shared_ptr<ColorMatrixFilter> _brightFilter = std::make_shared<ColorMatrixFilter>();
    std::optional<BlackCover> _cover;
    std::optional<UpdateGravityArrowTask> _gravityArrows;
    ColorMatrixFilterUtil _moneyUp;
    TweenPtr _moneyUpTween;
    TweenPtr _flash;
    TweenPtr _shake;
};
