/*
 * Copies the measurements of the device, derives the platform from them and sets the switches in
 * Param that spare weak devices. The platform must be known first, as it decides which test for
 * weakness is made: the kernel version on Android, the model's memory on iOS. The desktop gets a
 * stage size of its own instead.
 */
#include "data/DeviceInfo.h"

#include <algorithm>
#include <array>
#include <limits>
#include <utility>

#include "data/Param.h"
#include "platform/data/Numbers.h"
#include "platform/window/Device.h"

namespace {

constexpr std::string_view LAST_WEAK_ANDROID = "2.6.35";  // a kernel version
constexpr int WEAK_IPHONE_MEMORY = 512;

// clang-format off
constexpr std::array<std::pair<std::string_view, int>, 17> IPHONE_MEMORY{{
    {"iPod4,1", 256},    {"iPod5,1", 512},    {"iPhone2,1", 256},  {"iPhone3,1", 512},  {"iPhone3,2", 512},
    {"iPhone4,1", 512},  {"iPhone5,1", 1024}, {"iPad1,1", 256},    {"iPad2,1", 512},    {"iPad2,2", 512},
    {"iPad2,3", 512},    {"iPad2,4", 512},    {"iPad2,5", 512},    {"iPad3,1", 1024},   {"iPad3,2", 1024},
    {"iPad3,3", 1024},   {"iPad3,4", 1024},
}};
// clang-format on

std::string_view platformOf(std::string_view manufacturer, std::string_view os) {
    if (manufacturer.find("Android") != manufacturer.npos) return DeviceInfo::ANDROID;
    if (manufacturer.find("iOS") == manufacturer.npos) return DeviceInfo::DESKTOP;
    // A simulator runs on the processor of a desktop computer, which shows in the name of its
    // system.
    return os.find("x86") != os.npos ? DeviceInfo::IOS_SIMULATOR : DeviceInfo::IOS;
}

// The second word of a text such as "Linux 3.4.0-perf-g12ab", up to its first dash.
std::string_view kernelVersion(std::string_view os) {
    const std::size_t space = os.find(' ');
    // The empty result makes initialize() skip the Android test, so such a device keeps the
    // settings for a strong one.
    if (space == os.npos) return {};
    os.remove_prefix(space + 1);
    return os.substr(0, os.find_first_of(" -"));
}

std::array<unsigned, 3> versionParts(std::string_view version) {
    std::array<unsigned, 3> parts{};
    for (unsigned& part : parts) {
        const std::size_t dot = version.find('.');
        part = toUint(version.substr(0, dot));
        // At the last part there is no dot left, and npos + 1 would wrap to 0 and read that part
        // again.
        version = dot == version.npos ? std::string_view() : version.substr(dot + 1);
    }
    return parts;
}

}  // namespace

void DeviceInfo::initialize() {
    _stageWidth = Device::fullScreenWidth;
    _stageHeight = Device::fullScreenHeight;
    _screenResolutionX = Device::resolutionX;
    _screenResolutionY = Device::resolutionY;
    _screenDpi = Device::dotsPerInch;
    _os = Device::os;
    _manufacturer = Device::manufacturer;
    _platform = platformOf(_manufacturer, _os);
    // The smaller ratio lets the whole layout fit: 1080 × 1920 gives 1.6875 and 2, so 1.6875. This
    // comes before the desktop's stage size is replaced below, so there it still refers to the
    // full screen.
    stageScale = std::min(_stageWidth / 640.0, _stageHeight / 960.0);

    if (const auto version = kernelVersion(_os); _platform == ANDROID && !version.empty()) {
        // Kernel 2.6.35 itself still counts as weak, 3.4.0 doesn't.
        isLowSpecAndroid = detectAndroidVersion(LAST_WEAK_ANDROID, version);
        Param::MAP_SIZE_USE_RETINA = Param::GAME_SIZE_USE_RETINA = !isLowSpecAndroid;
        Param::GAME_DOUBLE_PERSON_EFFECT_LAYER = !isLowSpecAndroid;
    } else if (_platform == IOS) {
        isLowSpecIPhone = detectIPhoneGeneration(WEAK_IPHONE_MEMORY);
        // A weak iPhone gives up the fine pictures of the map but not those of the game, unlike a
        // weak Android device.
        Param::MAP_SIZE_USE_RETINA = !isLowSpecIPhone;
    } else if (_platform == DESKTOP) {
        _stageWidth = Param::CONTENT_W;
        _stageHeight = Device::windowHeight;
    }
    if (_screenResolutionX == 640 && _screenResolutionY == 1136) Param::CONTENT_H = _stageHeight;
}

bool DeviceInfo::detectAndroidVersion(std::string_view targetVersion, std::string_view version) {
    // Arrays compare part by part as numbers, so 2.10.0 is above 2.9.0, which a comparison of
    // texts would get wrong.
    return versionParts(version) <= versionParts(targetVersion);
}

bool DeviceInfo::detectIPhoneGeneration(int targetMemory) {
    const auto isNamed = [](const auto& model) { return _os.find(model.first) != _os.npos; };
    const auto model = std::ranges::find_if(IPHONE_MEMORY, isNamed);
    // A model that isn't in the table counts as having unlimited memory, so new devices aren't
    // held to be weak. With a target of 512, "iPad2,1" is weak and "iPhone5,1" with 1024 isn't.
    return targetMemory >= (model == IPHONE_MEMORY.end() ? std::numeric_limits<int>::max() : model->second);
}
