/*
 * Gives the cut-ins their common tools: placing pictures, coming and leaving, and firing bursts.
 * Two systems of coordinates meet here. Pictures and star sparkles are placed from the origin of
 * the cut-in, while the particle ring and circle go to a layer of the play and are converted by
 * onScreen().
 */
#include "session/cutins/CutinBase.h"

#include "data/Param.h"
#include "platform/data/Random.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/screen/IEffectManager.h"
#include "puzzle/view/pieces/GamePartsFactory.h"
#include "session/effects/Bursts.h"

namespace {

Point onScreen(Point offset) {
    return {offset.x + Param::CONTENT_W / 2.0, offset.y + Param::CONTENT_H / 2.0};
}

}  // namespace

FrameClip& CutinBase::addPicture(std::string_view id, Point topLeft) {
    auto& picture = create<FrameClip>(GameGlobal::partsFactory->getTexturesById(id));
    picture.moveTo(topLeft.x, topLeft.y);
    return picture;
}

FrameClip& CutinBase::addCentered(std::string_view id, double y) {
    FrameClip& picture = addPicture(id, {0, y});
    center(picture);
    return picture;
}

FrameClip& CutinBase::addAround(std::string_view id, Point center) {
    // The position given is that of the pivot, so no half size is taken off, and scaling or
    // turning leaves the middle where it is.
    FrameClip& picture = addPicture(id, center);
    picture.setPivot(picture.width() / 2, picture.height() / 2);
    return picture;
}

TweenPtr CutinBase::popUp(double seconds, void (*voice)()) {
    // Starts by setting scale and alpha, whatever an earlier showing left behind. It lasts 0.4 s,
    // the given seconds and 0.3 s: popUp(1.5) takes 2.2 s.
    return tween::serial({tween::set(*this, {tween::scale(0.5), tween::alpha(0)}), tween::call(*this, voice),
                          tween::to(*this, {tween::scale(1), tween::alpha(1)}, 0.4, easing::expoInOut),
                          tween::wait(seconds), leave()});
}

TweenPtr CutinBase::leave() {
    // Leaves the cut-in at alpha 0 and scale 1.2; a motion that shows it again must first reset
    // both.
    return tween::to(*this, {tween::alpha(0), tween::scale(1.2)}, LEAVING, easing::cubicIn);
}

void CutinBase::fireParticleEffect(int num, double intervalSecond, int setUpId) {
    constexpr double RADIUS = 250;
    bursts::fireShuffled(
        *this, bursts::ring(num, onScreen({}), RADIUS, RADIUS), intervalSecond,
        [this, setUpId](Point place) { bursts::firework(*this, *GameGlobal::effectBase3, place, setUpId); });
}

void CutinBase::fireParticleCircle(Point offset, int setUpId) {
    IEffectManager::instance().fire(GameSubTextureID::EFFECT_PARTICLE_COLOR_STAR, onScreen(offset), 17,
                                    {.layer = GameGlobal::effectBase3, .setUpId = setUpId});
}

void CutinBase::fireStarEffect() {
    std::vector<Point> places{{-230, -168}, {260, 0}, {-222, 174}, {183, -152}, {129, 148}, {-110, -170}};
    for (Point& place : places) {
        // The list is built afresh at each call, so the shifts don't add up. The place {260, 0}
        // lands between 210 and 310 across.
        place.x += Random::instance().between(-50, 50);
        place.y += Random::instance().between(-50, 50);
    }
    fireStars(places);
}

void CutinBase::fireStarEffect2(Point center, double radiusX, double radiusY, int num) {
    fireStars(bursts::ring(num, center, radiusX, radiusY));
}

void CutinBase::fireStars(const std::vector<Point>& places) {
    bursts::fireShuffled(*this, places, 0.1, [this](Point place) {
        // The layer is the cut-in itself, so the places go in without onScreen().
        IEffectManager::instance().fire(GameSubTextureID::EFFECT_BIG_PARTICLE, place, 1, {.layer = this});
    });
}
