/*
 * Makes effects from a table that ties each id to its atlas, frame rate and class, and fills the
 * pools ahead of a play. A request finds its row, fetches the textures and calls the row's maker,
 * which creates the object through the factory. The atlas list has fixed places, so the game's
 * atlas can be changed while the common one stays. Filling also reaches into the parts factory for
 * rockets and explosions.
 */
#include "session/effects/EffectFactory.h"

#include <algorithm>
#include <array>

#include "platform/drawing/MissingContent.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/LevelVo.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/view/pieces/GamePartsFactory.h"
#include "session/effects/BlazeEffect.h"
#include "session/effects/DebrisEffects.h"
#include "session/effects/MoneyEffects.h"
#include "session/effects/StarEffects.h"
#include "session/effects/WindEffect.h"

namespace {

using Textures = AbstractResourceFactory::Textures;
// The values are indices into the atlas list, so their order has to match the order in which
// atlases are put there.
enum Atlas : std::size_t { COMMON, GAME };

// A row of the table; the maker is a plain function pointer, which lets templates for different
// classes stand side by side.
struct Kind {
    std::string_view id;
    Atlas atlas;
    double framesPerSecond;
    IGameResource& (*make)(EffectFactory& factory, const Textures& textures, double framesPerSecond);
};

// For effects that take all their textures and a frame rate.
template <class Effect>
IGameResource& clip(EffectFactory& factory, const Textures& textures, double framesPerSecond) {
    return factory.create<Effect>(textures, framesPerSecond);
}

// For effects of a single picture: takes the first texture, so there must be one, and ignores the
// rate, which is 0 in those rows.
template <class Effect>
IGameResource& still(EffectFactory& factory, const Textures& textures, double) {
    return factory.create<Effect>(textures.front());
}

// The one place where an id becomes known: without a row it has neither atlas nor maker. Several
// ids may share a class and differ only in their textures, as the coins do. A new effect needs its
// row here, with the atlas that holds its pictures.
constexpr std::array KINDS{
    Kind{GameSubTextureID::EFFECT_COIN_YEN, GAME, 30, clip<CoinEffect>},
    Kind{GameSubTextureID::EFFECT_COIN_DOL, GAME, 30, clip<CoinEffect>},
    Kind{GameSubTextureID::EFFECT_COIN_EURO, GAME, 30, clip<CoinEffect>},
    Kind{GameSubTextureID::EFFECT_COIN_GEN, GAME, 30, clip<CoinEffect>},
    Kind{GameSubTextureID::EFFECT_PAPER_YEN, GAME, 30, clip<BillEffect>},
    Kind{GameSubTextureID::EFFECT_PAPER_DOL, GAME, 30, clip<BillEffect>},
    Kind{GameSubTextureID::EFFECT_PAPER_EURO, GAME, 30, clip<BillEffect>},
    Kind{GameSubTextureID::EFFECT_PAPER_GEN, GAME, 30, clip<BillEffect>},
    Kind{GameSubTextureID::EFFECT_PARTICLE_STAR, GAME, 30, clip<StarEffect>},
    Kind{GameSubTextureID::EFFECT_PARTICLE_COLOR_STAR, COMMON, 16, clip<BrightStarEffect>},
    Kind{GameSubTextureID::EFFECT_FOLLOW_COIN, COMMON, 16, clip<FollowParticleEffect>},
    Kind{GameSubTextureID::EFFECT_FOLLOW_PARTICLE, COMMON, 16, clip<FollowParticleEffect>},
    Kind{GameSubTextureID::EFFECT_DIAGONAL_PARTICLE, COMMON, 30, clip<PersonParticleEffect>},
    Kind{GameSubTextureID::EFFECT_SPARK, GAME, 30, clip<SparkEffect>},
    Kind{GameSubTextureID::EFFECT_PARTICLE_SMOKE, GAME, 15, clip<SmokeEffect>},
    Kind{GameSubTextureID::EFFECT_PARTICLE_FLIP, GAME, 30, clip<FlipEffect>},
    Kind{GameSubTextureID::EFFECT_STONE1_S, GAME, 30, clip<LockEffect>},
    Kind{GameSubTextureID::EFFECT_STONE1_L, GAME, 30, clip<LockEffect>},
    Kind{GameSubTextureID::EFFECT_STONE2_S, GAME, 30, clip<LockEffect>},
    Kind{GameSubTextureID::EFFECT_STONE2_L, GAME, 30, clip<LockEffect>},
    Kind{GameSubTextureID::EFFECT_BRICK_L, GAME, 30, clip<LockEffect>},
    Kind{GameSubTextureID::EFFECT_GLASS_L1, GAME, 30, clip<GlassEffect>},
    Kind{GameSubTextureID::EFFECT_GLASS_L2, GAME, 30, clip<GlassEffect>},
    Kind{GameSubTextureID::EFFECT_GLASS_L3, GAME, 30, clip<GlassEffect>},
    Kind{GameSubTextureID::EFFECT_BIG_STAR, GAME, 30, clip<BigStarEffect>},
    Kind{GameSubTextureID::EFFECT_BIG_PARTICLE, COMMON, 30, clip<BigParticleEffect>},
    Kind{GameSubTextureID::EFFECT_RADIAL_STAR, COMMON, 30, clip<RadialStarEffect>},
    Kind{GameSubTextureID::EFFECT_BLAZE, COMMON, 0, still<BlazeEffect>},
    Kind{GameSubTextureID::EFFECT_WIND, COMMON, 0, still<WindEffect>},
};

// Null for an unknown id. Otherwise the pointer leads into the constant table and stays valid.
const Kind* kindOf(std::string_view id) {
    const auto found = std::ranges::find(KINDS, id, &Kind::id);
    return found == KINDS.end() ? nullptr : &*found;
}

}  // namespace

