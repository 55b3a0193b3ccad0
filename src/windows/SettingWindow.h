#pragma once

#include "ui/WindowId.h"
#include "windows/BaseSettingWindow.h"

// All that the player can switch, his linked accounts, and the ways to what is read seldom.
class SettingWindow : public BaseSettingWindow {
public:
    explicit SettingWindow(WindowManager& manager) : BaseSettingWindow(manager, WindowId::SETTING) {}

protected:
    void _onInit() override;
    void _onDestroy() override;

private:
    void addSwitches();
    void addButtons();
    void addVersion();

    void changeNotification(const SlideSwitchEvent& event);
    void endNotification();

    enum class Network { FACEBOOK, TWITTER };
    void changeLink(Network network, bool isOn);  // the player has one network at most
    void link(Network network);
    void unlink(Network network, std::function<void(bool isLinked)> then);
    void showLinks(bool hasLinked);  // as they are stored now

    SlideSwitch *_notification = nullptr, *_facebook = nullptr, *_twitter = nullptr;
    bool _isWaitingForPlatform = false;
};
