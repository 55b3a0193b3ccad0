#pragma once

#include "assets/ManifestData.h"
#include "assets/ManifestType.h"
#include "assets/MasterManifest.h"

// The manifests of this run. They decide for each file whether it is fetched, or read from what is stored.
class CacheData {
public:
    CacheData() = delete;

    using Skins = std::map<std::string, SkinManifestContext, std::less<>>;  // by their ids

    static bool setMasterManifest(std::string_view json);  // a second one is compared with the first
    static const MasterManifestContext* getMasterManifest(std::string_view version);  // the nearest entry, or null
    static Skins getSkinManifests(std::string_view version);

    // A copy that was stored takes the place of what is held; one of the server is compared with it, and stored. False
    // for text that is no manifest. A skin's is from then on the one that counts for skins.
    static bool setStoredManifest(std::string_view xml, std::string_view manifestType, std::string_view skinId = {});
    static bool setServerManifest(std::string_view xml, std::string_view manifestType, std::string_view skinId = {});

    static std::vector<ManifestItem> getAllManifestItem(std::string_view manifestType);
    static const ManifestItem* getManifestItemById(std::string_view id, std::string_view manifestType);
    static bool detectUpdateById(std::string_view id, std::string_view manifestType);  // it has to come from the server

    // Notes, also in the stored copy, whether the newest version of a file lies here.
    static void setLoaded(std::string_view id, std::string_view manifestType, bool isLoaded);

    // The key of the stored copy.
    static std::string fileOf(std::string_view manifestType, std::string_view skinId = {});

private:
    struct Held {
        std::string file;
        ManifestData manifest;
    };

    static Held* find(std::string_view manifestType);
    static void save(const Held& held);

    static inline std::optional<MasterManifestSetContext> _master;
    static inline std::map<std::string, Held, std::less<>> _manifests;  // one of each kind
};
