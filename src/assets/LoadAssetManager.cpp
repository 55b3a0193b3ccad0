/*
 * Works through a list of requests, one at a time. For each, start chooses between the stored
 * file, a copy from another id and the server; fetched stores and parses the bytes, and parsed
 * reports the asset and moves on. Trouble goes through damaged or failed, which start the same
 * file again, skip it or ask the player. The callbacks rely on _index and _isStored, so a second
 * request must not run beside the first.
 */
#include "assets/LoadAssetManager.h"

#include <algorithm>
#include <cstdio>
#include <map>
#include <utility>

#include "assets/CacheData.h"
#include "assets/FileUtil.h"
#include "assets/RetryQuestion.h"
#include "platform/network/Http.h"

namespace {

// What came in this run: the address and stamp of each stored file, by its id. Several ids may stand for one file.
std::map<std::string, std::string> came;

}  // namespace

void LoadAssetManager::load(std::vector<AssetURLRequest> requests, const LoadAssetOption& option) {
    _requests = std::move(requests);
    _option = option;
    _index = 0;
    _retries = 0;
    _requests.empty() ? onCompleteAll(true) : start();
}

void LoadAssetManager::next() {
    _retries = 0;
    ++_index < _requests.size() ? start() : onCompleteAll(true);
}

void LoadAssetManager::start() {
    // Both are asked, as the manifest may call a file current that is no longer there.
    _isStored = !CacheData::detectUpdateById(current().id, _manifestType) && FileUtil::existAsset(current().id);
    auto copy = _isStored ? std::nullopt : copyFromOther();
    // copyFromOther has already saved the bytes under this id, so fetched must not store them
    // again.
    _isStored |= copy.has_value();
    if (_isStored && current().isForLater) return parsed(Asset());
    if (copy) return fetched(std::move(*copy));
    HttpRequest request{.address = _isStored ? FileUtil::getAssetUrl(current().id) : current().src,
                        .isOwnFile = _isStored};
    if (!isNeeded()) request.patience = HttpRequest::SHORT_PATIENCE;
    Http::instance().send(
        *this, std::move(request),
        [this](const HttpAnswer& answer) {
            if (answer.isDone()) return fetched(answer.body);
            // A stored file that can't be read is treated like a damaged one and fetched anew; an
            // answer missing from the server is a failure.
            _isStored ? damaged() : failed();
        },
        [this](std::size_t loaded, std::size_t expected) {
            if (onProgress) onProgress(expected > 0 ? static_cast<double>(loaded) / static_cast<double>(expected) : 0);
        });
}

// With the address "a/b.png" and the stamp "17" this is "a/b.png 17". A new stamp thus makes it
// another file.
std::string LoadAssetManager::file() const {
    const ManifestItem* const item = CacheData::getManifestItemById(current().id, _manifestType);
    return item && !item->update.empty() ? current().src + " " + item->update : "";
}

std::optional<std::string> LoadAssetManager::copyFromOther() {
    const std::string wanted = file();
    // Files without a stamp are noted in came with an empty text, and would all seem to be the
    // same one.
    if (wanted.empty()) return std::nullopt;
    const auto other =
        std::ranges::find_if(came, [&](const auto& one) { return one.second == wanted && one.first != current().id; });
    auto bytes = other == came.end() ? std::nullopt : FileUtil::loadAsset(other->first);
    // If the copy can't be stored, it is dropped and start turns to the server.
    return bytes && store(*bytes) ? std::move(bytes) : std::nullopt;
}

bool LoadAssetManager::store(const std::string& bytes) {
    FileUtil::deleteCache(current().id);  // an older one must not stand for it when there is no room
    const bool isStored = FileUtil::saveAsset(current().id, bytes);
    // Noted either way: without room, the file is marked to be fetched again, though its bytes are
    // still used now.
    CacheData::setLoaded(current().id, _manifestType, isStored);
    if (isStored) came[current().id] = file();
    return isStored;
}

void LoadAssetManager::fetched(std::string bytes) {
    if (!_isStored) store(bytes);
    const std::string extension = ParserUtil::getExtention(current().src);
    if (!ParserUtil::isKnown(extension)) {
        std::fprintf(stderr, "The file %s is of no kind that the game knows.\n", current().src.c_str());
        // The file stays stored, but onAsset isn't called for it.
        return next();
    }
    ParserUtil::parse(*this, std::move(bytes), extension, _option,
                      [this](std::optional<Asset> asset) { asset ? parsed(std::move(*asset)) : damaged(); });
}

void LoadAssetManager::parsed(Asset asset) {
    asset.name = current().id;
    if (onAsset) onAsset(asset);
    next();
}

// The file goes, so that the next attempt fetches it: at once, unless it has just come.
void LoadAssetManager::damaged() {
    FileUtil::deleteCache(current().id);
    // The other ids of this file are forgotten too, or copyFromOther would bring the same damaged
    // bytes back.
    std::erase_if(came, [file = file()](const auto& one) { return one.second == file; });
    CacheData::setLoaded(current().id, _manifestType, false);
    // The stored file is gone by now, so start can't choose it again.
    _isStored ? start() : failed();
}

// One that is only stored for later is worth no waiting, unless the player asked for it and can give up.
bool LoadAssetManager::isNeeded() const {
    return _force && (!current().isForLater || _isCancelable);
}

void LoadAssetManager::failed() {
    std::fprintf(stderr, "The file %s could not be loaded.\n", current().id.c_str());
    // A file left out like this doesn't spoil the whole: onCompleteAll still gets true at the end.
    if (!isNeeded()) return next();
    // With 2 retries there are three attempts before the player is asked. The count isn't reset by
    // the answer, so after that each failure of this file asks again at once.
    if (++_retries <= TOTAL_RETRY_TIMES) return start();
    if (onTrouble) onTrouble();
    retryQuestion::ask(*this, _isCancelable, [this](bool triesAgain) { triesAgain ? start() : onCompleteAll(false); });
}
