#include "media/sound/BgmUtil.h"

#include "data/GameStageType.h"
#include "data/SkinIDUtil.h"
#include "media/sound/ExternalSoundManager.h"
#include "media/sound/SoundManager.h"

namespace {

bool isDownloaded(std::string_view stageType, int backgroundID, std::string_view skinId) {
    const bool exists = ExternalSoundManager::instance().existSound();
    if (stageType == GameStageType::SPECIAL_STAGE) return exists;
    if (SkinIDUtil::isNormalStage(skinId)) return SkinIDUtil::getAreaIDFromSkinID(skinId) > 0;
    if (SkinIDUtil::isWeeklyStage(skinId)) return true;
    if (skinId != SkinIDUtil::DEFAULT_SKIN_ID) return exists;
    return stageType != GameStageType::NORMAL_STAGE || backgroundID != 0;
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
