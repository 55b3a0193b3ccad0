/*
 * Filters random numbers around a center and shapes them with the envelope, sample by sample. low
 * and band are the filter's memory through the note, so its samples must be made in order.
 */
#include "NoiseLayer.h"

#include <numbers>

#include "Noise.h"

NoiseLayer::NoiseLayer(const Settings& settings)
    : Layer(settings), _ratio(settings.number("ratio", 1)), _center(settings.number("center", 0)),
      _narrow(settings.number("narrow", 1)) {}

void NoiseLayer::play(Audio& audio, const Note& note) const {
    const std::size_t first = firstSample(note), count = numSamples(note);
    // Seeded by the starting sample: the same song gives the same noise each time, while notes
    // that start at different moments mostly differ.
    Noise noise(static_cast<unsigned>(first) % 99991 + 7);
    double low = 0, band = 0, soft = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const double time = static_cast<double>(i) / RATE;
        const double center = _center > 0 ? _center : _ratio * hertz(note, time);
        // The limit of 11000 hertz keeps speed below about 0.77, however high the note.
        const double speed = 2 * std::sin(std::numbers::pi * std::min(11000.0, center) / (2 * RATE));
        for (int pass = 0; pass < 2; ++pass) {  // at twice the rate the filter is steady up to the top
            low += speed * band;
            band += speed * (noise.next() - low - _narrow * band);
        }
        const double loud = note.volume * _level * envelope(time, note.length);
        soft += (band - soft) * 0.5;  // less of the hiss above
        audio.add(first + i, soft * loud, note.pan);
    }
}
