#pragma once

#include "platform/flow/Owner.h"

// What makes the mixed sound heard, also after the system's sound was started anew. Without a device the game is silent and
// runs as ever.
class SoundDevice : public Owner {
public:
    SoundDevice();
    ~SoundDevice() override;

private:
    void open();
    void close();
    void replaceLost();

    unsigned _device = 0;
};
