/*
 * Looks up ids in a manifest and loads the listed files through a manager of its own. The hooks
 * run in a fixed order: _begin, then _take for each file, then _close, which calls _end before it
 * finishes the command.
 */
#include "assets/LoadItemsCommand.h"

#include <cmath>

#include "assets/AssetUrlUtil.h"
#include "assets/CacheData.h"

void LoadItemsCommand::_implExecute() {
    std::vector<AssetURLRequest> requests;
    for (const std::string& id : _ids()) {
        const ManifestItem* item = CacheData::getManifestItemById(id, _manifestType);
        if (item) requests.push_back({id, AssetUrlUtil::getURLRoot() + item->src, _isForLater(id)});
    }
    // Nothing to load counts as success, and neither _begin nor _end is called then.
    if (requests.empty()) return _finish(true);
    _totalAssetNum = requests.size();
    _begin();
    _manager = make<LoadAssetManager>(_manifestType, _force, _isCancelable);
    _manager->onAsset = [this](Asset& asset) {
        // Counted before _take, so the hook already sees its own file included.
        ++_loadedAssetNum;
        _take(asset);
    };
    _manager->onProgress = [this](double ratio) { _showProgress(ratio); };
    _manager->onTrouble = [this] { _showTrouble(); };
    _manager->onCompleteAll = [this](bool completed) {
        _manager.reset();
        _close(completed);
    };
    _manager->load(std::move(requests), _option);
}

void LoadItemsCommand::_close(bool completed) {
    _end();
    _finish(completed);
}

void LoadItemsCommand::_implInterrupt(bool) {
    _manager.reset();
}

std::string LoadItemsCommand::_progressText(std::string_view text, double ratio) {
    // Converting NaN or infinity to int is undefined, so those show 0. Fractions are cut off:
    // 0.459 gives 45%.
    const int percent = std::isfinite(ratio) ? static_cast<int>(ratio * 100) : 0;
    return std::string(text) + " (" + std::to_string(percent) + "%)";
}
