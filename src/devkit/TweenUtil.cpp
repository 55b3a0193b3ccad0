#include "devkit/TweenUtil.h"

#include <cmath>
#include <memory>
#include <utility>

#include "devkit/MathUtil.h"
#include "platform/flow/Clock.h"

namespace TweenUtil {
namespace {

struct Hop {
    double height, seconds, shrinkScale, shrinkSeconds;

    TweenPtr squash(DisplayObject& image) const {
        return tween::serial({tween::to(image, {tween::scaleY(shrinkScale)}, shrinkSeconds / 2, easing::sineOut),
                              tween::to(image, {tween::scaleY(1)}, shrinkSeconds / 2, easing::sineOut)});
    }
    TweenPtr rise(DisplayObject& image) const {
        return tween::to(image, {tween::y(image.y() - height)}, seconds / 2, easing::cubicOut);
    }
    TweenPtr popUp(DisplayObject& image) const {
        return tween::parallel({rise(image), tween::to(image, {tween::scale(1)}, seconds / 2, easing::cubicOut)});
    }
    TweenPtr fall(DisplayObject& image) const {
        return tween::to(image, {tween::y(image.y())}, seconds / 2, easing::cubicIn);
    }
};

TweenPtr started(TweenPtr tween, bool execute) {
    if (execute) tween->play();
    return tween;
}

}  // namespace

TweenPtr getLoopTween1(DisplayObject& target, bool autoPlay, double baseScale, int loops) {
    return started(tween::repeat(loops, tween::serial({
                                            tween::to(target, {tween::scale(baseScale * 1.1)}, 0.5, easing::cubicOut),
                                            tween::to(target, {tween::scale(baseScale * 0.9)}, 0.5, easing::cubicOut),
                                        })),
                   autoPlay);
}

TweenPtr getJumpWaveTween(const Images& images, unsigned type, int loops, double jumpH, double jumpSec,
                          double shrinkScale, double shrinkSec, double delay, double totalWait) {
    const Hop hop{jumpH, jumpSec, shrinkScale, shrinkSec};
    std::vector<TweenPtr> pass{tween::wait(totalWait)};
    double wait = 0;
    for (DisplayObject& image : images) {
        TweenPtr opening = hop.squash(image);
        if (type == 1) {
            // In the first pass the image has yet to pop up.
            const auto isFirst = std::make_shared<bool>(true);
            opening = tween::when(image, [isFirst] { return !std::exchange(*isFirst, false); }, opening);
        }
        pass.push_back(tween::delay(wait, tween::serial({opening, type == 1 ? hop.popUp(image) : hop.rise(image),
                                                         hop.fall(image), hop.squash(image)})));
        wait += delay;
    }
    return tween::repeat(loops, tween::parallel(std::move(pass)));
}

TweenPtr getJumpTween(DisplayObject& img, unsigned type, int /*loops*/, double jumpH, double jumpSec,
                      double shrinkScale, double shrinkSec) {
    const Hop hop{jumpH, jumpSec, shrinkScale, shrinkSec};
    return type == 1 ? tween::serial({hop.popUp(img), hop.fall(img), hop.squash(img)})
                     : tween::serial({hop.squash(img), hop.rise(img), hop.fall(img), hop.squash(img)});
}

TweenPtr getSpinInTween(DisplayObject& star) {
    constexpr double SECONDS = 0.5;
    const auto begin = [&star] {
        star.setVisible(true);
        star.setScale(0);
        star.setRotation(-MathUtil::PI);
    };
    const TweenPtr turn = tween::to(star, {tween::rotation(0)}, SECONDS);
    const TweenPtr pop = tween::serial({tween::to(star, {tween::scale(1.3)}, SECONDS / 2, easing::quartOut),
                                        tween::to(star, {tween::scale(1)}, SECONDS / 2, easing::quartIn)});
    return tween::serial({tween::call(star, begin), tween::parallel({turn, pop})});
}

TweenPtr brightness(DisplayObject& target, std::shared_ptr<ColorMatrixFilter> cmf, double sec, double ratio,
                    bool execute, bool autoDispose) {
    if (!cmf) return nullptr;
    cmf->reset();
    target.setFilter(cmf);
    const auto change = [&](double step) {
        return tween::wait(sec / 2)->onUpdate(target, [cmf, step] { cmf->adjustBrightness(step); });
    };
    const TweenPtr flash = tween::serial({change(ratio), change(-ratio)});
    if (autoDispose) {
        flash->onComplete(target, [&target, cmf] {
            if (target.filter() == cmf) target.setFilter(nullptr);  // not that of a later flash
        });
    }
    return started(flash, execute);
}

TweenPtr brightnessAuto(DisplayObject& target, double sec, double ratio, bool execute) {
    return brightness(target, std::make_shared<ColorMatrixFilter>(), sec, ratio, execute, true);
}

TweenPtr getDamageTween(DisplayObject& target, double sec, double amp, double freq, double damp, double ix, double iy,
                        bool execute) {
    target.moveTo(ix, iy);
    const TweenPtr shake = tween::wait(sec);
    shake->onUpdate(target, [&target, size = std::make_shared<double>(amp), freq, damp, ix, iy] {
        const double angle = static_cast<double>(Clock::instance().sinceStart()) * freq;
        target.moveTo(ix + *size * std::sin(angle), iy + *size * std::sin(angle * 1.2));
        *size *= damp * damp;
    });
    shake->onComplete(target, [&target, ix, iy] { target.moveTo(ix, iy); });
    return started(shake, execute);
}

}  // namespace TweenUtil
