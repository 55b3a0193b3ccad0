/*
 * Reads texts line by line and makes errors tell where they arose. Blank lines and those with #
 * are skipped but counted, so the number matches what an editor shows. The callback runs inside
 * Place::run(), which puts file and line before the message.
 */
#include "Lines.h"

#include <cmath>
#include <fstream>

#include "platform/data/Numbers.h"

void Place::run(const std::function<void()>& work) const {
    try {
        work();
    } catch (const std::exception& error) {
        throw std::runtime_error(file + ":" + std::to_string(line) + ": " + error.what());
    }
}

void readLines(const std::filesystem::path& file,
               const std::function<void(const std::string& line, const Place& place)>& read) {
    std::ifstream lines(file);
    if (!lines) throw std::runtime_error("can't read " + file.string());
    Place place{file.string()};
    for (std::string line; std::getline(lines, line);) {
        ++place.line;
        if (!line.empty() && line.front() != '#') place.run([&] { read(line, place); });
    }
}

double numberIn(const std::string& text) {
    const double number = toNumber(text);
    if (text.empty() || std::isnan(number)) throw std::runtime_error("'" + text + "' is no number");
    return number;
}
