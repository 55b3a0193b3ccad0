/*
 * Reads a song line by line. Lines before the first [name] belong to the head; after it, each line
 * is a part of the section opened last. Chords are checked while reading, whereas the words of
 * other parts are kept as they are until they are played.
 */
#include "SongText.h"

#include <sstream>

#include "Pitch.h"

SongText::SongText(const std::string& path) {
    Section* section = nullptr;
    readLines(path, [&](const std::string& line, const Place& place) {
        if (line.front() == '[') {
            // The pointer stays valid while sections are added, since a map doesn't move its
            // elements. A name that comes again adds parts to the same section.
            section = &sections[line.substr(1, line.find(']') - 1)];
        } else if (section) {
            section->push_back(readPart(line));
            section->back().place = place;
        } else {
            readHead(line);
        }
    });
}

void SongText::readHead(const std::string& line) {
    std::istringstream words(line);
    std::string name;
    words >> name;
    if (name == "order") {
        // Several order lines add up, while another name given twice keeps its last value.
        for (std::string one; words >> one;) order.push_back(one);
    } else {
        std::string value;
        words >> value;
        head[name] = numberIn(value);
    }
}

SongText::Part SongText::readPart(const std::string& line) {
    const std::size_t colon = line.find(':');
    if (colon == std::string::npos) throw std::runtime_error("a part has a colon before its bars");
    Part part;
    std::string echo;
    std::istringstream words(line.substr(0, colon));
    words >> part.kind;
    if (part.kind != "chords" && !(words >> part.instrument >> part.volume)) {
        throw std::runtime_error("a part has an instrument and a volume");
    }
    // The pan may be missing and is then 0, but "dry" is only seen after a number: a failed read
    // stops the stream, and echo stays empty.
    words >> part.pan >> echo;
    part.isDry = echo == "dry";
    std::istringstream bars(line.substr(colon + 1));
    for (std::string bar; std::getline(bars, bar, '|');) {
        std::istringstream steps(bar);
        // Added even if no step follows, so that a blank bar is silent and those after it keep
        // their places.
        part.bars.emplace_back();
        for (std::string step; steps >> step;) {
            if (part.kind == "chords") readChord(step);  // what is none is told here
            part.bars.back().push_back(step);
        }
    }
    return part;
}
