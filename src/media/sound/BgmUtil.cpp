#include "media/sound/BgmUtil.h"

#include "media/sound/ExternalSoundManager.h"
#include "media/sound/SoundManager.h"

namespace {

// A track that never came leaves the built-in loop, so that no play is silent.
bool isDownloaded(std::string_view stageType, int backgroundID, std::string_view skinId) {
    if (!ExternalSoundManager::instance().existSound()) return false;
    if (stageType == "specialStage") return true;
    if (skinId.find("0_area") != skinId.npos) return !skinId.ends_with("_0");
    return skinId != "default_skin" || stageType != "normalStage" || backgroundID != 0;
}

}  // namespace

void BgmUtil::playGameBgm(std::string_view stageType, int backgroundID, std::string_view skinId) {
    SoundManager::instance().stopLoop("loop_map", true);
    if (isDownloaded(stageType, backgroundID, skinId)) {
        ExternalSoundManager::instance().playSound();
    } else {
        SoundManager::instance().playLoop("loop_game", true);
    }
}
