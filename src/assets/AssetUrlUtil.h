#pragma once

#include <string>
#include <string_view>

// Where the files of the asset server lie.
namespace AssetUrlUtil {

std::string getURLRoot();

// By the master manifest's entry for this version, which is noted in `AppConfig`. Empty when it names none.
std::string getManifestFileUrl(std::string_view manifestType, std::string_view skinId = {});

}  // namespace AssetUrlUtil
