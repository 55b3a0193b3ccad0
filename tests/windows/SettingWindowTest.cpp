#include "WindowsTest.h"
#include "api/SettingAPI.h"
#include "data/tables/Setting.h"

namespace {

TEST_F(WindowsTest, WhatIsSwitchedIsKeptBesideALinkThatWasMadeMeanwhile) {
    windows.showGameSettingWindow(true);
    wait(1);
    SettingContext linked = SettingAPI::getInstance().getSetting();
    ASSERT_TRUE(linked.bgm && !linked.twConnect);
    tap(340, 160);
    linked.twConnect = true;
    Setting::saveFromContext(linked);
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_FALSE(SettingAPI::getInstance().getSetting().bgm);
    EXPECT_TRUE(SettingAPI::getInstance().getSetting().effect);
    EXPECT_TRUE(SettingAPI::getInstance().getSetting().twConnect);
}

}  // namespace
