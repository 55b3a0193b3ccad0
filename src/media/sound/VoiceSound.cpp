/*
 * Gathers the clips of the voice tables into one set and registers them with the sound manager
 * under their own names. A new table in Voices.h must also be added to the list here, or its clips
 * stay unregistered by this code.
 */
#include "media/sound/VoiceSound.h"

#include <set>

#include "media/sound/SoundManager.h"
#include "media/sound/Voices.h"

namespace {

std::set<std::string_view> allClips() {
    // A set, because tables share clips: quenby_59ver3 stands in both TIME_UP and TURN_END but is
    // registered once.
    std::set<std::string_view> clips{voices::UNLOCK, voices::LIFE_ADDED,  voices::SHOP,
                                     voices::BOUGHT, voices::BONUS_MONEY, voices::FRIEND_OVERTAKEN};
    const auto add = [&](const auto& lines) { clips.insert(lines.begin(), lines.end()); };
    // clang-format off
    for (const voices::Lines& lines :
         {voices::GAME_START, voices::STAGE_CLEAR, voices::STAGE_LOSE,
          voices::TIME_UP, voices::TURN_END, voices::CONTINUE,
          voices::ATTENTION_DYNAMITE, voices::ATTENTION_TIME, voices::FLIP_COIN,
          voices::SHUFFLE, voices::MONEY_UP, voices::ADD_TURN,
          voices::ADD_TIME, voices::MONEY_COIN, voices::GREAT_COIN,
          voices::SPECIAL_COLOR_COIN, voices::DROP_ITEM, voices::CHEER_1,
          voices::CHEER_2, voices::CHEER_3, voices::CHEER_4,
          voices::PRAISE}) {
        // clang-format on
        add(lines);
    }
    for (const voices::Lines& lines : voices::CHAIN) add(lines);
    for (const auto& choices : {voices::PERSON_FIRE, voices::PERSON_APPEAR}) {
        for (const auto& lines : choices) add(lines);
    }
    for (const auto& pages : voices::TUTORIAL) add(pages);
    add(voices::BEST_SCORE);
    add(voices::PRIZE);
    return clips;
}

}  // namespace

void VoiceSound::load() {
    // Sets the flag and reads its old value in one step, so a second call returns at once.
    if (std::exchange(_isLoaded, true)) return;
    // The title keeps the default maximum of 1, while the clips of the set get 0.8, so it is left
    // out of the set.
    SoundManager::instance().registerVoice(voices::TITLE, voices::TITLE);
    for (const std::string_view clip : allClips()) SoundManager::instance().registerVoice(clip, clip, 0.8);
}
