/*
 * Turns a line of text into a stack of layers that sound together. The text is cut at each +; the
 * first word of a piece picks the layer's class and the rest becomes its settings. Playing hands
 * the same note to the layers in turn, and what they make adds up in one Audio.
 */
#include "Instrument.h"

#include <sstream>

#include "Lines.h"
#include "NoiseLayer.h"
#include "SawLayer.h"
#include "SineLayer.h"
#include "StringLayer.h"

std::unique_ptr<Layer> Layer::make(const std::string& kind, const Settings& settings) {
    if (kind == "sines") return std::make_unique<SineLayer>(settings);
    if (kind == "noise") return std::make_unique<NoiseLayer>(settings);
    if (kind == "string") return std::make_unique<StringLayer>(settings);
    if (kind == "saw") return std::make_unique<SawLayer>(settings);
    throw std::runtime_error("there is no layer '" + kind + "'");
}

Instrument::Instrument(const std::string& description) {
    std::istringstream layers(description);
    for (std::string layer; std::getline(layers, layer, '+');) {
        std::istringstream words(layer);
        std::string kind, settings;
        words >> kind;
        std::getline(words, settings);
        _layers.push_back(Layer::make(kind, Settings(settings)));
    }
}

void Instrument::play(Audio& audio, const Note& note) const {
    for (const auto& layer : _layers) layer->play(audio, note);
}

Instruments readInstruments(const std::string& path) {
    Instruments instruments;
    readLines(path, [&](const std::string& line, const Place&) {
        // The blank stays at the head of the description, where reading by words skips it. Of two
        // lines with the same name the first one counts, since emplace doesn't replace.
        const std::size_t space = line.find_first_of(" \t");
        instruments.emplace(line.substr(0, space), Instrument(line.substr(space)));
    });
    return instruments;
}
