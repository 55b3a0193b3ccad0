#pragma once

#include <cstddef>
#include <string>

// What goes over the wire.
struct ServerAnswer {
    int status = 200;
    std::string type = "application/json";
    std::string body = {};

    // Only for faults.
    std::size_t missing = 0;  // bytes that are announced and never sent
    int delay = 0;            // in milliseconds
    bool isSilent = false;
};
