/*
 * Keeps the list of running effects and moves it on. fire takes effects from the factory, starts
 * them and lists them; update steps the live ones and drops the rest. Bills are apart from this:
 * their rocket and flame fly by tweens and are never listed.
 */
#include "session/effects/EffectManager.h"

#include <algorithm>

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/Piece.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/GamePartsFactory.h"
#include "session/effects/BlazeEffect.h"
#include "session/effects/RocketEffect.h"
#include "session/effects/motions/PersonParticleMotion.h"

EffectManager& EffectManager::instance() {
    static EffectManager manager;
    return manager;
}

void EffectManager::setCommonAtlas(AtlasPtr atlas) {
    // Ends what is running before the atlases are replaced.
    removeAll();
    _factory.initializeFromTextureAtlas({std::move(atlas)});
}

void EffectManager::fire(std::string_view id, Point at, int count, const EffectOptions& options) {
    Sprite* const layer = options.layer ? options.layer : _container;
    if (id == GameSubTextureID::EFFECT_PARTICLE_STAR2) {
        id = GameSubTextureID::EFFECT_PARTICLE_STAR;  // another name for the same stars
    }
    if (!layer) return;
    for (int i = 0; i < count; ++i) {
        IGameResource* const resource = _factory.getResource(id, options.postfix);
        if (!resource) return;
        // Throws for a resource that is no EffectBase, such as the flame, which is why that one is
        // fetched through getResource.
        auto& effect = dynamic_cast<EffectBase&>(*resource);
        effect.moveTo(at.x, at.y);
        effect.start(options);
        effect.setBlendMode(options.blendMode);
        // One that ended in this very frame may still be listed.
        if (std::ranges::find(_effects, &effect) == _effects.end()) _effects.push_back(&effect);
        layer->addChild(effect);
    }
}

void EffectManager::createBillEffect(const Piece& bill, unsigned code, const std::vector<Point>& path,
                                     bool isOpposite) {
    const bool isFired = PieceModeUtil::isEvolveFire(code) || PieceModeUtil::isEvolveFire2(code);
    // A color without a rocket, below 0 or above 3, fires nothing.
    if (!isFired || bill.colorId < 0 || bill.colorId >= static_cast<int>(ROCKETS.size())) return;
    // Type 5 gives 300; the opposite bill gets 480 % 360 = 120.
    const int angle = (bill.updateType * 60 + (isOpposite ? 180 : 0)) % 360;
    const Point start{bill.x(), bill.y()};
    auto& rocket = GameGlobal::partsFactory->get<RocketEffect>(ROCKETS[static_cast<std::size_t>(bill.colorId)]);
    GameGlobal::puzzle->addChild(rocket);
    rocket.fly(angle, start, path);
    auto& blaze = dynamic_cast<BlazeEffect&>(getResource(GameSubTextureID::EFFECT_BLAZE));
    GameGlobal::effectBase2->addChild(blaze);
    // Same angle, start and path as the rocket, so that both take the same legs.
    blaze.fly(angle, start, path);
}

void EffectManager::restartPersonParticles() {
    PersonParticleMotion::restart();
}

void EffectManager::stopAllIn(Sprite& layer) {
    // Backwards, as an effect that ends leaves the layer and would shift those after it.
    for (int i = layer.childCount() - 1; i >= 0; --i) {
        if (auto* const effect = dynamic_cast<EffectBase*>(&layer.childAt(i))) effect->stopMotion();
    }
}

void EffectManager::update() {
    constexpr double STEP = 0.018;
    // Those fired meanwhile are moved from the next step on; one that ends meanwhile stays listed until then.
    std::size_t live = 0;
    // Taken before the loop, since a step may fire effects and lengthen the list.
    const std::size_t count = _effects.size();
    for (std::size_t i = 0; i < count; ++i) {
        EffectBase* const effect = _effects[i];
        if (!effect->isLive()) continue;
        _effects[live++] = effect;
        effect->advanceTime(STEP);
    }
    // With five listed, two ended and one fired meanwhile, live is 3: places 3 and 4 go, and the
    // new one moves up to 3.
    _effects.erase(_effects.begin() + static_cast<std::ptrdiff_t>(live),
                   _effects.begin() + static_cast<std::ptrdiff_t>(count));
}

void EffectManager::removeAll() {
    // The list is emptied first, so the loop runs over a copy that nothing else can change.
    for (EffectBase* const effect : std::exchange(_effects, {})) {
        if (effect->isLive()) effect->stopMotion();
    }
}

void EffectManager::dispose() {
    // Effects have to end before the factory lets go of its pools and textures.
    removeAll();
    _factory.dispose();
    _factory.disposeSubTexture();
    _factory.setGameAtlas(nullptr);
}
