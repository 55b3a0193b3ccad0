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

    void addMusicSwitch(double labelX, double switchX, double y);
    void addEffectSwitch(double labelX, double switchX, double y);
    void addVoiceSwitch(double labelX, double switchX, double y);

    SettingContext _setting;

private:
    using Apply = void (*)(bool isOn);
    void addSwitch(std::string_view label, double labelX, double switchX, double y, bool SettingContext::*field,
                   Apply apply);
};
