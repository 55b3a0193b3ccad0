#pragma once

#include "Layer.h"

// A plucked string: a wave that runs to and fro and loses its edge. `ring` is the seconds it sounds, `dull` from 0 (steel)
// to 0.5 (nylon), `bright` how many overtones the finger wakes, `pick` the place where it plucks.
class StringLayer : public Layer {
public:
    explicit StringLayer(const Settings& settings);
    void play(Audio& audio, const Note& note) const override;

private:
    std::vector<double> pluck(std::size_t length, unsigned seed) const;

    double _ring, _dull, _bright, _pick;
};
