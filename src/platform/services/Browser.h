#pragma once

#include <string>
#include <vector>

// Opens pages in the system's browser or store. Other kinds of addresses are refused, since some come from a server.
class Browser {
public:
    static Browser& instance();

    bool open(const std::string& address);

    // For tests: nothing is opened, only noted.
    bool isSilent = false;
    std::vector<std::string> opened;
};
