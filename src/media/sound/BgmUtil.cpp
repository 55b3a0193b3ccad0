/*
 * Decides between downloaded music and the built-in loop for a play. Both functions ask
 * isDownloaded and differ in what they tell it about music that has come.
 */
#include "media/sound/BgmUtil.h"

#include "data/GameStageType.h"
#include "data/SkinIDUtil.h"
#include "media/sound/ExternalSoundManager.h"
#include "media/sound/SoundManager.h"

namespace {

// The order of the tests matters. `exists` counts for special stages and for skins that no earlier
// test settles; lacksMusic passes true, to learn what is wanted rather than what is there. The
// last line gives a normal stage with background 0 the built-in loop.
bool isDownloaded(std::string_view stageType, int backgroundID, std::string_view skinId, bool exists) {
    if (stageType == GameStageType::SPECIAL_STAGE) return exists;
    if (SkinIDUtil::isNormalStage(skinId)) return SkinIDUtil::getAreaIDFromSkinID(skinId) > 0;
    if (SkinIDUtil::isWeeklyStage(skinId)) return true;
    if (skinId != SkinIDUtil::DEFAULT_SKIN_ID) return exists;
    return stageType != GameStageType::NORMAL_STAGE || backgroundID != 0;
}

}  // namespace

bool BgmUtil::lacksMusic(std::string_view stageType, int backgroundID, std::string_view skinId) {
    return !ExternalSoundManager::instance().existSound() && isDownloaded(stageType, backgroundID, skinId, true);
}

void BgmUtil::playGameBgm(std::string_view stageType, int backgroundID, std::string_view skinId) {
    SoundManager::instance().stopLoop("loop_map", true);
    ExternalSoundManager& downloaded = ExternalSoundManager::instance();
    if (isDownloaded(stageType, backgroundID, skinId, downloaded.existSound())) {
        downloaded.playSound();
    } else {
        SoundManager::instance().playLoop("loop_game", true);
    }
}
