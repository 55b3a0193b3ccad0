/*
 * Announces a shuffle: two groups of arrows make half a turn in opposite directions around a
 * slanted title. The constructor fills the groups through addArrow(). Each showing first sets
 * groups and cut-in back, since the one before left them turned and faded.
 */
#include "session/cutins/ShuffleCutin.h"

#include <numbers>

#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

namespace {

constexpr double HALF_TURN = std::numbers::pi;
// Minus 11 degrees in radians, about -0.192.
constexpr double SLANT = -11 * HALF_TURN / 180;

void addArrow(Sprite& group, std::string_view id, Point topLeft, double rotation) {
    auto& arrow = group.create<Image>(GameGlobal::partsFactory->getTexturesById(id).front());
    const Point middle{arrow.width() / 2, arrow.height() / 2};
    arrow.setPivot(middle.x, middle.y);
    // Adding the middle makes up for the pivot, so topLeft still means the corner before turning:
    // a picture of 100 by 60 for {-210, -210} is moved to {-160, -180}.
    arrow.moveTo(topLeft.x + middle.x, topLeft.y + middle.y);
    arrow.setRotation(rotation);
}

}  // namespace

ShuffleCutin::ShuffleCutin() {
    setRotation(SLANT);
    addChild(_largeArrows);
    addChild(_smallArrows);
    addPicture("shuffle_main", {-255, -61});
    addChild(_sub);
    // The arrows' own slant adds to that of the cut-in, 22 degrees in all. The second of each pair
    // is turned half around to point the opposite way.
    addArrow(_largeArrows, "shuffle_arrow_1", {-210, -210}, SLANT);
    addArrow(_largeArrows, "shuffle_arrow_1", {-127, 100}, SLANT + HALF_TURN);
    addArrow(_smallArrows, "shuffle_arrow_2", {-120, -145}, SLANT);
    addArrow(_smallArrows, "shuffle_arrow_2", {-106, 38}, SLANT + HALF_TURN);
}

TweenPtr ShuffleCutin::show() {
    const auto turn = [](Sprite& arrows, double angle) {
        return tween::to(arrows, {tween::rotation(angle, 0)}, 0.8, easing::expoInOut);
    };
    return tween::serial(
        {tween::set(*this, {tween::scale(0.5), tween::alpha(0)}), tween::set(_largeArrows, {tween::rotation(0)}),
         tween::set(_smallArrows, {tween::rotation(0)}), tween::call(*this, VoiceUtil::shuffleVoice),
         tween::to(*this, {tween::scale(1), tween::alpha(1)}, 0.4, easing::backOut(1.4)),
         tween::parallel(
             {turn(_largeArrows, -HALF_TURN), turn(_smallArrows, HALF_TURN),
              tween::delay(0.6, tween::call(*this, [] { SoundManager::instance().playOneshot("game_useItem"); }))}),
         leave()});
}
