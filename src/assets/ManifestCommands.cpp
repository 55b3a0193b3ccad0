/*
 * Keeps the manifests current and fetches the files marked for preloading. The master manifest
 * comes from the state UpdateAPI holds; any other is read from its stored copy first and then
 * asked of the server. The outcome of a fetch goes through failed, which may ask the user and
 * fetch again.
 */
#include "assets/ManifestCommands.h"

#include <cstdio>

#include "api/UpdateAPI.h"
#include "assets/AssetUrlUtil.h"
#include "assets/CacheData.h"
#include "assets/FileUtil.h"
#include "assets/RetryQuestion.h"
#include "data/Param.h"
#include "platform/network/Http.h"

void UpdateMasterManifestCommand::_implExecute() {
    const auto state = UpdateAPI::getInstance().getContext();
    if (!state || !CacheData::setMasterManifest(state->masterManifest)) {
        // This is only reported; the command completes either way.
        std::fputs("The server has named no manifests.\n", stderr);
    }
    executeComplete();
}

void UpdateManifestCommand::_implExecute() {
    // Being cancelable also forces the fetch: it then gets the usual patience, and a failure leads
    // to a question instead of an end.
    _force = Param::FORCE_SERVER || _isCancelable;
    readStored();
    // Without a usable stored copy, even a start from the game has to ask the server.
    if (_loaded && _isFromGame) return _finish(true);
    fetch();
}

void UpdateManifestCommand::readStored() {
    const auto stored = FileUtil::loadAsset(CacheData::fileOf(_manifestType, _skinId));
    _loaded = stored && CacheData::setStoredManifest(*stored, _manifestType, _skinId);
}

// Where the server names none, there is nothing to wait for.
void UpdateManifestCommand::fetch() {
    const std::string address = AssetUrlUtil::getManifestFileUrl(_manifestType, _skinId);
    if (address.empty()) return _finish(false);
    HttpRequest request{address};
    // With a stored copy at hand a slow server isn't worth a long wait.
    if (_loaded && !_force) request.patience = HttpRequest::SHORT_PATIENCE;
    Http::instance().send(*this, std::move(request), [this](const HttpAnswer& answer) {
        // An answer that arrives but can't be taken as a manifest counts as a failure too.
        if (!answer.isDone() || !CacheData::setServerManifest(answer.body, _manifestType, _skinId)) return failed();
        _loaded = true;
        _finish(true);
    });
}

void UpdateManifestCommand::failed() {
    if (!_force) return _finish(false);
    // Another try goes through fetch again, so the question returns after each failure until one
    // succeeds or the user declines.
    retryQuestion::ask(*this, _isCancelable, [this](bool triesAgain) { triesAgain ? fetch() : _finish(false); });
}

void UpdateLocalAssetCommand::_implExecute() {
    std::vector<AssetURLRequest> requests;
    for (const ManifestItem& item : CacheData::getAllManifestItem(_manifestType)) {
        if (item.preload) requests.push_back({item.id, AssetUrlUtil::getURLRoot() + item.src});
    }
    _manager = make<LoadAssetManager>(_manifestType, Param::FORCE_SERVER);
    // The result is ignored: files that failed don't keep the command from completing.
    _manager->onCompleteAll = [this](bool) {
        _manager.reset();
        executeComplete();
    };
    _manager->load(std::move(requests), {.expand = false});
}
