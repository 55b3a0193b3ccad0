#pragma once

#include <array>

#include "session/effects/EffectBase.h"
#include "session/effects/EffectFactory.h"

// Runs all short-lived effects, in a play and outside: fires them by id, moves each by one step a frame, and lets go of
// those that have ended.
class EffectManager : public IEffectManager {
public:
    using AtlasPtr = EffectFactory::AtlasPtr;
    // By color; they are cut from the parts of the play.
    static constexpr std::array<std::string_view, 4> ROCKETS{"fire_yen_", "fire_dol_", "fire_euro_", "fire_gen_"};

    static EffectManager& instance();

    void setCommonAtlas(AtlasPtr atlas);  // ends all effects
    void setGameAtlas(AtlasPtr atlas) { _factory.setGameAtlas(std::move(atlas)); }
    void setContainer(Sprite* container) { _container = container; }  // where effects without a layer go
    void createInitialResources(const LevelVo& stage) { _factory.createInitialResources(stage); }

    void fire(std::string_view id, Point at, int count = 1, const EffectOptions& options = {}) override;
    void createBillEffect(const Piece& bill, unsigned code, const std::vector<Point>& path, bool isOpposite) override;
    void restartPersonParticles() override;
    void stopAllIn(Sprite& layer) override;
    void update() override;

    std::size_t numEffects() const { return _effects.size(); }
    IGameResource& getResource(std::string_view id) { return *_factory.getResource(id); }
    void removeAll();
    void dispose();  // after a play: all that is idle, and the game's atlas

private:
    EffectManager() = default;

    EffectFactory _factory;
    Sprite* _container = nullptr;
    std::vector<EffectBase*> _effects;  // in the order in which they were fired
};
