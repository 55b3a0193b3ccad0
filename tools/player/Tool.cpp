/*
 * Runs the work of a command line program and turns its words into checked numbers. `run` catches
 * what the work throws and prints it, so the checks only throw with a message. They build on each
 * other: `level` calls `count`, which calls `number`.
 */
#include "Tool.h"

#include <cerrno>
#include <cmath>
#include <fstream>
#include <iostream>
#include <stdexcept>

#include "data/CoreConfig.h"
#include "platform/data/Numbers.h"
#include "platform/flow/Clock.h"

namespace tool {

int run(int count, char** arguments, std::string_view usage, const std::function<bool(const Words&)>& work) {
    const Words words(arguments + 1, arguments + count);
    // Help is asked for only by a single word; with others beside it, it goes to the work like the
    // rest.
    if (words == Words{"--help"} || words == Words{"-h"}) {
        std::cout << "usage: " << program_invocation_short_name << ' ' << usage << '\n';
        return 0;
    }
    try {
        return work(words) ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << program_invocation_short_name << ": " << error.what() << '\n';
        return 1;
    }
}

double number(const std::string& text) {
    const double number = toNumber(text);
    if (text.empty() || std::isnan(number)) throw std::runtime_error("'" + text + "' is no number");
    return number;
}

int count(const std::string& text) {
    const double value = number(text);
    // The range comes first, because casting a double that an int can't hold is undefined. "2.5"
    // becomes 2, differs and is refused.
    if (value < 0 || value > 2'000'000'000 || value != static_cast<int>(value)) {
        throw std::runtime_error("'" + text + "' can't be counted");
    }
    return static_cast<int>(value);
}

int level(const std::string& text) {
    const int level = count(text);
    if (level > CoreConfig::MAX_MAP_ID) {
        throw std::runtime_error("there is no level " + text + ", the last one is " +
                                 std::to_string(CoreConfig::MAX_MAP_ID));
    }
    return level;
}

void beginOrdinaryDay() {
    Clock::instance().setSinceEpoch(1'417'392'000'000);
}

void save(const std::string& file, std::string_view content) {
    std::ofstream stream(file, std::ios::binary);
    stream << content;
    // Closing writes out what is still buffered, so a failure there also shows in the test below.
    stream.close();
    if (!stream) throw std::runtime_error("can't write " + file);
}

}  // namespace tool
