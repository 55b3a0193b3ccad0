#pragma once

#include <vector>

#include "Layer.h"

// Partials that die away each at its own pace: `partials` are ratio:level:seconds to a third. `drop` begins so many times
// higher, for `dropTime`; `detune` makes two of each, `width` apart.
class SineLayer : public Layer {
public:
    explicit SineLayer(const Settings& settings);
    void play(Audio& audio, const Note& note) const override;

private:
    struct Partial {
        double ratio, level, decay;
    };
    void add(Audio& audio, const Note& note, const Partial& partial, double side) const;

    std::vector<Partial> _partials;
    double _drop, _dropTime, _detune, _width;
};
