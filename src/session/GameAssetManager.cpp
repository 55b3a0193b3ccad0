/*
 * Holds the texture atlases shared by the game: common effects, base parts and the dress-up of the
 * current skin. Each is read when first needed and then reused.
 */
#include "session/GameAssetManager.h"

#include <utility>

#include "media/SkinDressUp.h"
#include "media/TextureManager.h"
#include "media/sound/ExternalVoiceManager.h"

GameAssetManager& GameAssetManager::instance() {
    static GameAssetManager manager;
    return manager;
}

void GameAssetManager::initializeCommonTexture() {
    if (!_common) _common = TextureManager::readAtlas("CommonEffect");
}

CommandPtr GameAssetManager::initializeGameTexture(bool execute, bool changeDefaultSkin) {
    return CommandUtil::serial(execute, *this, [this, changeDefaultSkin] { build(changeDefaultSkin); });
}

void GameAssetManager::build(bool changeDefaultSkin) {
    if (!_base) _base = TextureManager::readAtlas("BaseParts");
    // A prepared skin wins over the default and is taken out of SkinDressUp::next, so it is
    // applied once. Without one the present dress-up stays, unless the default is asked for.
    if (const AtlasPtr ofSkin = std::exchange(SkinDressUp::next, nullptr)) {
        _dressUp = ofSkin;
    } else if (!_dressUp || changeDefaultSkin) {
        _dressUp = TextureManager::readAtlas("DressUp");
    }
}

const GameAssetManager::AtlasPtr& GameAssetManager::getTextureAtlas(GameAssetType type) const {
    // Null until the atlas has been read, and again after dispose().
    return type == COMMON_TEXTURE ? _common : type == DRESSUP_TEXTURE ? _dressUp : _base;
}

void GameAssetManager::dispose(bool all) {
    // The next build() must set the dress-up anew, falling back to the default if no skin is
    // prepared. The common atlas stays even when all is true.
    _dressUp = nullptr;
    if (all) _base = nullptr;
    ExternalVoiceManager::instance().dispose();
}
