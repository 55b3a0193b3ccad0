#include "windows/BaseSettingWindow.h"

#include "api/SettingAPI.h"
#include "data/TextureName.h"
#include "media/sound/SoundManager.h"
#include "ui/ConfirmEvents.h"

void BaseSettingWindow::_onInit() {
    loadAtlas(TextureName::WINDOW_SETTING);
    _setting = SettingAPI::getInstance().getSetting();
}

// Accounts may have been linked or unlinked elsewhere since the settings were read.
void BaseSettingWindow::_onDestroy() {
    const SettingContext stored = SettingAPI::getInstance().getSetting();
    _setting.fbConnect = stored.fbConnect;
    _setting.twConnect = stored.twConnect;
    SettingAPI::getInstance().saveSetting(_setting);
}

void BaseSettingWindow::addMusicSwitch(double labelX, double switchX, double y) {
    addSwitch("window_setting_root_label_switch_music", labelX, switchX, y, &SettingContext::bgm,
              [](bool isOn) { SoundManager::instance().setMusicEnabled(isOn); });
}

void BaseSettingWindow::addEffectSwitch(double labelX, double switchX, double y) {
    addSwitch("window_setting_root_label_switch_se", labelX, switchX, y, &SettingContext::effect,
              [](bool isOn) { SoundManager::instance().setSoundEffectEnabled(isOn); });
}

void BaseSettingWindow::addVoiceSwitch(double labelX, double switchX, double y) {
    addSwitch("window_setting_root_label_switch_voice", labelX, switchX, y, &SettingContext::voice,
              [](bool isOn) { SoundManager::instance().setVoiceSoundEnabled(isOn); });
}

void BaseSettingWindow::addSwitch(std::string_view label, double labelX, double switchX, double y,
                                  bool SettingContext::*field, Apply apply) {
    addStaticImage(label, labelX, y);
    addSlideSwitch(switchX, y, _setting.*field, [this, field, apply](const SlideSwitchEvent& event) {
        apply(event.isOn);
        _setting.*field = event.isOn;
        event.pass();
    });
}