void EffectFactory::setGameAtlas(AtlasPtr atlas) {
    // GAME is 1, so this keeps just the common atlas and drops the game's. On an empty list it
    // adds an empty first place, so that the game's atlas still lands at index 1.
    _atlases.resize(GAME);
    if (atlas) _atlases.push_back(std::move(atlas));
}

const TextureAtlas* EffectFactory::_atlasFor(std::string_view id) const {
    const Kind* const kind = kindOf(id);
    // After a play the list has one entry, and 1 < 1 fails: effects of the game then get null
    // instead of a read past the end.
    return kind && kind->atlas < _atlases.size() ? _atlases[kind->atlas].get() : nullptr;
}

IGameResource* EffectFactory::_createResource(std::string_view id, std::string_view) {
    const Kind* const kind = kindOf(id);
    if (kind) return &kind->make(*this, getTexturesById(id), kind->framesPerSecond);
    // An unknown id is noted and gives null, on which EffectManager::fire stops.
    missingContent::note("effect", id);
    return nullptr;
}

void EffectFactory::createInitialResources(const LevelVo& stage) {
    for (const auto& id :
         {GameSubTextureID::EFFECT_COIN_YEN, GameSubTextureID::EFFECT_COIN_DOL, GameSubTextureID::EFFECT_COIN_EURO,
          GameSubTextureID::EFFECT_COIN_GEN, GameSubTextureID::EFFECT_PAPER_YEN, GameSubTextureID::EFFECT_PAPER_DOL,
          GameSubTextureID::EFFECT_PAPER_EURO, GameSubTextureID::EFFECT_PAPER_GEN}) {
        fillPool(id, 40);
    }
    // The parts factory must exist by now, as rockets and explosions are pooled there and not
    // here.
    GamePartsFactory& parts = *GameGlobal::partsFactory;
    for (const auto& id : {GameSubTextureID::EFFECT_FIRE_YEN, GameSubTextureID::EFFECT_FIRE_DOL,
                           GameSubTextureID::EFFECT_FIRE_EURO, GameSubTextureID::EFFECT_FIRE_GEN}) {
        parts.fillPool(id, 3);
    }
    // One for each piece of the stage, as the flips below are one for each entry of the roll data.
    fillPool(GameSubTextureID::EFFECT_RADIAL_STAR, static_cast<int>(stage.pieceData.size()));
    fillPool(GameSubTextureID::EFFECT_BIG_STAR, 3);
    fillPool(GameSubTextureID::EFFECT_DIAGONAL_PARTICLE, 30);
    fillPool(GameSubTextureID::EFFECT_PARTICLE_FLIP, static_cast<int>(stage.rollData.size()));

    const auto dynamites = std::ranges::count_if(stage.pieceData, PieceModeUtil::isDynamiteMode);
    // Eight for each dynamite on the board, and 24 more if others can appear during play. Three
    // dynamites with a probability above 0 make 3 * 8 + 24 = 48; with neither it is 0.
    const int blasts = static_cast<int>(dynamites) * 8 + (stage.dynamiteProbability > 0 ? 24 : 0);
    fillPool(GameSubTextureID::EFFECT_PARTICLE_SMOKE, blasts);
    // The same number as the smoke, but from the pool of the parts.
    parts.fillPool(GameSubTextureID::EFFECT_EXPLOSION, blasts);
    fillForBlocks(stage.enemyData, stage.shutterScore > 0);
}

// Goes through the codes one by one, so a stage with more blocks asks for more debris. Shutters
// count only if they can open, which the caller reads from a shutter score above 0; other codes
// add nothing.
void EffectFactory::fillForBlocks(const std::vector<unsigned>& enemies, bool opensShutters) {
    for (const unsigned code : enemies) {
        if (code == PieceMode::LOCK_MODE) {
            fillPool(GameSubTextureID::EFFECT_STONE1_S, 5);
            fillPool(GameSubTextureID::EFFECT_STONE1_L, 3);
        } else if (code == PieceMode::LOCK_MODE2) {
            fillPool(GameSubTextureID::EFFECT_STONE2_S, 5);
            fillPool(GameSubTextureID::EFFECT_STONE2_L, 3);
        } else if (opensShutters && (PieceModeUtil::isShutterMode(code) || PieceModeUtil::isGoldenShutterMode(code))) {
            fillPool(GameSubTextureID::EFFECT_PARTICLE_SMOKE, 2);
        }
    }
}
