#include "SongText.h"

#include <fstream>
#include <sstream>
#include <stdexcept>

SongText::SongText(const std::string& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error("can't read " + path);
    Section* section = nullptr;
    for (std::string line; std::getline(file, line);) {
        if (line.empty() || line.front() == '#') continue;
        if (line.front() == '[') {
            section = &sections[line.substr(1, line.find(']') - 1)];
        } else if (section) {
            section->push_back(readPart(line));
        } else {
            readHead(line);
        }
    }
}

void SongText::readHead(const std::string& line) {
    std::istringstream words(line);
    std::string name;
    words >> name;
    if (name == "order") {
        for (std::string one; words >> one;) order.push_back(one);
    } else {
        words >> head[name];
    }
}

SongText::Part SongText::readPart(const std::string& line) {
    const std::size_t colon = line.find(':');
    if (colon == std::string::npos) throw std::runtime_error("no part: " + line);
    Part part;
    std::string echo;
    std::istringstream words(line.substr(0, colon));
    words >> part.kind >> part.instrument >> part.volume >> part.pan >> echo;
    part.isDry = echo == "dry";
    std::istringstream bars(line.substr(colon + 1));
    for (std::string bar; std::getline(bars, bar, '|');) {
        std::istringstream steps(bar);
        part.bars.emplace_back();
        for (std::string step; steps >> step;) part.bars.back().push_back(step);
    }
    return part;
}
