/*
 * Checks what DeviceInfo makes of the device: the order of versions, the weak models and the size
 * of the layout. Input and results are static fields, so each test sets the fields of Device
 * first, then calls initialize() and reads DeviceInfo and Param.
 */
#include "data/DeviceInfo.h"

#include <gtest/gtest.h>

#include "data/Param.h"
#include "platform/window/Device.h"

namespace {

TEST(DeviceInfo, ComparesVersionsByTheirFirstThreeParts) {
    // True means not newer than the first argument. A fourth part is ignored, and missing parts
    // don't make a version newer.
    for (const char* version : {"2.2.0", "2.1.9", "1.9.9", "2.2.0.7", "2.2", ""}) {
        EXPECT_TRUE(DeviceInfo::detectAppVersion("2.2.0", version)) << version;
    }
    // Parts compare as numbers: as text, "2.10.0" would come before "2.2.0".
    for (const char* version : {"2.2.1", "2.10.0", "3.0.0"}) {
        EXPECT_FALSE(DeviceInfo::detectAppVersion("2.2.0", version)) << version;
    }
}

TEST(DeviceInfo, KnowsWeakDevices) {
    struct Case {
        const char *manufacturer, *os, *platform;
        bool isWeakAndroid, isWeakIPhone, usesRetina;
    };
    // Only a weak Android device loses the retina size. An unknown Linux version or a newer model
    // isn't weak, and the simulator isn't either, though it names the model iPhone4,1.
    for (const Case& device : {
             Case{"Android Linux", "Linux 2.6.35.7-perf", "Android", true, false, false},
             Case{"Android Linux", "Linux 3.0.8-g1b2c", "Android", false, false, true},
             Case{"Android Linux", "Linux", "Android", false, false, true},
             Case{"Maker iOS", "iPhone OS 7 iPhone4,1", "iOS", false, true, true},
             Case{"Maker iOS", "iPhone OS 7 iPhone5,1", "iOS", false, false, true},
             Case{"Maker iOS", "iPhone OS 7 iPhone9,9", "iOS", false, false, true},
             Case{"Maker iOS", "x86 iPhone4,1", "iOS Simulator", false, false, true},
         }) {
        // The fields keep their values between cases, so a weak device would otherwise spoil the
        // next one.
        Param::GAME_SIZE_USE_RETINA = true;
        DeviceInfo::isLowSpecAndroid = DeviceInfo::isLowSpecIPhone = false;
        Device::manufacturer = device.manufacturer;
        Device::os = device.os;
        DeviceInfo::initialize();
        EXPECT_EQ(DeviceInfo::platform(), device.platform) << device.os;
        EXPECT_EQ(DeviceInfo::isLowSpecAndroid, device.isWeakAndroid) << device.os;
        EXPECT_EQ(DeviceInfo::isLowSpecIPhone, device.isWeakIPhone) << device.os;
        EXPECT_EQ(Param::GAME_SIZE_USE_RETINA, device.usesRetina) << device.os;
    }
}

TEST(DeviceInfo, MakesTheLayoutAsHighAsOneKindOfScreen) {
    // All three heights are set before initialize() works out the layout from the device.
    Device::fullScreenHeight = Device::resolutionY = Device::windowHeight = 1136;
    DeviceInfo::initialize();
    EXPECT_EQ(Param::CONTENT_H, 1136);
    EXPECT_EQ(DeviceInfo::stageScale, 1);
}

}  // namespace
