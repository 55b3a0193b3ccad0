#include "map/MapLevelButton.h"

#include <algorithm>

#include "api/StatusAPI.h"
#include "data/LevelContext.h"
#include "data/Param.h"
#include "devkit/PlayTweenCommand.h"
#include "map/MapScrollContent.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "ui/RateStarEffect.h"

namespace {

constexpr int COLORS = 8, MOST_STARS = 3;
constexpr Point BASE_PIVOT{50, 44};
constexpr double STAR_PITCH = 30, STAR_Y = 34;

TexturePtr baseFor(const LevelContext& level, bool isOpen) {
    const std::string name = isOpen ? "map_level_base_unlocked_" + std::to_string(std::clamp(level.color, 0, COLORS - 1))
                                    : "map_level_base_locked";
    return TextureManager::instance().getTexture(name);
}

bool isShownOpen(const LevelContext& level) {
    const StatusAPI& status = StatusAPI::getInstance();
    return level.isOpened || (Param::extraStageMode ? level.levelID <= status.getExtraClearedLevelofCurrentArea()
                                                    : level.levelID < status.getCleardLevel());
}

std::size_t starsOf(const LevelContext& level) {
    return static_cast<std::size_t>(std::clamp(level.maxStar, 0, MOST_STARS));
}

}  // namespace

MapLevelButton::MapLevelButton(MapScrollContent& manager, const MapCellGeometory& geometory)
    : MapCellButton(manager, geometory), _base(TextureManager::instance().getTexture("map_level_base_locked")),
      _number("mapLevelFont", std::to_string(dynamic_cast<const LevelContext&>(*geometory.initContext).levelID + 1), 0, 0, true) {
    _base.setPivot(BASE_PIVOT.x, BASE_PIVOT.y);
    addChild(_base);
    for (std::size_t i = 0; i < _stars.size(); ++i) {
        _stars[i] = TextureManager::instance().createImage("map_level_star", true);
        _stars[i]->moveTo((static_cast<double>(i) - 1) * STAR_PITCH, STAR_Y);
        addChild(*_stars[i]);
    }
    _number.setTouchable(false);
    addChild(_number);
}

void MapLevelButton::drawState(const LevelContext& level) {
    _base.setTexture(baseFor(level, isShownOpen(level)));
    for (std::size_t i = 0; i < _stars.size(); ++i) _stars[i]->setVisible(i < starsOf(level));
}

CommandPtr MapLevelButton::_implUpdateContext(const IMapContext* last, const IMapContext& changed, bool useTransition) {
    const auto& level = dynamic_cast<const LevelContext&>(changed);
    const auto* before = dynamic_cast<const LevelContext*>(last);
    if (!before) {
        drawState(level);
        return nullptr;
    }
    const bool isNewlyOpen = level.isOpened != before->isOpened, hasNewStars = starsOf(level) != starsOf(*before);
    if (!isNewlyOpen && !hasNewStars) return nullptr;

    const double pause = useTransition ? 0.5 : 0;
    CommandItems steps;
    if (isNewlyOpen) {
        steps.emplace_back(std::make_shared<PlayTweenCommand>(opening(level), useTransition));
        steps.emplace_back(pause);
    }
    std::vector<TweenPtr> stars;
    for (std::size_t i = starsOf(*before); i < starsOf(level); ++i) stars.push_back(landing(i));
    if (!stars.empty()) {
        steps.emplace_back(std::make_shared<PlayTweenCommand>(tween::parallel(std::move(stars)), useTransition));
        steps.emplace_back(pause);
    }
    steps.emplace_back([this, level] { drawState(level); });
    return CommandUtil::serial(false, *this, steps);
}

TweenPtr MapLevelButton::opening(const LevelContext& level) {
    return tween::serial({tween::to(*this, {tween::scale(0.8)}, 0.3, easing::quartOut), tween::call(*this, [this, level] {
                              SoundManager::instance().playOneshot("effect_unlock");
                              RateStarEffect::runSome(_manager.blendEffectLayer(), place(), 50);
                              _manager.addEffectLayerAtFront();
                              _base.setTexture(baseFor(level, true));
                              setScale(0.5);
                          }),
                          tween::to(*this, {tween::scale(1)}, 0.5, easing::elasticOut)});
}

TweenPtr MapLevelButton::landing(std::size_t index) {
    Image& star = *_stars[index];
    const auto appear = [this, &star, index] {
        SoundManager::instance().playOneshot("effect_star_" + std::to_string(index));
        RateStarEffect::run(_manager.blendEffectLayer(), {place().x + star.x(), place().y + star.y()});
        _manager.addEffectLayerAtFront();
    };
    return tween::delay(0.3 * static_cast<double>(index), tween::serial({tween::call(*this, appear), RateStarEffect::spinIn(star)}));
}
