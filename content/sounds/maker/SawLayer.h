#pragma once

#include "Layer.h"

// Rich waves through a filter that opens and closes: strings, brass, reeds. `voices` play it `detune` apart and spread by
// `width`; `pulse` makes it hollow. The filter stands at `cutoff` times the pitch, `sweep` times higher for `sweepTime`.
class SawLayer : public Layer {
public:
    explicit SawLayer(const Settings& settings);
    void play(Audio& audio, const Note& note) const override;

private:
    void add(Audio& audio, const Note& note, double side) const;
    double wave(double phase, double step) const;

    double _voices, _detune, _width, _pulse, _cutoff, _sweep, _sweepTime, _damping;
};
