/*
 * Works on a copy of the settings, taken in _onInit and handed back for saving in _onDestroy. A
 * switch is tied to one bool of that copy by a member pointer: flipping it applies the change to
 * the sound manager, then notes it in the copy. A subclass with its own _onInit has to call this
 * one before it adds switches, because they take their first position from the copy.
 */
#include "windows/BaseSettingWindow.h"

#include "api/SettingAPI.h"
#include "data/TextureName.h"
#include "media/sound/SoundManager.h"
#include "ui/ConfirmEvents.h"

void BaseSettingWindow::_onInit() {
    loadAtlas(TextureName::WINDOW_SETTING);
    _setting = SettingAPI::getInstance().getSetting();
}

void BaseSettingWindow::_onDestroy() {
    SettingAPI::getInstance().saveKeepingLinks(_setting);
}

void BaseSettingWindow::addMusicSwitch(double x, double y) {
    addSwitch("music", x, y, &SettingContext::bgm, [](bool isOn) { SoundManager::instance().setMusicEnabled(isOn); });
}

void BaseSettingWindow::addEffectSwitch(double x, double y) {
    addSwitch("se", x, y, &SettingContext::effect,
              [](bool isOn) { SoundManager::instance().setSoundEffectEnabled(isOn); });
}

void BaseSettingWindow::addVoiceSwitch(double x, double y) {
    addSwitch("voice", x, y, &SettingContext::voice,
              [](bool isOn) { SoundManager::instance().setVoiceSoundEnabled(isOn); });
}

// Apply is a plain function pointer, so the lambdas passed here must capture nothing.
void BaseSettingWindow::addSwitch(const std::string& name, double x, double y, bool SettingContext::* field,
                                  Apply apply) {
    addLabeledSwitch(name, x, y, _setting.*field, [this, field, apply](const SlideSwitchEvent& event) {
        apply(event.isOn);
        _setting.*field = event.isOn;
        event.pass();
    });
}

SlideSwitch& BaseSettingWindow::addLabeledSwitch(const std::string& name, double x, double y, bool isOn,
                                                 std::function<void(const SlideSwitchEvent&)> onConfirm) {
    constexpr double SWITCH_X = 72;
    addStaticImage("window_setting_root_label_switch_" + name, x, y);
    return addSlideSwitch(x + SWITCH_X, y, isOn, std::move(onConfirm));
}
