#pragma once

#include "platform/flow/Owner.h"

// What makes the mixed sound heard. Without a device the game is silent and runs as ever.
class SoundDevice : public Owner {
public:
    SoundDevice();
    ~SoundDevice() override;

private:
    void open();

    unsigned _device = 0;
};
