/*
 * Puts three stars into a window and shows the icon of each one that is won. The window owns the
 * sprites, while this class keeps plain pointers to them and a flag for what was won. updateRate
 * compares that flag with the new count and hands newly won stars to select, which shows them at
 * once or starts a tween. stopArticles cuts the tweens short and sets the final look from the same
 * flags.
 */
#include "ui/RateStar.h"

#include "devkit/MathUtil.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "ui/RateStarEffect.h"

namespace {

constexpr double OFFSET_Y = 128.5, PITCH = 0.6;
constexpr std::array<Point, 3> BASES{{{-152.5, 157}, {0, 124.5}, {152.5, 157}}}, ICONS{{{-168, 113}, {0, 74.5}, {168, 113}}};

}  // namespace

RateStar::RateStar(BaseWindow& window, Sprite* effectLayer, bool isClockwise)
    : _window(window), _effectLayer(effectLayer), _isClockwise(isClockwise) {
    for (std::size_t i = 0; i < _articles.size(); ++i) {
        const std::string name = "window_game_common_star_" + std::to_string(i);
        auto star = make<Sprite>();
        auto base = TextureManager::instance().createImage(name + "_base", true), icon = TextureManager::instance().createImage(name + "_icon", true);
        star->setTouchable(false);
        star->setPivotY(icon->height() / 2);
        base->moveTo(BASES[i].x, BASES[i].y);
        icon->moveTo(ICONS[i].x, ICONS[i].y);
        icon->setVisible(false);
        // The pointers are taken before star and icon are moved to their owners.
        _articles[i] = {star.get(), icon.get(), nullptr, false};
        star->keep(std::move(base));
        star->keep(std::move(icon));
        window.addEntity(std::move(star), window.localCenterX(), OFFSET_Y);
    }
}

void RateStar::updateRate(int count, double delay, bool useTransition) {
    for (std::size_t i = 0; i < _articles.size(); ++i) {
        const bool isWon = static_cast<int>(i) < count;
        // The new state is stored and compared with the old one in one step. Going from 1 to 3
        // starts stars 1 and 2 alone, and the same count again starts nothing.
        if (std::exchange(_articles[i].isSelected, isWon) == isWon) continue;
        if (isWon) {
            select(i, delay, useTransition);
        } else {
            _articles[i].icon->setVisible(false);
        }
    }
}

void RateStar::select(std::size_t index, double delay, bool useTransition) {
    Article& article = _articles[index];
    Image& icon = *article.icon;
    if (!useTransition) return icon.setVisible(true);
    // This runs when the star's delay is over, so sound, burst and spin begin together. The
    // burst's place is the icon's pivot, converted to the layer's coordinates.
    const auto appear = [this, &icon, index] {
        SoundManager::instance().playOneshot("effect_star_" + std::to_string(index));
        if (_effectLayer) RateStarEffect::run(*_effectLayer, icon.convertTo(*_effectLayer, {icon.pivotX(), icon.pivotY()}));
        icon.setVisible(true);
        icon.setScale(0);
        icon.setRotation(_isClockwise ? -MathUtil::PI : MathUtil::PI);
    };
    // With no extra delay the stars begin at 0, 0.6 and 1.2 seconds. Each takes 0.5, so one has
    // come to rest before the next begins.
    article.pop = tween::delay(delay + PITCH * static_cast<double>(index),
                               tween::serial({tween::call(*this, appear),
                                              tween::parallel({tween::to(icon, {tween::rotation(0)}, 0.5, easing::sineOut),
                                                               tween::serial({tween::to(icon, {tween::scale(1.3)}, 0.25, easing::quartOut),
                                                                              tween::to(icon, {tween::scale(1)}, 0.25, easing::quartIn)})})}));
    article.pop->play();
}

void RateStar::stopArticles() {
    for (Article& article : _articles) {
        if (article.pop) article.pop->stop();
        // A stopped tween may leave the icon hidden, small or turned, so all three are set here.
        article.icon->setVisible(article.isSelected);
        article.icon->setScale(1);
        article.icon->setRotation(0);
    }
}
