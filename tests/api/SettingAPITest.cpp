/*
 * Checks that a changed setting is kept and reported as completed while the server is off.
 */
#include "api/SettingAPI.h"

#include "api/Client.h"

namespace {

using SettingAPITest = Client;

TEST_F(SettingAPITest, WhatIsSwitchedIsKeptWithoutTheServer) {
    SettingAPI& settings = SettingAPI::getInstance();
    SettingContext setting = settings.getSetting();
    EXPECT_TRUE(setting.bgm);
    setting.bgm = false;
    server.setOff(true);
    // getSetting() gave a copy, so the change counts only once it is saved.
    EXPECT_TRUE(ask(settings, [&] { settings.saveSetting(setting); })->isCompleted()) << "it never fails";
    EXPECT_FALSE(settings.getSetting().bgm);
}

}  // namespace
