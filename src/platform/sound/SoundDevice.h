#pragma once

// What makes the mixed sound heard. Without a device the game is silent and runs as ever.
class SoundDevice {
public:
    SoundDevice();
    ~SoundDevice();
    SoundDevice(const SoundDevice&) = delete;
    SoundDevice& operator=(const SoundDevice&) = delete;

private:
    unsigned _device = 0;
};
