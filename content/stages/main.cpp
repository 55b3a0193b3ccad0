/*
 * Reads all drawings with one reader, in the order given, and writes them as one stage file. This
 * is opened only after the last drawing, so a faulty one leaves it untouched.
 */
#include <exception>
#include <fstream>
#include <iostream>
#include <stdexcept>

#include "StageReader.h"

// usage: make_stages STAGE_FILE DRAWINGS...
int main(int count, char** arguments) {
    if (count < 3) {
        std::cerr << "usage: make_stages STAGE_FILE DRAWINGS...\n";
        return 2;
    }
    try {
        StageReader reader;
        for (int i = 2; i < count; ++i) reader.readFile(arguments[i]);
        std::ofstream file(arguments[1]);
        file << reader.finish().write() << '\n';
        // Closing flushes, so the test below sees late errors too.
        file.close();
        if (!file) throw std::runtime_error(std::string(arguments[1]) + ": can't be written");
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
    return 0;
}
