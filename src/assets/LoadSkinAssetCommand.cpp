/*
 * Loads the parts of a skin and hands each to the place that uses it: pictures to the textures of
 * the game, packages to the music or voice manager. The picture and the list of the dress-up are
 * useful only together, so _take keeps them and _end joins them. For a splash only the voices are
 * asked for.
 */
#include "assets/LoadSkinAssetCommand.h"

#include "assets/ManifestType.h"
#include "media/SkinDressUp.h"
#include "media/TextureManager.h"
#include "media/sound/ExternalSoundManager.h"
#include "media/sound/ExternalVoiceManager.h"
#include "media/texts/Loading.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleVoiceInfo.h"
#include "ui/IRootView.h"
#include "ui/Loading.h"

namespace {

// The order matters: _showProgress tells from the number of files that came which part is loading.
constexpr auto PARTS = {"_tile", "_bg", "_game", "_atlas", "_bgm", "_voice"};

}  // namespace

LoadSkinAssetCommand::LoadSkinAssetCommand(std::string skinId, bool force, bool isSetAsset, bool isSplash,
                                           bool isCancelable)
    : LoadItemsCommand(ManifestType::SKIN, {.rawBitmap = true}, force, isCancelable), _skinId(std::move(skinId)),
      _isSetAsset(isSetAsset), _isSplash(isSplash) {}

std::vector<std::string> LoadSkinAssetCommand::_ids() const {
    if (_isSplash) return {_skinId + "_voice"};
    std::vector<std::string> ids;
    for (const char* part : PARTS) ids.push_back(_skinId + part);
    return ids;
}

void LoadSkinAssetCommand::_take(Asset& asset) {
    // A splash takes its voices even without _isSetAsset. The condition mirrors _isForLater, so
    // files asked for only to be stored are not used.
    if (!_isSetAsset && !_isSplash) return;
    if (asset.type == Asset::Type::SWF) takePackage(asset);
    if (asset.type == Asset::Type::BITMAP) takePicture(asset);
    if (asset.type == Asset::Type::XML) _dressUpList = std::move(asset.bytes);
}

void LoadSkinAssetCommand::takePicture(Asset& asset) {
    if (asset.name.ends_with("_bg")) {
        GameGlobal::bgTexture = TextureManager::createTextureFromBitmap(*asset.bitmap, true);
    }
    if (asset.name.ends_with("_tile")) {
        GameGlobal::tiledTexture = TextureManager::createTextureFromBitmap(*asset.bitmap, true);
    }
    // Kept as a bitmap until _end, when its list is there as well.
    if (asset.name.ends_with("_game")) _dressUp = std::move(asset.bitmap);
}

void LoadSkinAssetCommand::takePackage(Asset& asset) {
    // Only the name tells the two kinds of package apart: whatever doesn't end in "_voice" is
    // music.
    if (!asset.name.ends_with("_voice")) return ExternalSoundManager::instance().setSwfByte(std::move(asset.bytes));
    ExternalVoiceManager::instance().setSwfByte(std::move(asset.bytes));
    // The bytes must be set before they can be extracted, and the flag is raised only after both.
    ExternalVoiceManager::instance().extractSwf();
    PuzzleVoiceInfo::existSkinVoice = true;
}

void LoadSkinAssetCommand::_end() {
    // If either half is missing, SkinDressUp::next keeps its value.
    if (!_dressUp || _dressUpList.empty()) return;
    SkinDressUp::next = std::make_shared<TextureAtlas>(Texture::fromBitmap(*_dressUp), _dressUpList);
}

void LoadSkinAssetCommand::_showProgress(double loadedRatio) {
    if (!showLoading) return;
    const auto arrived = static_cast<double>(_loadedAssetNum);
    const bool isVoice = _isSplash || _loadedAssetNum > 4;
    // With all six parts listed, counts 0 and 1 take text 0, 2 and 3 text 1, 4 text 3 and 5 text
    // 2. The first two texts cover a pair of files each: with three arrived and the next half
    // read, the ratio is (0.5 + 3 - 2) / 2, shown as 75%.
    const int text = isVoice ? 2 : _loadedAssetNum < 2 ? 0 : _loadedAssetNum < 4 ? 1 : 3;
    const double ratio = text == 0   ? (loadedRatio + arrived) / 2
                         : text == 1 ? (loadedRatio + arrived - 2) / 2
                                     : loadedRatio;
    const std::string message = _progressText(StringBuilder::getSkinLoadingInfoText(text), ratio);
    IRootView::instance().changeLoadingMessage(message);
    Loading::instance().setText(message);
}
