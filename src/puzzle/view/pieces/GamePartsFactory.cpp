/*
 * Chooses which class draws a texture id and which atlas the id is cut from. The constructor fills
 * a table of makers, setMaker can add to it or replace entries, and _createResource looks an id up
 * there and falls back to a still image. Colors are turned into ids first and then take the same
 * path. The table holds views of the ids and not copies, so the text of each id must outlive the
 * factory.
 */
#include "puzzle/view/pieces/GamePartsFactory.h"

#include <algorithm>
#include <array>

#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/view/effects/GravityArrowEffect.h"
#include "puzzle/view/pieces/ArrowIcon.h"
#include "puzzle/view/pieces/BgPiece.h"
#include "puzzle/view/pieces/BlackPiece.h"
#include "puzzle/view/pieces/CarouselPiece.h"
#include "puzzle/view/pieces/ChangePiece.h"
#include "puzzle/view/pieces/DiamondPiece.h"
#include "puzzle/view/pieces/DynamitePiece.h"
#include "puzzle/view/pieces/EnergyPiece.h"
#include "puzzle/view/pieces/FencePiece.h"
#include "puzzle/view/pieces/FramePiece.h"
#include "puzzle/view/pieces/GlassPiece.h"
#include "puzzle/view/pieces/GoldenShutterPiece.h"
#include "puzzle/view/pieces/ImageResource.h"
#include "puzzle/view/pieces/KeyIconPiece.h"
#include "puzzle/view/pieces/MirrorPiece.h"
#include "puzzle/view/pieces/RollPiece.h"
#include "puzzle/view/pieces/WallPiece.h"

namespace {

using Textures = AbstractResourceFactory::Textures;

// The index is the color id, so the order matters: color 2 is PIECE_EURO, which getResourceByMode
// reaches with mode 102.
constexpr std::array<std::string_view, 4> MONEY{GameSubTextureID::PIECE_YEN, GameSubTextureID::PIECE_DOL,
                                                GameSubTextureID::PIECE_EURO, GameSubTextureID::PIECE_GEN};

template <class T>
IGameResource& makePiece(GamePartsFactory& factory, const Textures& textures) {
    // The piece is created before its textures are set, because some pieces, such as EnergyPiece
    // and KeyIconPiece, ask their `factory` for further textures inside setAsset2.
    T& piece = factory.create<T>();
    piece.setAsset2(textures);
    return piece;
}

template <class T>
IGameResource& makeClip(GamePartsFactory& factory, const Textures& textures) {
    return factory.create<T>(textures);
}

// Whoever holds it keeps it to the end of the play.
IGameResource& makeLastingClip(GamePartsFactory& factory, const Textures& textures) {
    auto& clip = factory.create<FrameAnimationResource>(textures);
    // IGameResource::restore does nothing without a factory, so a call to it does not put the clip
    // into a pool.
    clip.factory = nullptr;
    return clip;
}

// Whether an id belongs to the second atlas: the arrow, a money id itself, or a money id followed
// by exactly one digit from 0 to 6. A money id with a 3 behind it counts; with a 7 or with two
// digits it does not.
bool isDressedUp(std::string_view id) {
    return id == GameSubTextureID::PARTS_ARROW || std::any_of(MONEY.begin(), MONEY.end(), [id](std::string_view money) {
               return id.starts_with(money) &&
                      (id == money || (id.size() == money.size() + 1 && id.back() >= '0' && id.back() <= '6'));
           });
}

}  // namespace

