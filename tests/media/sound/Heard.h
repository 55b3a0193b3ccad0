#pragma once

#include <algorithm>
#include <cmath>
#include <vector>

#include "platform/flow/Worker.h"
#include "platform/sound/SoundPlayer.h"

// The loudest sample of the next tenth of a second.
inline double heard() {
    Worker::instance().finishAll();
    std::vector<float> samples(2 * 4410);
    SoundPlayer::instance().mix(samples.data(), 4410);
    float loudest = 0;
    for (const float sample : samples) loudest = std::max(loudest, std::abs(sample));
    return loudest;
}
