/*
 * Pops up two pictures on a light, all lined up on one vertical axis.
 */
#include "session/cutins/BonusMoneyCutin.h"

#include <cmath>

#include "media/sound/VoiceUtil.h"

BonusMoneyCutin::BonusMoneyCutin() {
    constexpr double MIDDLE = 14;
    addAround("golden_light", {MIDDLE, 0}).setScale(1.9);
    for (FrameClip* picture : {&addPicture("bonus_money_1", {0, -106}), &addPicture("bonus_money_2", {0, 14})}) {
        picture->setX(MIDDLE - std::floor(picture->width() / 2));
    }
}

TweenPtr BonusMoneyCutin::show() {
    // The sparkles start at 0.4 s, when popUp() has grown to full size.
    return tween::parallel(
        {popUp(1, VoiceUtil::bonusMoneyVoice), tween::delay(0.4, tween::call(*this, [this] { fireStarEffect(); }))});
}
