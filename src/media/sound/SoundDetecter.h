#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

class SoundItem;

// A front for short sounds: many pieces may ask for the same one in one step, and it is heard once.
class SoundDetecter {
public:
    static SoundDetecter& instance();

    // Null when it was dropped or is unknown.
    SoundItem* playOneshot(std::string_view id, double startTime = 0, double targetVolume = 1);

    bool enableDetect = true;
    int intervalTime = 10;  // milliseconds

private:
    std::map<std::string, std::int64_t, std::less<>> _times;  // of the last accepted request for each id
};
