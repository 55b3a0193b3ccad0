#pragma once

#include <string>

// What the title and the loaders show while they work.
namespace StringBuilder {

std::string getLoadingInfoText(int loadingInfoID);
std::string getMapLoadingInfoText(int loadingInfoID);
std::string getSkinLoadingInfoText(int loadingInfoID);
inline std::string getBannerLoadingInfoText() { return "バナーアセットを取得しています"; }

}  // namespace StringBuilder
