#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "platform/flow/Owner.h"

// Keeps what a player would hear, frame by frame.
class Recorder : public Owner {
public:
    void start();
    void save(const std::string& file);  // as a WAV, and stops

private:
    void listen();

    std::vector<std::int16_t> _samples;
};
