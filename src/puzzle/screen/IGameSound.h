#pragma once

#include <string_view>

// The sounds and voices that a play asks for. This version is silent; the running one stands in `instance`.
class IGameSound {
public:
    virtual ~IGameSound() = default;

    static IGameSound& instance() { return *_instance; }
    static void setInstance(IGameSound& sound) { _instance = &sound; }

    virtual void readyGame([[maybe_unused]] unsigned seed) {}  // the voices of a play follow its seed

    virtual void playOneshot([[maybe_unused]] std::string_view id) {}
    virtual void stopOneshot([[maybe_unused]] std::string_view id) {}

    virtual void setEvolveVoice([[maybe_unused]] unsigned mode, [[maybe_unused]] int colorId) {}  // remembers the best
    virtual void evolveVoice() {}                                                                 // and speaks for it
    virtual void evolveVoice([[maybe_unused]] unsigned mode, [[maybe_unused]] int colorId) {}     // for this one
    virtual void personFireVoice([[maybe_unused]] int colorId) {}
    virtual void chainVoice([[maybe_unused]] unsigned chainNum) {}
    virtual void gameStartVoice([[maybe_unused]] int personIndex) {}
    virtual void continueVoice() {}
    virtual void attentionTimeVoice() {}
    virtual void attentionDynamiteVoice() {}

private:
    static IGameSound _silent;
    static IGameSound* _instance;
};

inline IGameSound IGameSound::_silent;
inline IGameSound* IGameSound::_instance = &IGameSound::_silent;
