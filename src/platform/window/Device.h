#pragma once

#include <string>

// What the machine says of itself. The window fills it in before the game starts; a test sets what it likes.
struct Device {
    static inline std::string manufacturer = "Desktop";
    static inline std::string os = "Linux";
    static inline int fullScreenWidth = 640, fullScreenHeight = 960;
    static inline int windowHeight = 960;  // where the width counts 640
    static inline int resolutionX = 640, resolutionY = 960;
    static inline int dotsPerInch = 96;
};
