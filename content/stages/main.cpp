#include <exception>
#include <fstream>
#include <iostream>

#include "StageReader.h"

// usage: make_stages DRAWINGS STAGE_FILE
int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "usage: make_stages DRAWINGS STAGE_FILE\n";
        return 2;
    }
    try {
        std::ifstream drawings(arguments[1]);
        StageReader reader;
        for (std::string line; std::getline(drawings, line);) reader.readLine(line);
        std::ofstream file(arguments[2]);
        file << reader.finish().write() << '\n';
        file.close();
        return file ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << arguments[1] << ": " << error.what() << '\n';
        return 1;
    }
}
