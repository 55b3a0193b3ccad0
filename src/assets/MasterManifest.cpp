/*
 * Turns the server's description of its manifests into objects and back, and finds the one that
 * fits a version. Each fromObject and toObject lets the base handle the shared fields first. A set
 * is merged with a newer one by compare, which marks the entries that changed.
 */
#include "assets/MasterManifest.h"

#include <cstdlib>

#include "data/CoreConfig.h"
#include "data/Fields.h"
#include "data/MapPoints.h"
#include "data/SkinIDUtil.h"
#include "data/tables/Update.h"
#include "media/texts/Names.h"

BaseManifestContext& BaseManifestContext::fromObject(const Json& object) {
    update = fields::text(object, {"update"});
    comment = fields::text(object, {"comment"});
    return *this;
}

Json BaseManifestContext::toObject() const {
    Json object = Json::object({{"update", update}});
    // An empty comment is left out instead of being written as an empty field.
    if (!comment.empty()) object.set("comment", comment);
    return object;
}

bool SkinManifestContext::isAreaContext() const {
    return SkinIDUtil::isNormalStage(skin_id);
}

bool SkinManifestContext::isPermitted() const {
    // Skins that belong to no area are free at once; that of an area needs the area to be cleared.
    // The area number is worked out only for the latter.
    return !isAreaContext() ||
           MapPoints::isNormalAreaCleared(static_cast<int>(SkinIDUtil::getAreaIDFromSkinID(skin_id)));
}

SkinManifestContext& SkinManifestContext::fromObject(const Json& object) {
    BaseManifestContext::fromObject(object);
    skin_id = fields::text(object, {"skin_id"});
    skin_manifest = fields::text(object, {"skin_manifest"});
    skin_name = fields::text(object, {"skin_name"});
    return *this;
}

Json SkinManifestContext::toObject() const {
    Json object = BaseManifestContext::toObject();
    object.set("skin_id", skin_id);
    object.set("skin_manifest", skin_manifest);
    object.set("skin_name", skin_name);
    return object;
}

// The first entry with the id counts, so one from the server goes before one added for an area. An
// unknown id gives an empty text.
std::string MasterManifestContext::getSkinManifetUrl(std::string_view skinId) const {
    for (const SkinManifestContext& skin : skin_manifest_set) {
        if (skin.skin_id == skinId) return skin.skin_manifest;
    }
    return {};
}

// Behind the skins of the server stand those of the areas.
MasterManifestContext& MasterManifestContext::fromObject(const Json& object) {
    BaseManifestContext::fromObject(object);
    version = fields::text(object, {"version"}, "0.0.0");
    area_manifest = fields::text(object, {"area_manifest"});
    common_manifest = fields::text(object, {"common_manifest"});
    // Cleared first, so that reading into a used object doesn't pile up entries.
    skin_manifest_set.clear();
    // Without a list from the server the skins of the areas aren't added either.
    if (object["skin_manifest_set"].isNull()) return *this;
    for (const Json& skin : object["skin_manifest_set"].elements()) skin_manifest_set.emplace_back().fromObject(skin);
    for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
        // The reference holds only until the next emplace_back, which may move the entries, so
        // each one is filled within its own round.
        SkinManifestContext& skin = skin_manifest_set.emplace_back();
        skin.skin_id = SkinIDUtil::getSkinIDFromAreaID(area);
        skin.skin_name = StringBuilder::areaSkinName(area);
        skin.comment = CoreConfig::AREA_NAME_LIST[static_cast<std::size_t>(area)];
    }
    return *this;
}

Json MasterManifestContext::toObject() const {
    Json object = BaseManifestContext::toObject();
    object.set("version", version);
    object.set("area_manifest", area_manifest);
    object.set("common_manifest", common_manifest);
    object.set("skin_manifest_set", objectsOf(skin_manifest_set));
    // Derived from the list when writing; fromObject doesn't read it.
    object.set("skin_num", skin_manifest_set.size());
    return object;
}

MasterManifestSetContext& MasterManifestSetContext::fromObject(const Json& object) {
    BaseManifestContext::fromObject(object);
    dataSet.clear();
    for (const Json& item : object["items"].elements()) dataSet.emplace_back().fromObject(item);
    return *this;
}

void MasterManifestSetContext::compare(const MasterManifestSetContext& newer) {
    // Compared before the stamp is taken over, and never reset here, so an earlier change stays
    // noted.
    isUpdate |= update != newer.update;
    update = newer.update;
    for (std::size_t place = 0; place < newer.dataSet.size(); ++place) {
        const MasterManifestContext& entry = newer.dataSet[place];
        // Entries are matched by their place, not by their version. This has to be known before
        // the list grows, and the reference to the held entry is taken only afterwards, as growing
        // may move it.
        const bool isNew = place >= dataSet.size();
        if (isNew) dataSet.emplace_back();
        MasterManifestContext& held = dataSet[place];
        const bool isOther = isNew || held.update != entry.update;
        if (isOther) held = entry;
        // Set after the copy, which would otherwise overwrite it with the flag of the newer entry.
        held.isUpdate = isOther;
    }
}

const MasterManifestContext* MasterManifestSetContext::getMasterManifestContextFromVersion(
    std::string_view targetVersion, bool exact) const {
    const auto distance = [target = Update::numberOf(std::string(targetVersion))](const MasterManifestContext& entry) {
        // Taken as signed numbers, so that a version below the target gives a small distance and
        // not a huge one.
        return std::abs(static_cast<long>(Update::numberOf(entry.version)) - static_cast<long>(target));
    };
    const MasterManifestContext* best = nullptr;
    for (const MasterManifestContext& entry : dataSet) {
        // An exact search keeps the first equal version. Otherwise the nearest wins, above or
        // below the target, and the earlier one on a tie: distances 3, 1, 1 give the second entry.
        if (exact ? !best && entry.version == targetVersion : !best || distance(entry) < distance(*best)) best = &entry;
    }
    // Null if the set is empty or an exact search finds nothing. The pointer leads into dataSet,
    // so it must not be kept while that changes.
    return best;
}
