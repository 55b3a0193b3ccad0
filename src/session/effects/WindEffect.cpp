/*
 * Repeats a gust by letting the completed tween call fire() again, with a new mirroring, wait and
 * pace, until stopMotion() stops it.
 */
#include "session/effects/WindEffect.h"

#include "platform/data/Random.h"
#include "platform/drawing/Sprite.h"

WindEffect::WindEffect(TexturePtr texture) : ImageResource(std::move(texture)) {
    setPivotX(this->texture()->width() / 2);
    setTouchable(false);
}

void WindEffect::fire(Point from, Point way, double delay) {
    Random& random = Random::instance();
    setScaleX(random.next() < 0.5 ? 1 : -1);
    if (parent()) parent()->addChild(*this);
    const double pace = 0.8 + 0.2 * random.next();
    setAlpha(0);
    // The streak stays transparent while it waits and jumps to its start. Fading in, holding and
    // fading out take 0.2 + 0.3 + 0.2 = 0.7 of the pace, just as long as the move.
    _blowing = tween::serial({
        tween::wait(0.5 * random.next() + delay),
        tween::call(*this, [this, from] { moveTo(from.x + Random::instance().between(-15, 15), from.y); }),
        tween::parallel({
            tween::to(*this, {tween::x(from.x + way.x), tween::y(from.y + way.y)}, 0.7 * pace),
            tween::serial({tween::to(*this, {tween::alpha(1)}, 0.2 * pace), tween::wait(0.3 * pace),
                           tween::to(*this, {tween::alpha(0)}, 0.2 * pace)}),
        }),
    });
    // The delay isn't passed on, so it holds back the first gust alone.
    _blowing->onComplete(*this, [this, from, way] { fire(from, way); });
    _blowing->play();
}

void WindEffect::stopMotion() {
    if (_blowing) _blowing->stop();
    removeFromParent();
}
