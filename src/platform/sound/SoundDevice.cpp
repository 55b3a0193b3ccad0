#include "platform/sound/SoundDevice.h"

#include <SDL.h>

#include "platform/flow/RunLoop.h"
#include "platform/sound/SoundPlayer.h"

// Reaching the system's mixer may take long, so the first picture goes before it.
SoundDevice::SoundDevice() {
    RunLoop::instance().setTimer(*this, 50, [this] {
        openFirst();
        RunLoop::instance().addEventListener(RunLoop::ACTIVATE, *this, &SoundDevice::openFirst);
    });
}

void SoundDevice::openFirst() {
    if (_wasOpen) return;
    open();
    if (!_device) return;
    _wasOpen = true;
    RunLoop::instance().setTimer(*this, 1000, [this] { replaceLost(); }, true);
}

void SoundDevice::replaceLost() {
    if (SDL_GetAudioDeviceStatus(_device) != SDL_AUDIO_STOPPED) return;
    close();
    open();
}

void SoundDevice::open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO)) return;
    SDL_AudioSpec wanted{};
    wanted.freq = SoundClip::RATE;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;  // half as many leave gaps on a busy machine
    wanted.callback = [](void*, Uint8* stream, int bytes) {
        SoundPlayer::instance().mix(reinterpret_cast<float*>(stream),
                                    static_cast<std::size_t>(bytes) / (2 * sizeof(float)));
    };
    _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!_device) return close();
    // Another way to the speakers, such as one past the sound server, would keep that from them when it comes back.
    SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());
    SDL_PauseAudioDevice(_device, 0);
}

SoundDevice::~SoundDevice() {
    close();
}

void SoundDevice::close() {
    if (_device) SDL_CloseAudioDevice(_device);
    _device = 0;
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}
