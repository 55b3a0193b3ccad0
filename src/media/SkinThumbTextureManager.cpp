/*
 * Keeps the thumbnail atlases in a map by their ids, behind a single instance. Users store and
 * fetch atlases by id and take a hold for as long as they need them; when the last hold goes, the
 * whole map is cleared.
 */
#include "media/SkinThumbTextureManager.h"

#include "media/TextureManager.h"

SkinThumbTextureManager& SkinThumbTextureManager::instance() {
    static SkinThumbTextureManager manager;
    return manager;
}

// A second atlas with the same id replaces the first. Whoever fetched the old one still shares it,
// so it lives on until they let go.
void SkinThumbTextureManager::setSkinThumbTextureAtlas(std::string_view atlasId, AtlasPtr atlas) {
    _skinThumbTextureAtlases.insert_or_assign(std::string(atlasId), std::move(atlas));
}

SkinThumbTextureManager::AtlasPtr SkinThumbTextureManager::getSkinThumbTextureAtlas(std::string_view atlasId) const {
    const auto found = _skinThumbTextureAtlases.find(atlasId);
    return found == _skinThumbTextureAtlases.end() ? nullptr : found->second;
}

void SkinThumbTextureManager::disposeSkinThumbTextureAtlas(std::string_view atlasId) {
    const auto found = _skinThumbTextureAtlases.find(atlasId);
    // Erased through the iterator, since `erase` takes a `string_view` key only from C++23 on.
    if (found != _skinThumbTextureAtlases.end()) _skinThumbTextureAtlases.erase(found);
}

Owned<Image> SkinThumbTextureManager::createImage(TexturePtr texture, bool pivotToCenter) {
    return TextureManager::makeImage(texture ? std::move(texture) : TextureManager::EMPTY(), pivotToCenter);
}
