/*
 * Registers the built-in sounds and plays them by id. load fills `_items`, where every look-up
 * ends, and sorts the sounds into groups for music, effects and voices, so that music and effects
 * can be switched as a whole. One loop runs at a time, remembered in `_loopId`; short sounds may
 * overlap. Starting a loop also sends downloaded music away.
 */
#include "media/sound/SoundManager.h"

#include <array>

#include "media/sound/ExternalSoundManager.h"
#include "media/sound/VoiceSound.h"
#include "media/sound/VoiceUtil.h"
#include "platform/data/Files.h"
#include "platform/drawing/MissingContent.h"
#include "platform/flow/Worker.h"

namespace {

// The volume is a factor on that of the node and may be above 1.
struct Sound {
    std::string_view id;
    double maxVolume;
};

constexpr std::array MUSIC{
    Sound{"loop_map", 0.5},
    Sound{"loop_game", 0.4},
    Sound{"loop_game_cleared", 1},
    Sound{"exsplash_smoke", 2},
};

constexpr std::array EFFECTS{
    Sound{"effect_submit_0", 1},     Sound{"effect_cancel_0", 0.5}, Sound{"effect_star_0", 0.3},
    Sound{"effect_star_1", 0.3},     Sound{"effect_star_2", 0.3},   Sound{"effect_unlock", 0.3},
    Sound{"game_clap02", 1},         Sound{"effect_level_up", 1},   Sound{"effect_bonus", 1},
    Sound{"effect_bonus2", 1},       Sound{"game_coin03", 0.5},     Sound{"game_wallUnlock", 0.7},
    Sound{"game_rock1", 1},          Sound{"game_rock2", 1},        Sound{"game_bom", 1},
    Sound{"game_shutter", 0.6},      Sound{"game_useItem", 1},      Sound{"game_rotateFence", 1},
    Sound{"game_energyErase", 0.6},  Sound{"game_energyGet", 0.6},  Sound{"game_energyDamage", 0.6},
    Sound{"game_grass1", 0.6},       Sound{"game_grass2", 0.6},     Sound{"game_change", 0.7},
    Sound{"game_change_good", 0.85}, Sound{"game_change_bad", 0.9}, Sound{"game_piece_lost", 1},
    Sound{"game_diamond", 1},        Sound{"game_mirror", 1},       Sound{"game_mirror_drop", 1},
    Sound{"game_gameclear", 1},      Sound{"game_gameover", 1},     Sound{"scratch_se", 1},
    Sound{"scratch_item", 0.8},      Sound{"exsplash_drum", 1.2},
};

// One tone, higher with every piece that joins the chain.
constexpr std::array TRAIL_VOLUMES{0.5, 0.5, 0.5, 0.5, 0.6, 0.6, 0.7, 0.7, 0.7, 0.8, 0.8, 0.8, 0.85, 0.85, 0.85};

}  // namespace

SoundManager& SoundManager::instance() {
    static SoundManager manager;
    return manager;
}

void SoundManager::load() {
    // Music begins at volume 0 and is raised by the fade-in of playLoop; effects begin at 1 and
    // are heard at once.
    for (const Sound& sound : MUSIC) add(_music, sound.id, sound.id, 0, sound.maxVolume);
    for (const Sound& sound : EFFECTS) add(_effects, sound.id, sound.id, 1, sound.maxVolume);
    for (std::size_t i = 0; i < TRAIL_VOLUMES.size(); ++i) {
        // The ids count from 1, so the 15 volumes give game_trail1 to game_trail15.
        const std::string id = "game_trail" + std::to_string(i + 1);
        add(_effects, id, id, 1, TRAIL_VOLUMES[i]);
    }
    VoiceSound::load();
}

void SoundManager::add(SoundGroup& group, std::string_view id, std::string_view sound, double initVolume,
                       double maxVolume) {
    const std::string file = "sounds/" + std::string(sound) + ".ogg";
    // A missing file is only noted; the id is registered all the same.
    if (!Files::builtIn().exists(file)) missingContent::note("sound", sound);
    auto clip = SoundClip::fromFile((Files::builtIn().folder() / file).string());
    if (&group == &_music) {
        // It takes the longest, and begins while it is decoded: until then it is only opened.
        Worker::instance().addForLater([clip] {
            (void)clip->seconds();
            return false;
        });
    } else {
        clip->decode();
    }
    // Registering an id again points it to the new item. The old one still belongs to its group,
    // so pointers to it stay valid.
    _items.insert_or_assign(std::string(id), &group.addSound(std::move(clip), initVolume, maxVolume));
}

void SoundManager::registerVoice(std::string_view id, std::string_view sound, double maxVolume) {
    add(_voices, id, sound, 1, maxVolume);
}

SoundItem* SoundManager::find(std::string_view id) const {
    const auto found = _items.find(id);
    if (found != _items.end()) return found->second;
    if (!_items.empty()) missingContent::note("sound", id);  // before `load` all is silent
    return nullptr;
}

SoundItem* SoundManager::playOneshot(std::string_view id, double startTime) {
    SoundItem* const item = find(id);
    // Without stopping the earlier play, so quick repeats of one sound overlap.
    if (item) item->play(startTime, 0, false);
    return item;
}

void SoundManager::stopOneshot(std::string_view id) {
    if (SoundItem* item = find(id)) item->stop();
}

void SoundManager::playLoop(std::string_view id, bool useFadeIn, double delay) {
    // Comes before the test for the same loop, because downloaded music has to go even when the
    // loop asked for is already running.
    ExternalSoundManager::instance().stopSound(true);
    // The same loop goes on from where it is instead of starting over.
    if (id == _loopId) return;
    stopLoop({}, useFadeIn);
    SoundItem* const item = find(id);
    if (!item) return;
    // Set only once the item is found. stopLoop relies on this when it uses the result of find
    // unchecked. With an unknown id the old loop has ended and none is remembered.
    _loopId = id;
    item->fadeIn(useFadeIn ? 1 : 0, delay);
}

void SoundManager::stopLoop(std::string_view id, bool useFadeOut) {
    // An empty id stops whatever loop is running; a named one stops only itself, so stopping
    // loop_map leaves loop_game alone.
    if (!id.empty() && id != _loopId) return;
    if (!_loopId.empty()) find(_loopId)->fadeOut(useFadeOut ? 1 : 0);
    _loopId.clear();
}

void SoundManager::setMusicEnabled(bool isEnabled, bool useTransition) {
    const double time = useTransition ? 1 : 0;
    if (isEnabled) {
        _music.fadeIn(time);
    } else {
        _music.fadeOut(time, 0, false);
    }
    // Downloaded music is not in the group and has to be told separately.
    ExternalSoundManager::instance().setMusicEnabled(isEnabled, useTransition);
}

void SoundManager::setSoundEffectEnabled(bool isEnabled, bool) {
    // Effects go on playing at volume 0, so callers need not ask about the switch.
    _effects.setVolume(isEnabled ? 1 : 0);
}

void SoundManager::setVoiceSoundEnabled(bool isEnabled, bool) {
    // A flag rather than a volume: ExternalVoiceManager, too, reads it before each voice, and one
    // that is already sounding is not cut off.
    VoiceUtil::isEnabled = isEnabled;
}
