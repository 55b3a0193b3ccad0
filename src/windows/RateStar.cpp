/*
 * Puts three stars into a window and keeps them in step with a count. The constructor adds the
 * scene behind them and, for each star, a base with a hidden icon; updateRate compares the count
 * with what each article remembers and pops an icon in or just switches it. A pop is one tween
 * that ends in endless sparkling, so stopArticles has to cut it and set the final look, and the
 * destructor relies on that. Bursts and sparkles lie in the manager's layers, outside the window.
 */
#include "windows/RateStar.h"

#include "data/CoreConfig.h"
#include "data/Param.h"
#include "devkit/MathUtil.h"
#include "media/DisplayObjectUtil.h"
#include "media/SpecialStageTextureManager.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "session/effects/EffectUser.h"
#include "ui/WindowManager.h"
#include "windows/RateStarEffect.h"

namespace {

constexpr double OFFSET_Y = 128.5, TOBBIN_Y = 252, PITCH = 0.6;
constexpr double SPARKLE_RADIUS = 80, SPARKLE_PAUSE = 2;
constexpr std::array<Point, 3> BASES{{{-152.5, 157}, {0, 124.5}, {152.5, 157}}},
    ICONS{{{-168, 113}, {0, 74.5}, {168, 113}}};

// Star 0 with "base" gives "window_game_common_star_0_base", or "window_game_star_0_base" on a
// special stage.
Owned<Image> createPicture(std::size_t star, std::string_view part, bool isSpecialStage) {
    const std::string name = std::to_string(star) + "_" + std::string(part);
    if (isSpecialStage) return SpecialStageTextureManager::instance().createImage("window_game_star_" + name, true);
    return TextureManager::instance().createImage("window_game_common_star_" + name, true);
}

// A special stage whose scene is EMPTY falls back to the common event picture. Elsewhere the
// level's area picks the land: area 3 gives "LandView3", or "LandViewHard3" in extra stage mode.
TexturePtr sceneBehind(const RateStar::Look& look) {
    if (look.useSpecialStageTextures) {
        const TexturePtr scene = SpecialStageTextureManager::instance().getStageTexture("view");
        return scene == SpecialStageTextureManager::EMPTY() ? TextureManager::createTexture("LandViewEvent") : scene;
    }
    const std::string land = std::to_string(CoreConfig::areaOfLevel(look.level));
    return TextureManager::createTexture((Param::extraStageMode ? "LandViewHard" : "LandView") + land);
}

}  // namespace

RateStar::RateStar(BaseWindow& window, Look look) : _window(window), _isClockwise(look.showings % 2 == 1) {
    window.addSceneBelowHead(sceneBehind(look));
    if (look.showings > 0) window.addStaticImage("window_game_cleared_tobbin", window.localCenterX(), TOBBIN_Y);
    for (std::size_t i = 0; i < _articles.size(); ++i) {
        auto star = make<Sprite>();
        auto base = createPicture(i, "base", look.useSpecialStageTextures),
             icon = createPicture(i, "icon", look.useSpecialStageTextures);
        star->setTouchable(false);
        star->setPivotY(icon->height() / 2);
        DisplayObjectUtil::moveToPixel(*base, BASES[i].x, BASES[i].y);
        DisplayObjectUtil::moveToPixel(*icon, ICONS[i].x, ICONS[i].y);
        icon->setVisible(false);
        // Taken before the icon is moved into the star below. The article only refers to it, while
        // the star, and through it the window, keeps it.
        _articles[i].icon = *icon;
        star->keep(std::move(base));
        star->keep(std::move(icon));
        window.addEntity(std::move(star), window.localCenterX(), OFFSET_Y);
    }
}

void RateStar::updateRate(int count, double delay, bool useTransition) {
    for (std::size_t i = 0; i < _articles.size(); ++i) {
        const bool isWon = static_cast<int>(i) < count;
        // Stores the new state and skips stars whose state stays the same, so a repeated call
        // replays nothing. Going from 1 to 2 pops only star 1, yet after delay + 0.6, because the
        // wait follows the index. A count above 3 acts as 3, and one below 0 as 0.
        if (std::exchange(_articles[i].isSelected, isWon) == isWon) continue;
        if (isWon && useTransition) {
            pop(i, delay + PITCH * static_cast<double>(i));
        } else {
            _articles[i].icon->setVisible(isWon);
        }
    }
}

void RateStar::pop(std::size_t index, double delay) {
    Image& icon = *_articles[index].icon;
    const auto appear = [this, &icon, index] {
        SoundManager::instance().playOneshot("effect_star_" + std::to_string(index));
        Sprite& layer = _window.manager().effectContainer();
        RateStarEffect::run(layer, icon.convertTo(layer, {icon.pivotX(), icon.pivotY()}));
        sparkle(icon);
        // The icon starts at no size and half a turn away, and the tweens below bring it to full
        // size and upright.
        icon.setVisible(true);
        icon.setScale(0);
        icon.setRotation(_isClockwise ? -MathUtil::PI : MathUtil::PI);
    };
    // It repeats without end, so the pop tween runs on until stopArticles. The icon swells to 1.3
    // in the first 0.25 and settles at 1 in the next, just as its half turn of 0.5 is done; the
    // repeated sparkles start with the settling.
    const TweenPtr sparkles = tween::repeat(
        0, tween::serial({tween::call(*this, [this, &icon] { sparkle(icon); }), tween::wait(SPARKLE_PAUSE)}));
    const TweenPtr swell =
        tween::serial({tween::to(icon, {tween::scale(1.3)}, 0.25, easing::quartOut),
                       tween::parallel({tween::to(icon, {tween::scale(1)}, 0.25, easing::quartIn), sparkles})});
    _articles[index].pop = tween::delay(
        delay, tween::serial({tween::call(*this, appear),
                              tween::parallel({tween::to(icon, {tween::rotation(0)}, 0.5, easing::sineOut), swell})}));
    _articles[index].pop->play();
}

void RateStar::sparkle(Image& icon) {
    Sprite& layer = _window.manager().addedEffectContainer();
    if (!_sparkles) {
        _sparkles = make<Sprite>();
        const Point head = _window.convertTo(layer, {0, BaseWindow::HEAD_BOTTOM});
        _sparkles->setClip(Rectangle{0, head.y, Param::CONTENT_W, Param::CONTENT_H - head.y});  // the name stays clear
        layer.addChild(*_sparkles);
    }
    // The place is in the layer's coordinates, which also hold inside _sparkles because that
    // sprite is never moved from the layer's origin.
    EffectUser::instance().autoDiamondEffect(*_sparkles, icon.convertTo(layer, {icon.pivotX(), icon.pivotY()}),
                                             SPARKLE_RADIUS, SPARKLE_RADIUS);
}

void RateStar::stopArticles() {
    // Emptying _sparkles makes a second call skip removeAll, and a later sparkle builds the sprite
    // anew.
    if (std::exchange(_sparkles, nullptr)) EffectUser::instance().removeAll();
    for (Article& article : _articles) {
        if (article.pop) article.pop->stop();
        if (!article.icon) continue;
        // A tween may have been cut anywhere, even before its delay was over, so the whole look is
        // set: a won star stands there at once.
        article.icon->setVisible(article.isSelected);
        article.icon->setScale(1);
        article.icon->setRotation(0);
    }
}
