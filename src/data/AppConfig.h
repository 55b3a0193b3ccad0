#pragma once

#include <string>

// Which build this is; the application descriptor says it at the start.
struct AppConfig {
    static inline std::string VERSION = "2.7.0";
    static inline std::string MANIFEST_VERSION;  // of the files that are downloaded; empty until it is known
};
