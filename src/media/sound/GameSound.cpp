/*
 * Passes each request of a play on to the sound classes and keeps no state of its own. Short
 * sounds start through SoundDetecter, which drops quick repeats, and are stopped directly at
 * SoundManager; all voices go to VoiceUtil.
 */
#include "media/sound/GameSound.h"

#include "media/sound/SoundDetecter.h"
#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"

void GameSound::readyGame(unsigned seed) {
    VoiceUtil::readyGame(seed);
}

void GameSound::playOneshot(std::string_view id) {
    SoundDetecter::instance().playOneshot(id);
}

// Reaches just the latest play of the id, as a SoundItem remembers one channel; earlier
// overlapping ones ring out.
void GameSound::stopOneshot(std::string_view id) {
    SoundManager::instance().stopOneshot(id);
}

void GameSound::setEvolveVoice(unsigned mode, int colorId) {
    VoiceUtil::setEvolveVoice(mode, colorId);
}

void GameSound::evolveVoice() {
    VoiceUtil::evolveVoice();
}

void GameSound::evolveVoice(unsigned mode, int colorId) {
    VoiceUtil::evolveVoice(mode, colorId);
}

void GameSound::personFireVoice(int colorId) {
    VoiceUtil::personFireVoice(colorId);
}

void GameSound::chainVoice(unsigned chainNum) {
    VoiceUtil::chainVoice(chainNum);
}

void GameSound::gameStartVoice(int personIndex) {
    VoiceUtil::gameStartVoice(personIndex);
}

void GameSound::continueVoice() {
    VoiceUtil::continueVoice();
}

void GameSound::attentionTimeVoice() {
    VoiceUtil::attentionTimeVoice();
}

void GameSound::attentionDynamiteVoice() {
    VoiceUtil::attentionDynamiteVoice();
}
