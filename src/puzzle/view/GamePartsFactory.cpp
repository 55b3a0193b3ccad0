/*
 * Makes the parts of a play from their texture ids. The constructor fills a table that leads from
 * an id to a maker function. `_createResource` fetches the textures of an id and runs its maker,
 * or falls back to a still image when the table has none. A maker builds its object through the
 * factory's own `create` and returns it as an `IGameResource`. Colour numbers take the same road
 * through `getResourceByColorId`, which first turns them into a money id.
 */
#include "puzzle/view/GamePartsFactory.h"

#include <algorithm>
#include <array>

#include "puzzle/view/ArrowIcon.h"
#include "puzzle/view/BgPiece.h"
#include "puzzle/view/BlackPiece.h"
#include "puzzle/view/CarouselPiece.h"
#include "puzzle/view/ChangePiece.h"
#include "puzzle/view/DiamondPiece.h"
#include "puzzle/view/DynamitePiece.h"
#include "puzzle/view/EnergyPiece.h"
#include "puzzle/view/FencePiece.h"
#include "puzzle/view/FramePiece.h"
#include "puzzle/view/GlassPiece.h"
#include "puzzle/view/GoldenShutterPiece.h"
#include "puzzle/view/GravityArrowEffect.h"
#include "puzzle/view/ImageResource.h"
#include "puzzle/view/KeyIconPiece.h"
#include "puzzle/view/MirrorPiece.h"
#include "puzzle/view/RollPiece.h"
#include "puzzle/view/WallPiece.h"

namespace {

using Textures = AbstractResourceFactory::Textures;

// The index is the colour number, so a change of order changes which money a colour gives.
constexpr std::array<std::string_view, 4> MONEY{"yen_", "dol_", "euro_", "gen_"};

// For parts that are built without arguments and take their textures afterwards through
// `setAsset2`.
template <class T>
IGameResource& makePiece(GamePartsFactory& factory, const Textures& textures) {
    T& piece = factory.create<T>();
    piece.setAsset2(textures);
    return piece;
}

// For parts whose constructor takes the whole list of textures.
template <class T>
IGameResource& makeClip(GamePartsFactory& factory, const Textures& textures) {
    return factory.create<T>(textures);
}

// Whoever holds it keeps it to the end of the play.
IGameResource& makeLastingClip(GamePartsFactory& factory, const Textures& textures) {
    auto& clip = factory.create<FrameAnimationResource>(textures);
    // With no factory set, `restore` does nothing, so the clip is not handed out again while its
    // holder still uses it.
    clip.factory = nullptr;
    return clip;
}

// True for the arrow, a bare money id, or one followed by a single digit from 0 to 6: `yen_` and
// `yen_6` pass, `yen_7` and `yen_10` do not.
bool isDressedUp(std::string_view id) {
    return id == "arrow_" || std::any_of(MONEY.begin(), MONEY.end(), [id](std::string_view money) {
               return id.starts_with(money) &&
                      (id == money || (id.size() == money.size() + 1 && id.back() >= '0' && id.back() <= '6'));
           });
}

}  // namespace

GamePartsFactory::GamePartsFactory() {
    // The four currencies share one class and differ by the textures passed in.
    for (const auto& money : MONEY) _makers[money] = makePiece<BasicPiece>;
    _makers.insert({
        {"change_", makePiece<ChangePiece>},
        {"hexBase", makePiece<BgPiece>},
        {"hex_", makePiece<RollPiece>},
        {"blackHex", makePiece<BlackPiece>},
        {"hex_frame_", makePiece<FramePiece>},
        {"stone_level", makePiece<LockPiece>},
        {"glass_", makePiece<GlassPiece>},
        {"mirror_", makePiece<MirrorPiece>},
        {"ferris_", makePiece<CarouselPiece>},
        {"fence1_", makePiece<FencePiece>},
        {"fence2_", makePiece<FencePiece>},
        {"shutter_", makePiece<ShutterPiece>},
        {"golden_shutter_", makePiece<GoldenShutterPiece>},
        {"lock_", makePiece<WallPiece>},
        {"key_", makePiece<KeyIconPiece>},
        {"watch_", makePiece<EnergyPiece>},
        {"dynamite_", makePiece<DynamitePiece>},
        {"diamond_", makePiece<DiamondPiece>},
        {"arrow_", makeClip<ArrowIcon>},
        {"gravity_arrow", makeClip<GravityArrowEffect>},
    });
    for (const auto& id : {"turn_txt", "gauge_star_", "gauge_shutter", "line_bg_", "line_top_", "line_sign_bg_"}) {
        _makers[id] = makeClip<FrameAnimationResource>;
    }
    for (const auto& id : {"tutorial_stage01_", "tutorial_stage02_", "tutorial_stage03_", "tutorial_stage04_",
                           "tutorial_stage05_", "tutorial_tobbin_", "turnPieceTxt_", "timeUp_main_", "timeUp_sub_",
                           "score_base"}) {
        _makers[id] = makeLastingClip;
    }
}

BasicPiece& GamePartsFactory::getResourceByColorId(int color) {
    return get<BasicPiece>(getTexturesIdByColorId(color));
}

// Colours 0 to 3 give an id; -1 or 4 gives an empty one instead of reading outside the table.
std::string_view GamePartsFactory::getTexturesIdByColorId(int color) {
    return color >= 0 && color < static_cast<int>(MONEY.size()) ? MONEY[static_cast<std::size_t>(color)]
                                                                : std::string_view();
}

IGameResource* GamePartsFactory::_createResource(std::string_view id, std::string_view) {
    const Textures& textures = getTexturesById(id);
    if (const auto maker = _makers.find(id); maker != _makers.end()) return &maker->second(*this, textures);
    // Takes the first texture alone, so an id without a maker needs at least one.
    return &create<ImageResource>(textures.front());
}

const TextureAtlas* GamePartsFactory::_atlasFor(std::string_view id) const {
    // Dressed-up ids look in the second atlas, others in the first; the result is null when the
    // list is too short.
    const std::size_t index = isDressedUp(id) ? 1 : 0;
    return index < _atlases.size() ? _atlases[index].get() : nullptr;
}
