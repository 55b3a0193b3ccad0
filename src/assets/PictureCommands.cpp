/*
 * Loads pictures from the common manifest and hands their textures to whoever shows them. The
 * banner command gathers its textures in a map of its own and passes them on in one go at the end.
 * The thumbnail command works out one name from the area and uses it as the id to load and as the
 * key in TextureManager.
 */
#include "assets/PictureCommands.h"

#include "assets/ManifestType.h"
#include "data/SkinIDUtil.h"
#include "media/BannerTextures.h"
#include "media/TextureManager.h"
#include "media/texts/Loading.h"
#include "ui/IRootView.h"

LoadBannerAssetCommand::LoadBannerAssetCommand(bool force) : LoadItemsCommand(ManifestType::COMMON, {}, force) {}

void LoadBannerAssetCommand::_take(Asset& asset) {
    if (asset.texture) _textures.insert_or_assign(asset.name, asset.texture);
}

void LoadBannerAssetCommand::_end() {
    BannerTextures::all = std::move(_textures);
}

void LoadBannerAssetCommand::_showProgress(double loadedRatio) {
    // Textures taken so far count as whole files: with 4 files, 2 taken and half of the next, (0.5
    // + 2) / 4 = 0.625.
    const double ratio = (loadedRatio + static_cast<double>(_textures.size())) / static_cast<double>(_totalAssetNum);
    IRootView::instance().changeLoadingMessage(_progressText(StringBuilder::getBannerLoadingInfoText(), ratio));
}

LoadOpenAreaSkinThumbAssetCommand::LoadOpenAreaSkinThumbAssetCommand(int areaID, bool force)
    : LoadItemsCommand(ManifestType::COMMON, {}, force), _name(SkinIDUtil::getItemIDOfOpenAreaSkinFromAreaID(areaID)) {}

void LoadOpenAreaSkinThumbAssetCommand::_begin() {
    TextureManager::instance().disposeOpenAreaSkinTexture(_name);
}

void LoadOpenAreaSkinThumbAssetCommand::_take(Asset& asset) {
    if (asset.texture) TextureManager::instance().registerOpenAreaSkinTexture(_name, asset.texture);
}
