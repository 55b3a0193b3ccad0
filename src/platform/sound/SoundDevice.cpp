#include "platform/sound/SoundDevice.h"

#include <SDL.h>
#include <pulse/error.h>
#include <pulse/simple.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <string>
#include <string_view>

#include "platform/flow/RunLoop.h"
#include "platform/sound/SoundPlayer.h"

namespace {

constexpr std::chrono::seconds BETWEEN_LOOKS{1}, PATIENCE_AT_THE_END{1};
constexpr std::size_t FRAMES = 1024;  // at once; half as many leave gaps on a busy machine
constexpr std::string_view SERVER = "pulseaudio";

std::string chosenDriver() {
    const char* const driver = SDL_GetHint(SDL_HINT_AUDIODRIVER);
    return driver ? driver : "";
}

}  // namespace

// All that its thread uses: where the system holds that up, it outlives the game.
class SoundDevice::Speakers {
public:
    void run();
    void lookAgain();
    bool end();  // false where it takes too long

private:
    void playOnServer();                           // as long as it can be heard
    void playBySDL();                              // the same past a server
    bool mix(float* samples, std::size_t frames);  // false, and silence, at the end
    bool endsWithin(std::chrono::seconds time);

    std::mutex _lock;
    std::condition_variable _changed;
    bool _isCalled = false, _isEnding = false, _isOver = false;

    // What was heard once stays in use: another one, such as one past the sound server, would keep the speakers from that
    // when it comes back.
    std::string _driver = chosenDriver();
};

SoundDevice::SoundDevice() : _speakers(std::make_shared<Speakers>()), _thread([it = _speakers] { it->run(); }) {
    RunLoop::instance().addEventListener(RunLoop::ACTIVATE, *this, [this](const Event&) { _speakers->lookAgain(); });
}

SoundDevice::~SoundDevice() {
    _speakers->end() ? _thread.join() : _thread.detach();
}

void SoundDevice::Speakers::run() {
    SDL_SetThreadPriority(SDL_THREAD_PRIORITY_TIME_CRITICAL);
    const auto isCalled = [this] { return _isCalled; };
    std::unique_lock guard(_lock);
    while (!_isEnding) {
        _isCalled = false;
        guard.unlock();
        if (_driver.empty() || _driver == SERVER) playOnServer();
        if (_driver != SERVER) playBySDL();
        guard.lock();
        if (_driver.empty()) {
            _changed.wait(guard, isCalled);
        } else {
            _changed.wait_for(guard, BETWEEN_LOOKS, isCalled);
        }
    }
    SDL_TLSCleanup();  // which SDL does only for threads of its own
    _isOver = true;
    _changed.notify_all();
}

void SoundDevice::Speakers::lookAgain() {
    const std::lock_guard guard(_lock);
    _isCalled = true;
    _changed.notify_all();
}

bool SoundDevice::Speakers::end() {
    std::unique_lock guard(_lock);
    _isCalled = _isEnding = true;
    _changed.notify_all();
    return _changed.wait_for(guard, PATIENCE_AT_THE_END, [this] { return _isOver; });
}

// Not by SDL, which crashes as soon as the server has no output at all.
void SoundDevice::Speakers::playOnServer() {
    constexpr pa_sample_spec FORMAT{PA_SAMPLE_FLOAT32NE, SoundClip::RATE, 2};
    constexpr auto ANY = static_cast<std::uint32_t>(-1);
    std::array<float, 2 * FRAMES> samples{};
    const pa_buffer_attr room{ANY, sizeof(samples) * 3 / 2, ANY, ANY, ANY};  // the half lasts until this thread wakes
    int error = 0;
    pa_simple* const stream =
        pa_simple_new(nullptr, "ロメカ", PA_STREAM_PLAYBACK, nullptr, "ロメカ", &FORMAT, nullptr, &room, &error);
    if (stream || error == PA_ERR_NOENTITY || error == PA_ERR_TIMEOUT) _driver = SERVER;
    if (!stream) return;
    while (mix(samples.data(), FRAMES) && pa_simple_write(stream, samples.data(), sizeof(samples), nullptr) == 0) {}
    pa_simple_free(stream);
}

// Without SDL_InitSubSystem, which counts without a lock what the window's thread counts, too.
void SoundDevice::Speakers::playBySDL() {
    if (SDL_AudioInit(_driver.empty() ? "alsa" : _driver.c_str())) return;
    SDL_AudioSpec wanted{};
    wanted.freq = SoundClip::RATE;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = FRAMES;
    wanted.userdata = this;
    wanted.callback = [](void* speakers, Uint8* stream, int bytes) {
        static_cast<Speakers*>(speakers)->mix(reinterpret_cast<float*>(stream),
                                              static_cast<std::size_t>(bytes) / (2 * sizeof(float)));
    };
    if (const SDL_AudioDeviceID device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0)) {
        _driver = SDL_GetCurrentAudioDriver();
        SDL_PauseAudioDevice(device, 0);
        while (SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED && !endsWithin(BETWEEN_LOOKS)) {}
    }
    SDL_AudioQuit();
}

bool SoundDevice::Speakers::mix(float* samples, std::size_t frames) {
    const std::lock_guard guard(_lock);
    if (_isEnding) {
        std::fill_n(samples, 2 * frames, 0.0F);  // the player may be gone
    } else {
        SoundPlayer::instance().mix(samples, frames);
    }
    return !_isEnding;
}

bool SoundDevice::Speakers::endsWithin(std::chrono::seconds time) {
    std::unique_lock guard(_lock);
    return _changed.wait_for(guard, time, [this] { return _isEnding; });
}
