#include "platform/sound/SoundDevice.h"

#include <SDL.h>

#include "platform/flow/RunLoop.h"
#include "platform/sound/SoundPlayer.h"

// Reaching the system's mixer may take long, so the first picture goes before it.
SoundDevice::SoundDevice() {
    RunLoop::instance().setTimer(*this, 50, [this] { open(); });
}

void SoundDevice::open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO)) return;
    SDL_AudioSpec wanted{};
    wanted.freq = SoundClip::RATE;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 512;
    wanted.callback = [](void*, Uint8* stream, int bytes) {
        SoundPlayer::instance().mix(reinterpret_cast<float*>(stream),
                                    static_cast<std::size_t>(bytes) / (2 * sizeof(float)));
    };
    _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (_device) SDL_PauseAudioDevice(_device, 0);
}

SoundDevice::~SoundDevice() {
    if (_device) SDL_CloseAudioDevice(_device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}
