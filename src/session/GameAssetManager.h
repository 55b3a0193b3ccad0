#pragma once

#include "devkit/CommandUtil.h"
#include "platform/drawing/TextureAtlas.h"

// The three atlases from which a play is cut: the effects that also serve outside a play, the parts of the game screen,
// and what a skin can dress up.
class GameAssetManager : public Owner {
public:
    enum GameAssetType { COMMON_TEXTURE, BASE_TEXTURE, DRESSUP_TEXTURE };
    using AtlasPtr = std::shared_ptr<const TextureAtlas>;

    static GameAssetManager& instance();

    void initializeCommonTexture();  // once in a run
    // Builds what is missing; with `changeDefaultSkin` the dress-up atlas anew. A skin that brings its
    // own goes before that.
    CommandPtr initializeGameTexture(bool execute = true, bool changeDefaultSkin = false);

    const AtlasPtr& getTextureAtlas(GameAssetType type = COMMON_TEXTURE) const;  // null while it isn't built

    void dispose(bool all = true);  // what belongs to the skin, and with `all` the game's atlas too

private:
    GameAssetManager() = default;
    void build(bool changeDefaultSkin);

    AtlasPtr _common;
    AtlasPtr _base;
    AtlasPtr _dressUp;
};
