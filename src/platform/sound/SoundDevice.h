#pragma once

#include <memory>
#include <thread>

#include "platform/flow/Owner.h"

// What makes the mixed sound heard, also after the system's sound was started late or anew. Without a device the game is
// silent and runs as ever. A sound server may answer late or never, so only a thread of its own waits for it.
class SoundDevice : public Owner {
public:
    SoundDevice();
    ~SoundDevice() override;

private:
    class Speakers;

    std::shared_ptr<Speakers> _speakers;
    std::thread _thread;
};
