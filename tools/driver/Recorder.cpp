/*
 * Collects the game's sound as 16-bit samples, one frame's worth on each ENTER_FRAME from start()
 * on, until save() stops listening and writes them behind a WAV header.
 */
#include "Recorder.h"

#include "platform/flow/RunLoop.h"
#include "platform/flow/Worker.h"
#include "platform/sound/SoundPlayer.h"
#include "player/Tool.h"

void Recorder::start() {
    Worker::instance().finishAll();
    RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &Recorder::listen);
}

void Recorder::listen() {
    Worker::instance().finishAll();  // frames come faster here than they last
    constexpr std::size_t FRAMES = SoundClip::RATE / RunLoop::FRAMES_PER_SECOND;
    float heard[2 * FRAMES];
    SoundPlayer::instance().mix(heard, FRAMES);
    for (const float sample : heard) _samples.push_back(static_cast<std::int16_t>(sample * 32767));
}

void Recorder::save(const std::string& file) {
    RunLoop::instance().removeEventListener(RunLoop::ENTER_FRAME, *this, &Recorder::listen);
    const auto size = static_cast<std::uint32_t>(2 * _samples.size());
    const std::uint32_t head[]{
        0x46464952,      size + 36,           0x45564157, 0x20746D66, 16,  0x00020001,
        SoundClip::RATE, 4 * SoundClip::RATE, 0x00100004, 0x61746164, size};  // RIFF, 16 bits, left and right
    std::string wave(reinterpret_cast<const char*>(head), sizeof head);
    // std::exchange leaves _samples empty for the next recording, while the vector it returns
    // lives until the append is done. The size had to be taken earlier, as it would be 0 by now.
    wave.append(reinterpret_cast<const char*>(std::exchange(_samples, {}).data()), size);
    tool::save(file, wave);
}
