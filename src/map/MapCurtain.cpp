/*
 * Lays white over the map and lets clouds pass while it zooms. close, open and sweep only make
 * tweens, which the caller joins with its own motions and plays. The clouds lie on a layer below
 * the cover, so the white hides them as well.
 */
#include "map/MapCurtain.h"

#include "data/Param.h"
#include "devkit/ArrayUtil.h"
#include "devkit/MathUtil.h"
#include "media/TextureManager.h"

namespace {

constexpr int CLOUDS = 6, SHOWN_CLOUDS = 4;
constexpr double WIDTH = Param::CONTENT_W;

}  // namespace

// The cover is a single white pixel, stretched to the size of the screen further down.
MapCurtain::MapCurtain() : _cover(Texture::color(1, 1, 0xFFFFFFFF)) {
    setTouchable(false);
    addChild(_cloudLayer);
    for (int i = 0; i < CLOUDS; ++i) {
        Image& cloud =
            *_clouds.emplace_back(TextureManager::instance().createImage("map_cloud_" + std::to_string(i % 2)));
        // A cloud's y is thus the height of its middle.
        cloud.setPivotY(cloud.height() / 2);
        cloud.setVisible(false);
        _cloudLayer.addChild(cloud);
    }
    _cover.setScaleX(WIDTH);
    _cover.setScaleY(Param::CONTENT_H);
    addChild(_cover);
    setCover(0);
}

void MapCurtain::setCover(double alpha) {
    _cover.setAlpha(alpha);
    _cover.setVisible(alpha > 0);
}

// setCover(0) leaves the cover invisible, so it must be made visible before its alpha can show.
TweenPtr MapCurtain::close(double seconds) {
    return tween::serial({tween::call(*this, [this] { _cover.setVisible(true); }),
                          tween::to(_cover, {tween::alpha(1)}, seconds, easing::expoIn)});
}

TweenPtr MapCurtain::open(double seconds) {
    return tween::serial(
        {tween::to(_cover, {tween::alpha(0)}, seconds, easing::expoOut), tween::call(*this, [this] { setCover(0); })});
}

// Zooming in, clouds fly outwards; zooming out, they come in from beyond the edges. On a screen
// 640 wide with side 1, x goes from between -320 and 320 to between 640 and 960 when zooming in,
// and from between -960 and -640 to between 0 and 160 when zooming out.
TweenPtr MapCurtain::sweep(double seconds, bool isZoomingIn) {
    const std::vector<double> scales = ArrayUtil::shuffle(std::vector<double>{1, 4 / 3.0, 5 / 3.0, 2});
    // Takes four clouds in a row, from the first or the second on.
    const std::size_t first = MathUtil::range(0, 1) < 0.5 ? 0 : 1;
    double side = MathUtil::range(0, 1) < 0.5 ? -1 : 1;
    std::vector<TweenPtr> motions;
    for (std::size_t i = 0; i < SHOWN_CLOUDS; ++i, side = -side) {
        Image& cloud = *_clouds[first + i];
        const double scale = scales[i] * (isZoomingIn ? 1 : 0.8);
        cloud.setScale(scale);
        // A negative side mirrors the cloud. The sides alternate, so two clouds go each way.
        cloud.setScaleX(scale * side);
        // The rows lie at 0.2, 0.4, 0.6 and 0.8 of the height, each shifted by up to 0.1, so their
        // middles never swap order.
        cloud.setY((0.2 + 0.2 * static_cast<double>(i) + MathUtil::range(-0.1, 0.1)) * Param::CONTENT_H);
        const double edge = side > 0 ? WIDTH : 0;
        const double from = isZoomingIn ? WIDTH / 2 - side * MathUtil::range(0, WIDTH)
                                        : WIDTH - edge - side * MathUtil::range(1, 1.5) * WIDTH;
        const double to = isZoomingIn ? edge + side * MathUtil::range(0, WIDTH / 2)
                                      : WIDTH / 2 - side * MathUtil::range(0.25, 0.5) * WIDTH;
        motions.push_back(tween::serial({tween::call(cloud, [&cloud] { cloud.setVisible(true); }),
                                         tween::to(cloud, {tween::x(to, from)}, seconds,
                                                   isZoomingIn ? Easing(easing::quartInOut) : Easing(easing::quartOut)),
                                         tween::call(cloud, [&cloud] { cloud.setVisible(false); })}));
    }
    // Fades the whole layer, so all clouds thin out together while they move.
    motions.push_back(tween::to(_cloudLayer, {tween::alpha(0, isZoomingIn ? 1 : 0.8)}, seconds, easing::sineIn));
    return tween::parallel(std::move(motions));
}
