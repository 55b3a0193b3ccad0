#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/IContext.h"

// One skin that can be had. An area's skin is dressed in the area's own background and music.
struct SkinManifestContext : IContext {
    std::string skin_id, skin_manifest, skin_name, update, comment;

    bool isAreaContext() const;
    bool isPermitted() const;  // an area's own skin is there once the area is won

    SkinManifestContext& fromObject(const Json& object);
    Json toObject() const override;
};

// Where the manifests for one version of the game lie, below the address of the files.
struct MasterManifestContext : IContext {
    std::string version = "0.0.0", area_manifest, common_manifest, update, comment;
    std::vector<SkinManifestContext> skin_manifest_set;

    std::string getSkinManifetUrl(std::string_view skinId) const;  // empty for an unknown one

    MasterManifestContext& fromObject(const Json& object);
    Json toObject() const override;
};

// The manifest that names all others.
struct MasterManifestSetContext {
    std::vector<MasterManifestContext> dataSet;

    static MasterManifestSetContext fromObject(const Json& object);

    // The entry for the version, or, when it needn't be exact, the nearest one. Null when there is none.
    const MasterManifestContext* getMasterManifestContextFromVersion(std::string_view targetVersion,
                                                                     bool exact = true) const;
};
