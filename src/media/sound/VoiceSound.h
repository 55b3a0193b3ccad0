#pragma once

// Makes every voice clip known to the sound manager.
class VoiceSound {
public:
    static void load();  // once

private:
    static inline bool _isLoaded = false;
};