GamePartsFactory::GamePartsFactory() {
    for (const auto& money : MONEY) _makers[money] = makePiece<BasicPiece>;
    // The class given here must fit the type that callers pass to `get`, whose dynamic_cast throws
    // on a mismatch. The names can mislead: ENEMY_STONE makes a LockPiece, while ENEMY_LOCK makes
    // a WallPiece.
    _makers.insert({
        {GameSubTextureID::PIECE_CHANGE, makePiece<ChangePiece>},
        {GameSubTextureID::HEX_BASE, makePiece<BgPiece>},
        {GameSubTextureID::HEX, makePiece<RollPiece>},
        {GameSubTextureID::HEX_BLACK, makePiece<BlackPiece>},
        {GameSubTextureID::HEX_FRAME, makePiece<FramePiece>},
        {GameSubTextureID::ENEMY_STONE, makePiece<LockPiece>},
        {GameSubTextureID::ENEMY_GLASS, makePiece<GlassPiece>},
        {GameSubTextureID::ENEMY_MIRROR, makePiece<MirrorPiece>},
        {GameSubTextureID::ENEMY_CAROUSEL, makePiece<CarouselPiece>},
        {GameSubTextureID::ENEMY_FENCE1, makePiece<FencePiece>},
        {GameSubTextureID::ENEMY_FENCE2, makePiece<FencePiece>},
        {GameSubTextureID::ENEMY_SHUTTER, makePiece<ShutterPiece>},
        {GameSubTextureID::ENEMY_GOLDEN_SHUTTER, makePiece<GoldenShutterPiece>},
        {GameSubTextureID::ENEMY_LOCK, makePiece<WallPiece>},
        {GameSubTextureID::ENEMY_KEY, makePiece<KeyIconPiece>},
        {GameSubTextureID::PIECE_ENERGY, makePiece<EnergyPiece>},
        {GameSubTextureID::PIECE_DYNAMITE, makePiece<DynamitePiece>},
        {GameSubTextureID::PIECE_DIAMOND, makePiece<DiamondPiece>},
        {GameSubTextureID::PARTS_ARROW, makeClip<ArrowIcon>},
        {GameSubTextureID::PARTS_GRAVITY_ARROW, makeClip<GravityArrowEffect>},
    });
    for (const auto& id :
         {GameSubTextureID::PARTS_TURN_TXT, GameSubTextureID::GAUGE_STAR, GameSubTextureID::GAUGE_SHUTTER,
          GameSubTextureID::LINE_BG, GameSubTextureID::LINE_TOP, GameSubTextureID::LINE_SIGN_BG}) {
        _makers[id] = makeClip<FrameAnimationResource>;
    }
    for (const auto& id : {GameSubTextureID::TUTORIAL_TEXT_LEVEL01, GameSubTextureID::TUTORIAL_TEXT_LEVEL02,
                           GameSubTextureID::TUTORIAL_TEXT_LEVEL03, GameSubTextureID::TUTORIAL_TEXT_LEVEL04,
                           GameSubTextureID::TUTORIAL_TEXT_LEVEL05, GameSubTextureID::TUTORIAL_PERSON,
                           GameSubTextureID::PARTS_TURN_PIECE_TXT, GameSubTextureID::PARTS_CUTIN_TIMEUP_MAIN,
                           GameSubTextureID::PARTS_CUTIN_TIMEUP_SUB, GameSubTextureID::FOOTER_SCORE_BASE}) {
        _makers[id] = makeLastingClip;
    }
}

BasicPiece& GamePartsFactory::getResourceByColorId(int color) {
    return get<BasicPiece>(getTexturesIdByColorId(color));
}

// Colors 0 to 3 have an id. The check for negative numbers comes first, since the cast to an
// unsigned index would turn -1 into a huge one.
std::string_view GamePartsFactory::getTexturesIdByColorId(int color) {
    return color >= 0 && color < static_cast<int>(MONEY.size()) ? MONEY[static_cast<std::size_t>(color)]
                                                                : std::string_view();
}

IGameResource* GamePartsFactory::_createResource(std::string_view id, std::string_view) {
    const Textures& textures = getTexturesById(id);
    if (const auto maker = _makers.find(id); maker != _makers.end()) return &maker->second(*this, textures);
    // An id without a maker becomes a still image of its first texture, so the list of textures
    // must not be empty here. A part with several frames therefore needs an entry in the table.
    return &create<ImageResource>(textures.front());
}

const TextureAtlas* GamePartsFactory::_atlasFor(std::string_view id) const {
    const std::size_t index = isDressedUp(id) ? 1 : 0;
    // Null when that atlas has not been added. With only the base atlas present, a money id gets
    // null and not the base parts.
    return index < _atlases.size() ? _atlases[index].get() : nullptr;
}
