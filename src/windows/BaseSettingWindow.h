#pragma once

#include "data/SettingContext.h"
#include "ui/BaseWindow.h"
#include "ui/WindowType.h"

// Holds the player's settings while he switches them: each takes effect at once, and all are kept when the window goes.
class BaseSettingWindow : public BaseWindow {
protected:
    BaseSettingWindow(WindowManager& manager, std::string_view windowId)
        : BaseWindow(manager, windowId, WindowType::MENU) {}

    void _onInit() override;
    void _onDestroy() override;

    void addMusicSwitch(double x, double y);
    void addEffectSwitch(double x, double y);
    void addVoiceSwitch(double x, double y);

    // On a card that tells what it is for; the place is the card's middle.
    SlideSwitch& addLabeledSwitch(const std::string& name, double x, double y, bool isOn,
                                  std::function<void(const SlideSwitchEvent&)> onConfirm);

    SettingContext _setting;

private:
    using Apply = void (*)(bool isOn);
    void addSwitch(const std::string& name, double x, double y, bool SettingContext::* field, Apply apply);
};
