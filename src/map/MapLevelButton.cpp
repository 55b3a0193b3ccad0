/*
 * Shows a level as a still picture from the shared sheet, and swaps in a live canvas while an
 * opening or new stars are played. An update compares the old context with the new one and builds
 * a list of steps from the differences. The last step takes the canvas away and draws the new
 * state into the slot, so the still picture is out of date until then.
 */
#include "map/MapLevelButton.h"

#include "api/StatusAPI.h"
#include "data/LevelContext.h"
#include "data/Param.h"
#include "devkit/PlayTweenCommand.h"
#include "devkit/TweenUtil.h"
#include "map/MapScrollContent.h"
#include "media/sound/SoundManager.h"

namespace {

bool isShownOpen(const LevelContext& level) {
    const StatusAPI& status = StatusAPI::getInstance();
    // The normal bound is strict and the extra one is not. At a value of 12, level 11 shows open
    // in the normal mode, but 12 itself needs isOpened; in the extra mode 12 shows open too.
    return level.isOpened || (Param::extraStageMode ? level.levelID <= status.getExtraClearedLevelofCurrentArea()
                                                    : level.levelID < status.getCleardLevel());
}

std::size_t starsOf(const LevelContext& level) {
    return LevelLook(level, true).stars;
}

}  // namespace

void MapLevelButton::draw(const LevelContext& level) {
    setTexture(_sheet.draw(_slot, LevelLook(level, isShownOpen(level))));
    setBlendMode("MAP_BUTTON");
}

CommandPtr MapLevelButton::_implUpdateContext(const IMapContext* last, const IMapContext& changed, bool useTransition) {
    const auto& level = dynamic_cast<const LevelContext&>(changed);
    const auto* before = dynamic_cast<const LevelContext*>(last);
    // Without an earlier level context there is nothing to compare, so the state is drawn at once
    // and nothing is played.
    if (!before) {
        draw(level);
        return nullptr;
    }
    const bool isNewlyOpen = level.isOpened != before->isOpened, hasNewStars = starsOf(level) != starsOf(*before);
    if (!isNewlyOpen && !hasNewStars) return nullptr;

    bringToLife();
    const double pause = useTransition ? 0.5 : 0;
    CommandItems steps;
    if (isNewlyOpen) {
        steps.emplace_back(std::make_shared<PlayTweenCommand>(opening(level), useTransition));
        steps.emplace_back(pause);
    }
    std::vector<TweenPtr> stars;
    // Going from 1 star to 3 lands the indices 1 and 2. With fewer stars than before the loop adds
    // nothing, and the final redraw alone shows the change.
    for (std::size_t i = starsOf(*before); i < starsOf(level); ++i) stars.push_back(landing(i));
    if (!stars.empty()) {
        steps.emplace_back(std::make_shared<PlayTweenCommand>(tween::parallel(std::move(stars)), useTransition));
        steps.emplace_back(pause);
    }
    // The level is captured as a copy, because the steps run after this method has returned.
    steps.emplace_back([this, level] {
        _canvas->removeFromParent();
        draw(level);
    });
    return CommandUtil::serial(false, *this, steps);
}

// The parts take the place of the picture, above all other cells.
void MapLevelButton::bringToLife() {
    if (!_canvas) _canvas = make<LevelCanvas>();
    _canvas->show(_sheet.lookOf(_slot));
    _canvas->moveTo(x() + LevelSheet::MIDDLE_OF_LEVEL, y());
    _manager.addChild(*_canvas);
    setTexture(TextureManager::EMPTY());
}

TweenPtr MapLevelButton::opening(const LevelContext& level) {
    const auto open = [this, color = LevelLook(level, true).color] {
        SoundManager::instance().playOneshot("effect_unlock");
        burstOpen(50);
        _canvas->setColor(color);
        _canvas->setScale(0.5);
    };
    // The old look shrinks to 0.8 within 0.3 seconds; then the new colour is set at half size and
    // springs up to full size in another 0.5.
    return tween::serial({tween::to(*_canvas, {tween::scale(0.8)}, 0.3, easing::quartOut), tween::call(*this, open),
                          tween::to(*_canvas, {tween::scale(1)}, 0.5, easing::elasticOut)});
}

TweenPtr MapLevelButton::landing(std::size_t index) {
    Image& star = _canvas->star(index);
    const auto appear = [this, &star, index] {
        SoundManager::instance().playOneshot("effect_star_" + std::to_string(index));
        burst({star.x(), star.y()});
    };
    // The delay follows the index, so stars land one after another: index 0 at once, 1 after 0.3
    // seconds, 2 after 0.6.
    return tween::delay(0.3 * static_cast<double>(index),
                        tween::serial({tween::call(*this, appear), TweenUtil::getSpinInTween(star)}));
}
