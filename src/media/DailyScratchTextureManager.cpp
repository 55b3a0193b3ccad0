#include "media/DailyScratchTextureManager.h"

#include "media/TextureManager.h"

namespace {

constexpr std::string_view ATLAS = "WindowScratch", HOLDER = "daily scratch";

}  // namespace

DailyScratchTextureManager& DailyScratchTextureManager::instance() {
    static DailyScratchTextureManager manager;
    return manager;
}

void DailyScratchTextureManager::loadTextureAtlas() {
    TextureManager::instance().loadTextureAtlas(ATLAS, HOLDER);
}

void DailyScratchTextureManager::disposeTextureAtlas() {
    TextureManager::instance().disposeTextureAtlas(ATLAS, HOLDER);
}
