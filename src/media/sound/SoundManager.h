#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "media/sound/SoundGroup.h"

// The door to all built-in music, effects and voices. Each is made once, at the start, and found by its id.
class SoundManager {
public:
    static SoundManager& instance();

    void load();

    SoundItem* playOneshot(std::string_view id, double startTime = 0);  // null for an unknown id
    void stopOneshot(std::string_view id);

    // One music loop at a time. With a fade the old one goes while the new one comes.
    void playLoop(std::string_view id, bool useFadeIn = true, double delay = 0);
    void stopLoop(std::string_view id = {}, bool useFadeOut = true);
    const std::string& currentLoop() const { return _loopId; }

    // The player's switches.
    void setMusicEnabled(bool isEnabled, bool useTransition = true);
    void setSoundEffectEnabled(bool isEnabled, bool useTransition = true);
    void setVoiceSoundEnabled(bool isEnabled, bool useTransition = true);
    double getMusicVolume() const { return _music.volume(); }

    void registerVoice(std::string_view id, std::string_view sound, double maxVolume = 1);

private:
    struct TextHash : std::hash<std::string_view> {
        using is_transparent = void;
    };

    SoundManager() = default;
    void add(SoundGroup& group, std::string_view id, std::string_view sound, double initVolume, double maxVolume);
    SoundItem* find(std::string_view id) const;

    SoundGroup _music, _effects, _voices;
    std::unordered_map<std::string, SoundItem*, TextHash, std::equal_to<>> _items;
    std::string _loopId;
};
