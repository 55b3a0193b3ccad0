#include "session/effects/EffectFactory.h"

#include <algorithm>
#include <array>

#include "platform/MissingContent.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/LevelVo.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/view/GamePartsFactory.h"
#include "session/effects/BlazeEffect.h"
#include "session/effects/DebrisEffects.h"
#include "session/effects/MoneyEffects.h"
#include "session/effects/StarEffects.h"
#include "session/effects/WindEffect.h"

namespace {

using Textures = AbstractResourceFactory::Textures;
enum Atlas : std::size_t { COMMON, GAME };

struct Kind {
    std::string_view id;
    Atlas atlas;
    double framesPerSecond;
    IGameResource& (*make)(EffectFactory& factory, const Textures& textures, double framesPerSecond);
};

template <class Effect>
IGameResource& clip(EffectFactory& factory, const Textures& textures, double framesPerSecond) {
    return factory.create<Effect>(textures, framesPerSecond);
}

template <class Effect>
IGameResource& still(EffectFactory& factory, const Textures& textures, double) {
    return factory.create<Effect>(textures.front());
}

constexpr std::array KINDS{
    Kind{"coinYen", GAME, 30, clip<CoinEffect>},
    Kind{"coinDol", GAME, 30, clip<CoinEffect>},
    Kind{"coinEuro", GAME, 30, clip<CoinEffect>},
    Kind{"coinGen", GAME, 30, clip<CoinEffect>},
    Kind{"paperYen", GAME, 30, clip<BillEffect>},
    Kind{"paperDol", GAME, 30, clip<BillEffect>},
    Kind{"paperEuro", GAME, 30, clip<BillEffect>},
    Kind{"paperGen", GAME, 30, clip<BillEffect>},
    Kind{"light_1", GAME, 30, clip<StarEffect>},
    Kind{"light_color_", COMMON, 16, clip<BrightStarEffect>},
    Kind{"coin_effect_", COMMON, 16, clip<FollowParticleEffect>},
    Kind{"particle_follow_", COMMON, 16, clip<FollowParticleEffect>},
    Kind{"particle_diagonal0", COMMON, 30, clip<PersonParticleEffect>},
    Kind{"spark", GAME, 30, clip<SparkEffect>},
    Kind{"smoke_", GAME, 15, clip<SmokeEffect>},
    Kind{"effect_flip", GAME, 30, clip<FlipEffect>},
    Kind{"stone_crash_s", GAME, 30, clip<LockEffect>},
    Kind{"stone_crash_l", GAME, 30, clip<LockEffect>},
    Kind{"stoneLv2_crash_s", GAME, 30, clip<LockEffect>},
    Kind{"stoneLv2_crash_l", GAME, 30, clip<LockEffect>},
    Kind{"stoneBrick_crash_l", GAME, 30, clip<LockEffect>},
    Kind{"effect_glass1", GAME, 30, clip<GlassEffect>},
    Kind{"effect_glass2", GAME, 30, clip<GlassEffect>},
    Kind{"effect_glass3", GAME, 30, clip<GlassEffect>},
    Kind{"light_0", GAME, 30, clip<BigStarEffect>},
    Kind{"big_particle", COMMON, 30, clip<BigParticleEffect>},
    Kind{"radialStar", COMMON, 30, clip<RadialStarEffect>},
    Kind{"blaze", COMMON, 0, still<BlazeEffect>},
    Kind{"wind", COMMON, 0, still<WindEffect>},
};

const Kind* kindOf(std::string_view id) {
    const auto found = std::ranges::find(KINDS, id, &Kind::id);
    return found == KINDS.end() ? nullptr : &*found;
}

}  // namespace

void EffectFactory::setGameAtlas(AtlasPtr atlas) {
    _atlases.resize(GAME);
    if (atlas) _atlases.push_back(std::move(atlas));
}

const TextureAtlas* EffectFactory::_atlasFor(std::string_view id) const {
    const Kind* const kind = kindOf(id);
    return kind && kind->atlas < _atlases.size() ? _atlases[kind->atlas].get() : nullptr;
}

IGameResource* EffectFactory::_createResource(std::string_view id, std::string_view) {
    const Kind* const kind = kindOf(id);
    if (kind) return &kind->make(*this, getTexturesById(id), kind->framesPerSecond);
    MissingContent::note("effect", id);
    return nullptr;
}

void EffectFactory::createInitialResources() {
    for (const auto& id : {"coinYen", "coinDol", "coinEuro", "coinGen", "paperYen", "paperDol", "paperEuro", "paperGen"}) {
        fillPool(id, 40);
    }
    if (!PuzzlePlayInfo::stageData) return;
    const LevelVo& stage = *PuzzlePlayInfo::stageData;
    GamePartsFactory& parts = *GameGlobal::partsFactory;
    for (const auto& id : {"fire_yen_", "fire_dol_", "fire_euro_", "fire_gen_"}) parts.fillPool(id, 3);
    fillPool("radialStar", static_cast<int>(stage.pieceData.size()));
    fillPool("light_0", 3);
    fillPool("particle_diagonal0", 30);
    fillPool("effect_flip", static_cast<int>(stage.rollData.size()));

    const auto dynamites = std::ranges::count_if(stage.pieceData, PieceModeUtil::isDynamiteMode);
    const int blasts = static_cast<int>(dynamites) * 8 + (stage.dynamiteProbability > 0 ? 24 : 0);
    fillPool("smoke_", blasts);
    parts.fillPool("explosion.png", blasts);
    fillForBlocks(stage.enemyData, stage.shutterScore > 0);
}

void EffectFactory::fillForBlocks(const std::vector<unsigned>& enemies, bool opensShutters) {
    for (const unsigned code : enemies) {
        if (code == PieceMode::LOCK_MODE) {
            fillPool("stone_crash_s", 5);
            fillPool("stone_crash_l", 3);
        } else if (code == PieceMode::LOCK_MODE2) {
            fillPool("stoneLv2_crash_s", 5);
            fillPool("stoneLv2_crash_l", 3);
        } else if (opensShutters && (PieceModeUtil::isShutterMode(code) || PieceModeUtil::isGoldenShutterMode(code))) {
            fillPool("smoke_", 2);
        }
    }
}
