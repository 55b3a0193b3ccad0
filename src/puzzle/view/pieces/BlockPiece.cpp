#include "puzzle/view/pieces/BlockPiece.h"

void BlockPiece::breakUp(double wait, std::function<void()> fireDebris, std::string_view sound) {
    _vanishTween = tween::delay(wait, tween::call(*this, [this, fireDebris = std::move(fireDebris), sound] {
                                    fireDebris();
                                    IGameSound::instance().playOneshot(sound);
                                    leave();
                                }));
    _vanishTween->play();
}

void BlockPiece::takeHit(double wait, std::string_view sound, std::function<void()> show) {
    const auto to = [this](double x) { return tween::to(_mc, {tween::x(x)}, 0.05); };
    _effectTween = tween::serial({tween::wait(wait),
                                  tween::call(*this,
                                              [show = std::move(show), sound] {
                                                  show();
                                                  IGameSound::instance().playOneshot(sound);
                                              }),
                                  to(2), to(-2), to(2), to(0)});
    _effectTween->play();
}
