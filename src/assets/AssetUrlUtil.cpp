/*
 * Builds the addresses of manifests from the master manifest's entry for this version, so
 * CacheData needs a master manifest first.
 */
#include "assets/AssetUrlUtil.h"

#include "assets/CacheData.h"
#include "data/AppConfig.h"
#include "data/CoreConfig.h"

std::string AssetUrlUtil::getURLRoot() {
    return CoreConfig::UPDATE_FILE_PREFIX();
}

std::string AssetUrlUtil::getManifestFileUrl(std::string_view manifestType, std::string_view skinId) {
    const MasterManifestContext* entry = CacheData::getMasterManifest(AppConfig::VERSION);
    if (!entry) return {};
    AppConfig::MANIFEST_VERSION = entry->version;
    // A type other than the first two is taken for a skin's.
    const std::string path = manifestType == ManifestType::COMMON     ? entry->common_manifest
                             : manifestType == ManifestType::GAME_MAP ? entry->area_manifest
                                                                      : entry->getSkinManifetUrl(skinId);
    // Stays empty, so that the root alone isn't taken for an address.
    return path.empty() ? path : getURLRoot() + path;
}
