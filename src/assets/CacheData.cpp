/*
 * Holds the master manifest and one manifest for each type in static state, shared by the whole
 * run. A stored manifest is put in place as it is; one of the server is compared with it or
 * replaces it, and is then written back. Loaders ask here whether an item has to be fetched, and
 * report through setLoaded what became of it, which changes the answer for the next time.
 */
#include "assets/CacheData.h"

#include "assets/FileUtil.h"
#include "data/Param.h"
#include "platform/data/Json.h"

bool CacheData::setMasterManifest(std::string_view json) {
    const auto object = Json::parse(json);
    if (!object) return false;
    const MasterManifestSetContext newer = MasterManifestSetContext().fromObject(*object);
    if (_master) {
        _master->compare(newer);
    } else {
        _master = newer;
        // The first one has nothing to be compared with, so it counts as new altogether.
        _master->isUpdate = true;
    }
    return true;
}

const MasterManifestContext* CacheData::getMasterManifest(std::string_view version) {
    return _master ? _master->getMasterManifestContextFromVersion(version, false) : nullptr;
}

// A later entry holds over an earlier one.
CacheData::Skins CacheData::getSkinManifests(std::string_view version) {
    Skins skins;
    if (const MasterManifestContext* entry = getMasterManifest(version)) {
        for (const SkinManifestContext& skin : entry->skin_manifest_set) skins.insert_or_assign(skin.skin_id, skin);
    }
    return skins;
}

// Each skin has a key of its own, while _manifests has one place for all skins, because that goes
// by the type alone.
std::string CacheData::fileOf(std::string_view manifestType, std::string_view skinId) {
    if (manifestType == ManifestType::COMMON) return std::string(Param::LOCAL_COMMON_MANIFEST_FILE_NAME);
    if (manifestType == ManifestType::GAME_MAP) return std::string(Param::LOCAL_MANIFEST_FILE_NAME);
    return std::string(Param::LOCAL_SKIN_MANIFEST_FILE_NAME_PREFIX) + std::string(skinId);
}

bool CacheData::setStoredManifest(std::string_view xml, std::string_view manifestType, std::string_view skinId) {
    auto manifest = ManifestData::parse(xml);
    // Text that can't be parsed leaves the manifest held so far in its place.
    if (manifest) _manifests.insert_or_assign(std::string(manifestType), Held{fileOf(manifestType, skinId), *manifest});
    return manifest.has_value();
}

bool CacheData::setServerManifest(std::string_view xml, std::string_view manifestType, std::string_view skinId) {
    auto manifest = ManifestData::parse(xml);
    if (!manifest) return false;
    const std::string file = fileOf(manifestType, skinId);
    Held* held = find(manifestType);
    // The place for skins may hold another skin. If "12" is held and "15" arrives, the keys
    // differ, and the new manifest replaces the old one instead of being compared with foreign
    // items.
    if (held && held->file == file) {
        held->manifest.compare(*manifest);
    } else {
        manifest->isUpdate = true;
        held = &_manifests.insert_or_assign(std::string(manifestType), Held{file, *manifest}).first->second;
    }
    // Saved after the comparison, so that the stored copy has its result.
    save(*held);
    return true;
}

CacheData::Held* CacheData::find(std::string_view manifestType) {
    const auto held = _manifests.find(manifestType);
    return held == _manifests.end() ? nullptr : &held->second;
}

std::vector<ManifestItem> CacheData::getAllManifestItem(std::string_view manifestType) {
    std::vector<ManifestItem> items;
    if (const Held* held = find(manifestType)) {
        for (const auto& [id, item] : held->manifest.getAllManifestItem()) items.push_back(item);
    }
    return items;
}

// Points into the manifest held; don't keep it beyond a call that sets a manifest of this type.
const ManifestItem* CacheData::getManifestItemById(std::string_view id, std::string_view manifestType) {
    Held* held = find(manifestType);
    return held ? held->manifest.getItem(id) : nullptr;
}

// An id that the manifest doesn't know counts as one to be fetched.
bool CacheData::detectUpdateById(std::string_view id, std::string_view manifestType) {
    const ManifestItem* item = getManifestItemById(id, manifestType);
    return !item || item->isUpdate;
}

void CacheData::setLoaded(std::string_view id, std::string_view manifestType, bool isLoaded) {
    Held* held = find(manifestType);
    ManifestItem* item = held ? held->manifest.getItem(id) : nullptr;
    if (!item) return;
    item->loaded = isLoaded;
    // The two marks are kept opposite: a file that couldn't be stored is marked as an update, and
    // so is fetched the next time.
    item->isUpdate = !isLoaded;
    save(*held);
}

void CacheData::save(const Held& held) {
    std::string text = held.manifest.write();
    // With no stored copy the read gives nothing, which equals no text, so the file is written
    // then too.
    if (FileUtil::loadAsset(held.file) == text) return;  // as mostly
    FileUtil::saveAsset(held.file, std::move(text));
}
