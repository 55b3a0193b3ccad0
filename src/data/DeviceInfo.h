#pragma once

#include <string>
#include <string_view>

// What the game runs on. Measured once, before anything is shown.
class DeviceInfo {
public:
    static constexpr std::string_view IOS = "iOS";
    static constexpr std::string_view IOS_SIMULATOR = "iOS Simulator";
    static constexpr std::string_view ANDROID = "Android";
    static constexpr std::string_view DESKTOP = "Desktop";

    DeviceInfo() = delete;

    static void initialize();  // also switches what weak devices do without

    static int stageWidth() { return _stageWidth; }
    static int stageHeight() { return _stageHeight; }
    static int screenResolutionX() { return _screenResolutionX; }
    static int screenResolutionY() { return _screenResolutionY; }
    static int screenDpi() { return _screenDpi; }
    static std::string_view platform() { return _platform; }
    static const std::string& os() { return _os; }
    static const std::string& manufacturer() { return _manufacturer; }
    static bool isDeskTop() { return _platform == DESKTOP; }
    static bool isAndroid() { return _platform == ANDROID; }

    static inline double stageScale = 1;  // from the 640 × 960 layout to the full screen
    static inline bool isLowSpecAndroid = false;
    static inline bool isLowSpecIPhone = false;

    // Whether a version such as "2.10.0" is at most the target. Parts after the third don't count.
    static bool detectAndroidVersion(std::string_view targetVersion, std::string_view version);
    static bool detectAppVersion(std::string_view targetVersion, std::string_view version) {
        return detectAndroidVersion(targetVersion, version);
    }
    static bool detectIPhoneGeneration(int targetMemory);  // whether the device has at most so many megabytes

private:
    static inline int _stageWidth = 640, _stageHeight = 960;
    static inline int _screenResolutionX = 0, _screenResolutionY = 0, _screenDpi = 0;
    static inline std::string_view _platform = DESKTOP;
    static inline std::string _os, _manufacturer;
};
