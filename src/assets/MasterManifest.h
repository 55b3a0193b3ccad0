#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/IContext.h"

// What the records of the master manifest have in common.
struct BaseManifestContext : IContext {
    std::string update;  // a stamp that is only compared
    std::string comment;

    BaseManifestContext& fromObject(const Json& object);
    Json toObject() const override;
};

// One skin that can be had. An area's skin is dressed in the area's own background and music.
struct SkinManifestContext : BaseManifestContext {
    std::string skin_id, skin_manifest, skin_name;

    bool isAreaContext() const;
    bool isPermitted() const;  // an area's own skin is there once the area is won

    SkinManifestContext& fromObject(const Json& object);
    Json toObject() const override;
};

// Where the manifests for one version of the game lie, below the address of the files.
struct MasterManifestContext : BaseManifestContext {
    std::string version = "0.0.0", area_manifest, common_manifest;
    std::vector<SkinManifestContext> skin_manifest_set;
    bool isUpdate = false;  // it came with the newest copy

    std::string getSkinManifetUrl(std::string_view skinId) const;  // empty for an unknown one

    MasterManifestContext& fromObject(const Json& object);
    Json toObject() const override;
};

// The manifest that names all others.
struct MasterManifestSetContext : BaseManifestContext {
    std::vector<MasterManifestContext> dataSet;
    bool isUpdate = false;  // the server had another one than before

    MasterManifestSetContext& fromObject(const Json& object);

    // Takes over the entries of a newer copy that are new or bear another stamp than the one at the same place.
    void compare(const MasterManifestSetContext& newer);

    // The entry for the version, or, when it needn't be exact, the nearest one. Null when there is none.
    const MasterManifestContext* getMasterManifestContextFromVersion(std::string_view targetVersion,
                                                                     bool exact = true) const;
};
