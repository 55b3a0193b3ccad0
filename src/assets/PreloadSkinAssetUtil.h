#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "assets/BaseLoadCommand.h"
#include "assets/LoadGameAssetData.h"

// What the master manifest says of skins.
namespace PreloadSkinAssetUtil {

bool existSkin(std::string_view skinID);

// Of a course's skin that is dressed like an area; nothing for others.
std::optional<LoadGameAssetData> getLoadGameAssetData(std::string_view skinID);
std::optional<LoadGameAssetData> getLoadGameAssetData2(std::string_view eventID, int courseID);

std::shared_ptr<BaseLoadCommand> getLoadSkinCommand(const std::string& skinID);

}  // namespace PreloadSkinAssetUtil
