/*
 * Turns the stage of a play into the ids of one background and one piece of music, has the base
 * command load them, and puts what arrives in place. _implExecute sets the built-in background
 * first if it is needed; then the base asks _ids and hands each file to _take. With _isSetAsset
 * false neither step changes the play.
 */
#include "assets/LoadGameAssetCommand.h"

#include "assets/ManifestType.h"
#include "media/TextureManager.h"
#include "media/sound/ExternalSoundManager.h"
#include "media/texts/Loading.h"
#include "puzzle/model/GameGlobal.h"
#include "ui/Loading.h"

LoadGameAssetCommand::LoadGameAssetCommand(LoadGameAssetData data, bool force, bool isSetAsset, bool isCancelable)
    : LoadItemsCommand(ManifestType::GAME_MAP, {.rawBitmap = true}, force, isCancelable), _data(std::move(data)),
      _isSetAsset(isSetAsset) {}

// That of the first area is built in.
std::string LoadGameAssetCommand::backgroundOf(const LoadGameAssetData& data) {
    // The weekly stage goes before the extra mode, and that before the plain area. So area 0 has
    // the id "game_bg_extra0" in the extra mode, and only its plain stage gives an empty one.
    if (GameStageType::isWeekly(data.stageType)) return "game_bg_weekly";
    if (data.extraStageMode) return "game_bg_extra" + std::to_string(data.areaId);
    return data.areaId == 0 ? "" : "game_bg" + std::to_string(data.areaId);
}

std::string LoadGameAssetCommand::musicOf(const LoadGameAssetData& data) {
    return "game_bgm_" + (GameStageType::isWeekly(data.stageType) ? "weekly" : std::to_string(data.areaId));
}

std::vector<std::string> LoadGameAssetCommand::_ids() const {
    using Part = LoadGameAssetData::Part;
    // There are two entries in any case: an unwanted part becomes an empty id, and the base leaves
    // out ids without a manifest item.
    return {_data.part == Part::MUSIC ? "" : backgroundOf(_data), _data.part == Part::BACKGROUND ? "" : musicOf(_data)};
}

// A skin that doesn't come leaves what its play has already.
void LoadGameAssetCommand::_implExecute() {
    const bool isBuiltIn = backgroundOf(_data).empty();
    // This comes before loading, so that a play has a picture while it waits. A texture that is
    // already set stays until the new one arrives, unless the area uses the built-in one.
    if (_isSetAsset && _data.part != LoadGameAssetData::Part::MUSIC && (isBuiltIn || !GameGlobal::bgTexture)) {
        GameGlobal::bgTexture = TextureManager::createTexture("GameBgTexture", true);
    }
    LoadItemsCommand::_implExecute();
}

void LoadGameAssetCommand::_take(Asset& asset) {
    if (!_isSetAsset) return;
    ExternalSoundManager& music = ExternalSoundManager::instance();
    // A ready texture is only moved over, while a bitmap must first be made into one.
    if (asset.type == Asset::Type::TEXTURE) GameGlobal::bgTexture = std::move(asset.texture);
    if (asset.type == Asset::Type::BITMAP) {
        GameGlobal::bgTexture = TextureManager::createTextureFromBitmap(*asset.bitmap, true);
    }
    if (asset.type == Asset::Type::BYTE_ARRAY) music.setWaveByte(std::move(asset.bytes));
    if (asset.type == Asset::Type::SWF) music.setSwfByte(std::move(asset.bytes));
}

void LoadGameAssetCommand::_showProgress(double loadedRatio) {
    // The count is of files that came, so 0 means the first is still loading and takes text 1, and
    // 1 means the second and takes text 2.
    if (!showLoading || _loadedAssetNum > 1) return;
    const int text = _loadedAssetNum == 0 ? 1 : 2;
    Loading::instance().setText(_progressText(StringBuilder::getMapLoadingInfoText(text), loadedRatio));
}
