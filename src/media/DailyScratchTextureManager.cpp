/*
 * Loads and releases the atlas of the scratch window through `TextureManager`, both under the same
 * holder name, so that a release is matched to the loads made here. `hold` loads first and then
 * hands out a shared hold; when its last copy goes, the atlas is released.
 */
#include "media/DailyScratchTextureManager.h"

#include "data/TextureName.h"
#include "media/TextureManager.h"

namespace {

constexpr std::string_view HOLDER = "daily scratch";

}  // namespace

DailyScratchTextureManager& DailyScratchTextureManager::instance() {
    static DailyScratchTextureManager manager;
    return manager;
}

void DailyScratchTextureManager::loadTextureAtlas() {
    TextureManager::instance().loadTextureAtlas(TextureName::WINDOW_SCRATCH, HOLDER);
}

void DailyScratchTextureManager::disposeTextureAtlas() {
    TextureManager::instance().disposeTextureAtlas(TextureName::WINDOW_SCRATCH, HOLDER);
}

SharedPictures::Hold DailyScratchTextureManager::hold() {
    loadTextureAtlas();
    return _shared.hold();
}
