/*
 * Taps what the settings windows offer and looks at what follows: stored settings, silenced
 * sounds, other windows, dialogs and opened pages. A table ties the label of each switch to its
 * field in SettingContext and to a sound, so that one loop can check that a tap changes its own
 * setting and none of the others. Where stored settings are compared, the window is closed first.
 */
#include <span>

#include "../media/sound/Heard.h"
#include "WindowsTest.h"
#include "api/SettingAPI.h"
#include "data/tables/Setting.h"
#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"
#include "platform/data/Settings.h"
#include "platform/services/Browser.h"
#include "platform/services/PlatformScreens.h"
#include "platform/window/AlertDialogs.h"

namespace {

using SettingWindowTest = WindowsTest;

struct Switch {
    std::string label;
    // A pointer to a member, so that the same entry can read its switch out of whichever context
    // is at hand.
    bool SettingContext::* field;
    void (*play)();  // a sound that it silences, if any
};
// The order matters: the window shown during a play is tested with the first three only, so the
// notification switch has to stay last.
const Switch SWITCHES[]{
    {"music", &SettingContext::bgm, [] { SoundManager::instance().playLoop("loop_map", false); }},
    {"se", &SettingContext::effect, [] { SoundManager::instance().playOneshot("effect_submit_0"); }},
    {"voice", &SettingContext::voice, VoiceUtil::enterShopVoice},
    {"notification", &SettingContext::notification, nullptr},
};

// Anything above 0.001 counts as heard. Afterwards the loops are stopped and the output is read
// until it is silent, or the rest of this sound would be taken for the next one.
bool isHeard(void (*play)()) {
    play();
    const bool isLoud = heard() > 0.001;
    SoundManager::instance().stopLoop({}, false);
    while (heard() > 0) {}
    return isLoud;
}

TEST_F(SettingWindowTest, EachSwitchChangesWhatItsLabelSays) {
    SoundManager::instance().load();
    for (const bool isInPlay : {false, true}) {
        const auto tapSwitch = [&](const Switch& one) {
            isInPlay ? windows.showGameSettingWindow(true) : windows.showSettingWindow();
            wait(2);
            tapSwitchBeside("window_setting_root_label_switch_" + one.label);
            windows.topWindow()->requireClosing();
            wait(2);
        };
        for (const Switch& tapped : std::span(SWITCHES).first(isInPlay ? 3 : 4)) {
            SCOPED_TRACE(tapped.label);
            tapSwitch(tapped);
            const SettingContext stored = SettingAPI::getInstance().getSetting();
            for (const Switch& other : SWITCHES) {
                // All switches start on, so only the tapped one may be off: after "se", effect is
                // false and the other three are true. Comparing addresses works because both loops
                // walk the same array.
                EXPECT_EQ(stored.*other.field, &other != &tapped) << other.label;
                if (other.play) {
                    EXPECT_EQ(isHeard(other.play), &other != &tapped) << other.label;
                }
            }
            // Switched back on, so that the next round starts with everything on again.
            tapSwitch(tapped);
        }
    }
}

TEST_F(SettingWindowTest, EachSettingLeadsWhereItSays) {
    const auto tapSetting = [this](const std::string& name) {
        windows.showSettingWindow();
        wait(2);
        // These names have a switch beside their label, whereas the others are pictures that are
        // tapped themselves.
        if (name.starts_with("label_switch")) {
            tapSwitchBeside("window_setting_root_" + name);
        } else {
            tapPicture("window_setting_root_button_label_" + name);
        }
        wait(2);
    };
    for (const auto& [name, window] :
         {std::pair("howto", WindowId::HOWTO), {"news", WindowId::NEWS}, {"others", WindowId::OTHERS}}) {
        tapSetting(name);
        EXPECT_EQ(windows._currentWindowId, window);
    }
    windows.showGameSettingWindow(true);
    wait(2);
    tapPicture("window_setting_root_button_label_howto");
    EXPECT_EQ(windows._currentWindowId, WindowId::HOWTO);
    tapSetting("inquiry");
    // Where the platform has nothing to show, a dialog says so.
    EXPECT_EQ(PlatformScreens::instance().opened, std::vector{PlatformScreen::CONTACT});
    // Each round first presses away the dialog of the tap before it: that of "inquiry" before
    // "logout", that of "logout" before "privacy". The last one is pressed away after the loop.
    for (const char* const name : {"logout", "privacy"}) {
        ASSERT_TRUE(AlertDialogs::instance().current());
        AlertDialogs::instance().press(0);
        tapSetting(name);
    }
    ASSERT_TRUE(AlertDialogs::instance().current());
    AlertDialogs::instance().press(0);
    // A reference, so it also shows the pages that later taps open.
    const std::vector<std::string>& pages = Browser::instance().opened;
    // Once an address is set, the button that led to a dialog before opens a page instead.
    Settings::instance().set("platform.privacyPage", "https://privacy");
    tapSetting("privacy");
    EXPECT_EQ(pages, std::vector<std::string>{"https://privacy"});
    tapSetting("label_switch_twitter");
    ASSERT_EQ(pages.size(), 2U);
    EXPECT_NE(pages.back().find("oauth"), std::string::npos);
    tapSetting("label_switch_facebook");
    EXPECT_TRUE(AlertDialogs::instance().current());
}

TEST_F(SettingWindowTest, WhatIsSwitchedIsKeptBesideALinkThatWasMadeMeanwhile) {
    windows.showGameSettingWindow(true);
    wait(1);
    SettingContext linked = SettingAPI::getInstance().getSetting();
    ASSERT_TRUE(linked.bgm && !linked.twConnect);
    tap(340, 160);
    linked.twConnect = true;
    // This context was read before the tap, so it still has the music on, and now the link too.
    // Closing the window must put its own change over it and yet keep twConnect.
    Setting::saveFromContext(linked);
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_FALSE(SettingAPI::getInstance().getSetting().bgm);
    EXPECT_TRUE(SettingAPI::getInstance().getSetting().effect);
    EXPECT_TRUE(SettingAPI::getInstance().getSetting().twConnect);
}

}  // namespace
