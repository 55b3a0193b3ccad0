/*
 * Loads the two halves of an area's map, makes atlases of them and hands these over together, with
 * the background and music of its plays stored along the way. Files reach _take one by one, and
 * give turns a half into atlases as soon as its list is there. Since that may go on after the last
 * file, _close waits until no half is on its way. Area 0 goes another way and takes its map from
 * TextureManager.
 */
#include "assets/LoadMapAssetCommand.h"

#include "assets/CacheData.h"
#include "assets/LoadGameAssetCommand.h"
#include "assets/MapTint.h"
#include "data/MapPoints.h"
#include "data/Param.h"
#include "media/TextureManager.h"
#include "media/texts/Loading.h"
#include "media/texts/SystemDialogs.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "ui/IRootView.h"

namespace {

TextureManager::Operation tintOf(int areaId) {
    // The hard mode is asked first, so there a closed area is tinted like an open one. An empty
    // operation leaves the picture as it is.
    if (Param::extraStageMode) return mapTint::forHardMode;
    if (MapPoints::isNormalAreaOpened(areaId)) return {};
    return [areaId](Bitmap picture) { return mapTint::forClosedArea(std::move(picture), areaId); };
}

}  // namespace

LoadMapAssetCommand::LoadMapAssetCommand(int areaId, bool force, std::function<void(const std::string&)> progressFunc)
    : LoadItemsCommand(ManifestType::GAME_MAP, {.rawBitmap = true, .operation = tintOf(areaId)}, force),
      _areaId(areaId), _progressFunc(std::move(progressFunc)) {
    for (std::size_t number = 0; number < _halves.size(); ++number) {
        // For area 3 the first half has the ids "map_3_0_img" or "map_3_0_img_mini", and
        // "map_3_0_xml". _isForLater goes by the prefix "map_", so it must stay.
        const std::string stem = "map_" + std::to_string(areaId) + "_" + std::to_string(number);
        _halves[number] = {stem + (Param::MAP_SIZE_USE_RETINA ? "_img" : "_img_mini"), stem + "_xml"};
    }
}

LoadGameAssetData LoadMapAssetCommand::play() const {
    return {_areaId, PuzzleStageTypeInfo::type, Param::extraStageMode};
}

std::vector<std::string> LoadMapAssetCommand::_ids() const {
    std::vector<std::string> ids;
    // Each picture stands before its list, because _take passes the half on when the list comes
    // and needs the picture by then.
    for (const Half& half : _halves) ids.insert(ids.end(), {half.picture, half.list});
    ids.insert(ids.end(), {LoadGameAssetCommand::backgroundOf(play()), LoadGameAssetCommand::musicOf(play())});
    return ids;
}

// The first area waits for no server: what its plays need is stored beside.
void LoadMapAssetCommand::_implExecute() {
    if (_areaId != 0) return LoadItemsCommand::_implExecute();
    // This runs beside the map with isSetAsset off, and nothing here waits for its result.
    std::make_shared<LoadGameAssetCommand>(play(), false, false)->execute();
    TextureManager::instance().loadMap(*this, _areaId, tintOf(_areaId), [this] {
        if (isExecuting()) _finish(true);
    });
}

void LoadMapAssetCommand::_begin() {
    for (const Half& half : _halves) {
        for (const std::string& id : {half.picture, half.list}) {
            // Gives 0 to 4. _totalAssetNum won't do for the progress of the map, since it counts
            // background and music too.
            _mapAssetNum += CacheData::getManifestItemById(id, ManifestType::GAME_MAP) ? 1 : 0;
        }
    }
}

void LoadMapAssetCommand::_take(Asset& asset) {
    for (Half& half : _halves) {
        if (asset.name == half.picture) {
            half.texture = std::move(asset.texture);
            if (asset.bitmap) half.sheet.pixels = std::move(*asset.bitmap);
            half.sheet.read = std::move(asset.read);
        }
        if (asset.name == half.list) {
            half.sheet.list = std::move(asset.bytes);
            give(half);
        }
    }
}

// While the next file is read.
void LoadMapAssetCommand::give(Half& half) {
    half.sheet.scale = TextureManager::mapScale();
    if (half.texture) {
        // A texture that is ready needs no further step, so the atlas is there at once and the
        // half never counts as on its way.
        half.atlases = {
            std::make_shared<TextureAtlas>(std::exchange(half.texture, nullptr), half.sheet.list, half.sheet.scale)};
        return;
    }
    // Raised before the call, so that the count is right even if the answer comes at once. The
    // answer may keep a reference to the half because the array never moves its elements.
    ++_halvesOnTheirWay;
    sheetLoader::load(*this, std::exchange(half.sheet, {}), [this, &half](sheetLoader::Atlases atlases) {
        half.atlases = std::move(atlases);
        --_halvesOnTheirWay;
        if (_closing) _close(*_closing);
    });
}

void LoadMapAssetCommand::_close(bool completed) {
    // Called when all files have come, and again by each half that gets ready later. If the files
    // are done while one half is still on its way, the result is only noted here; that half then
    // brings the count to 0 and calls again with it.
    _closing = completed;
    if (_halvesOnTheirWay == 0 && isExecuting()) LoadItemsCommand::_close(completed);
}

// Whoever still holds the command then holds no picture.
void LoadMapAssetCommand::_end() {
    TextureManager::Atlases atlases;
    for (Half& half : _halves) {
        // Taken out in the order of the halves, whichever was ready first.
        const sheetLoader::Atlases parts = std::exchange(half.atlases, {});
        atlases.insert(atlases.end(), parts.begin(), parts.end());
    }
    TextureManager::instance().loadMapFromTextureAtlas(_areaId, atlases);
}

// On the title, and where the map shows it.
void LoadMapAssetCommand::_showProgress(double loadedRatio) {
    // With four map files, one arrived and the next half read, the ratio is (0.5 + 1) / 4, shown
    // as 37%. Counts 4 and 5 then take texts 1 and 2 with the ratio of their own file. If no map
    // file is listed, isMap is false from the start and nothing is divided by 0.
    if (_loadedAssetNum > _mapAssetNum + 1) return;
    const bool isMap = _loadedAssetNum < _mapAssetNum;
    const double ratio =
        isMap ? (loadedRatio + static_cast<double>(_loadedAssetNum)) / static_cast<double>(_mapAssetNum) : loadedRatio;
    const int text = isMap ? 0 : static_cast<int>(_loadedAssetNum - _mapAssetNum) + 1;
    const std::string message = _progressText(StringBuilder::getMapLoadingInfoText(text), ratio);
    IRootView::instance().changeLoadingMessage(message);
    if (_progressFunc) _progressFunc(message);
}

void LoadMapAssetCommand::_showTrouble() {
    if (_progressFunc) _progressFunc(StringBuilder::serverErrorMessage());
}
