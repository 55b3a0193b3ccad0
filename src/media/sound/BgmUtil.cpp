#include "media/sound/BgmUtil.h"

#include "data/GameStageType.h"
#include "media/sound/ExternalSoundManager.h"
#include "media/sound/SoundManager.h"

namespace {

bool isDownloaded(std::string_view stageType, int backgroundID, std::string_view skinId) {
    const bool exists = ExternalSoundManager::instance().existSound();
    if (stageType == GameStageType::SPECIAL_STAGE) return exists;
    if (skinId.find("0_area") != skinId.npos) return !skinId.ends_with("_0");
    if (skinId != "weekly" && skinId != "default_skin") return exists;
    return skinId == "weekly" || stageType != GameStageType::NORMAL_STAGE || backgroundID != 0;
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
