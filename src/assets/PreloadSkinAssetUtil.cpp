/*
 * Turns a skin id into what must be loaded for it, by looking it up among the skins of this
 * build's version. The text in skin_manifest decides: one that names an area leads to that area's
 * stage assets, anything else to the skin's own manifest.
 */
#include "assets/PreloadSkinAssetUtil.h"

#include "assets/CacheData.h"
#include "assets/LoadGameAssetCommand.h"
#include "assets/PreloadSkinAssetCommand.h"
#include "data/AppConfig.h"
#include "data/SkinIDUtil.h"
#include "platform/data/Numbers.h"

namespace {

constexpr std::string_view AREA = "area", HARD_MODE = "_extra";

std::optional<SkinManifestContext> find(std::string_view skinID) {
    const auto skins = CacheData::getSkinManifests(AppConfig::VERSION);
    const auto skin = skins.find(skinID);
    // The entry is copied out, since the map it was found in is a local one.
    return skin == skins.end() ? std::nullopt : std::optional(skin->second);
}

}  // namespace

bool PreloadSkinAssetUtil::existSkin(std::string_view skinID) {
    return find(skinID).has_value();
}

// Such as "area3" or "area3_extra".
std::optional<LoadGameAssetData> PreloadSkinAssetUtil::getLoadGameAssetData(std::string_view skinID) {
    const auto skin = find(skinID);
    // A name with ".xml" in it is a manifest file of the skin's own, even if it begins with
    // "area".
    if (!skin || !skin->skin_manifest.starts_with(AREA) || skin->skin_manifest.find(".xml") != std::string::npos) {
        return {};
    }
    const std::string_view area = std::string_view(skin->skin_manifest).substr(AREA.size());
    // From "area12_extra" the rest is "12_extra": the digits up to the underscore give 12, and the
    // ending makes it the hard mode. Without an underscore the whole rest is the number.
    return LoadGameAssetData{static_cast<int>(toUint(area.substr(0, area.find('_')))),
                             std::string(GameStageType::NORMAL_STAGE), area.ends_with(HARD_MODE)};
}

std::optional<LoadGameAssetData> PreloadSkinAssetUtil::getLoadGameAssetData2(std::string_view eventID, int courseID) {
    return getLoadGameAssetData(SkinIDUtil::getSkinIDFromCourseID(false, eventID, courseID));
}

std::shared_ptr<BaseLoadCommand> PreloadSkinAssetUtil::getLoadSkinCommand(const std::string& skinID) {
    const auto area = getLoadGameAssetData(skinID);
    // An unknown skin comes this way too, as it yields no area either.
    if (!area) {
        return std::make_shared<PreloadSkinAssetCommand>(
            skinID, PreloadSkinAssetCommand::Options{.force = true, .isCancelable = true});
    }
    // Forced and not set for a play, like the skin above. PreloadSkinAssetCommand turns on
    // showLoading for its loader itself; here it must be done by hand.
    auto command = std::make_shared<LoadGameAssetCommand>(*area, true, false);
    command->showLoading = true;
    return command;
}
