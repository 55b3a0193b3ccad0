#pragma once

#include "platform/flow/Owner.h"

// What makes the mixed sound heard, also after the system's sound was started late or anew. Without a device the game is
// silent and runs as ever.
class SoundDevice : public Owner {
public:
    SoundDevice();
    ~SoundDevice() override;

private:
    void openFirst();
    void open();
    void close();
    void replaceLost();

    unsigned _device = 0;
    bool _wasOpen = false;
};
