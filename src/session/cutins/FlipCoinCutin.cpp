/*
 * Shows three coins that rise and turn over one after the other, with a title. The constructor
 * gives each coin both sides as frames of one clip, flip() builds the motion of a single coin, and
 * show() runs the three side by side. Each showing must begin with prepare(), since a coin ends
 * mirrored on its second frame and the cut-in ends transparent.
 */
#include "session/cutins/FlipCoinCutin.h"

#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/screen/IEffectManager.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

namespace {
constexpr std::array<double, 3> COIN_X{-153, -1, 152};
constexpr double COIN_Y = -5;
}  // namespace

FlipCoinCutin::FlipCoinCutin() : _title(addPicture("flip_txt", {0, -71})) {
    _title.setPivot(215, 56);
    const auto side = [](std::string_view id) { return GameGlobal::partsFactory->getTexturesById(id).front(); };
    for (FrameClip*& coin : _coins) {
        coin = &create<FrameClip>(std::vector{side("flip_blue"), side("flip_orange")});
        // The coin narrows toward this line, and COIN_X says where the line stands.
        coin->setPivotX(75);
    }
}

TweenPtr FlipCoinCutin::flip(std::size_t index) {
    FrameClip& coin = *_coins[index];
    const auto burst = [this, index] {
        IEffectManager::instance().fire(GameSubTextureID::EFFECT_PARTICLE_STAR2, {COIN_X[index], 30}, 10,
                                        {.layer = this, .setUpId = 1, .blendMode = "add"});
    };
    // Each coin runs 0.1 s behind its neighbour: they start at 0.1, 0.2 and 0.3 s, and their
    // bursts follow at 0.6, 0.7 and 0.8 s.
    const double turn = static_cast<double>(index) * 0.1;
    // The side is changed while the width is zero and neither can be seen. Opening to -1 instead
    // of 1 carries the turn on, so the second side appears mirrored.
    return tween::parallel(
        {tween::delay(0.1 + turn,
                      tween::serial({tween::parallel({tween::to(coin, {tween::y(COIN_Y)}, 0.3, easing::backOut(1.4)),
                                                      tween::to(coin, {tween::alpha(1)}, 0.3, easing::sineOut)}),
                                     tween::to(coin, {tween::scaleX(0)}, 0.3, easing::expoIn),
                                     tween::call(coin, [&coin] { coin.setCurrentFrame(1); }),
                                     tween::to(coin, {tween::scaleX(-1)}, 0.3, easing::expoOut)})),
         tween::delay(0.6 + turn, tween::call(*this, burst))});
}

TweenPtr FlipCoinCutin::show() {
    const auto prepare = [this] {
        setScale(1);
        setAlpha(1);
        _title.setScale(0.5);
        _title.setAlpha(0);
        for (std::size_t i = 0; i < _coins.size(); ++i) {
            _coins[i]->setCurrentFrame(0);
            _coins[i]->setScaleX(1);
            _coins[i]->setAlpha(0);
            _coins[i]->moveTo(COIN_X[i], COIN_Y + 60);
        }
        VoiceUtil::flipCoinVoice();
    };
    // A coin moves for 0.9 s, so the last one is done at 0.3 + 0.9 = 1.2 s, the length of the wait
    // beside it. With the pause and leave() the whole takes 1.7 s.
    return tween::serial(
        {tween::call(*this, prepare),
         tween::parallel(
             {tween::to(_title, {tween::scale(1), tween::alpha(1)}, 0.3, easing::backOut(1.6)), flip(0), flip(1),
              flip(2), tween::wait(1.2),
              tween::delay(1, tween::call(*this, [] { SoundManager::instance().playOneshot("game_useItem"); }))}),
         tween::wait(0.2), leave()});
}
