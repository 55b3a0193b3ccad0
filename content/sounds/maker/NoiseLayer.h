#pragma once

#include "Layer.h"

// Noise around `ratio` times the note's pitch, or around `center` hertz; `narrow` from 0.1 whistles to 2 hisses.
class NoiseLayer : public Layer {
public:
    explicit NoiseLayer(const Settings& settings);
    void play(Audio& audio, const Note& note) const override;

private:
    double _ratio, _center, _narrow;
};
