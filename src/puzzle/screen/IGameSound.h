#pragma once

#include <string_view>

// The sounds and voices that a play asks for. This version is silent; the running one stands in `instance`.
class IGameSound {
public:
    virtual ~IGameSound() = default;

    static IGameSound& instance() { return *_instance; }
    static void setInstance(IGameSound& sound) { _instance = &sound; }

    virtual void readyGame(unsigned /*seed*/) {}  // the voices of a play follow its seed

    virtual void playOneshot(std::string_view /*id*/) {}
    virtual void stopOneshot(std::string_view /*id*/) {}

    virtual void setEvolveVoice(unsigned /*mode*/, int /*colorId*/) {}  // remembers the best
    virtual void evolveVoice() {}                                       // and speaks for it
    virtual void evolveVoice(unsigned /*mode*/, int /*colorId*/) {}     // for this one
    virtual void personFireVoice(int /*colorId*/) {}
    virtual void chainVoice(unsigned /*chainNum*/) {}
    virtual void gameStartVoice(int /*personIndex*/) {}
    virtual void continueVoice() {}
    virtual void attentionTimeVoice() {}
    virtual void attentionDynamiteVoice() {}

private:
    static IGameSound _silent;
    static IGameSound* _instance;
};

inline IGameSound IGameSound::_silent;
inline IGameSound* IGameSound::_instance = &IGameSound::_silent;
