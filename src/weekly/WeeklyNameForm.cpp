/*
 * Lets the player choose an icon and type a name, and sends both when he confirms. The form itself
 * holds the current choice, which taps and text changes update; the text field is a temporary view
 * of the name that can be opened and closed without losing it. The confirming button follows the
 * name and can be touched only while that is not empty.
 */
#include "weekly/WeeklyNameForm.h"

#include "data/Param.h"
#include "data/TextColor.h"
#include "devkit/StringUtil.h"
#include "media/texts/Weekly.h"
#include "platform/flow/RunLoop.h"
#include "ui/NativeAlertDialog.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyApiUtil.h"

namespace {

constexpr int COLUMNS = 5;
constexpr double PITCH = 80, BUTTON_Y = 125;
constexpr double FIELD_WIDTH = 330, FIELD_HEIGHT = 30, TEXT_SIZE = 22;

}  // namespace

WeeklyNameForm::WeeklyNameForm(WindowManager& windows, int iconID, std::string_view name, double fieldY, Saved onSaved)
    : _windows(windows), _iconID(iconID), _name(StringUtil::toAbbrString(name, TextInput::MOST_CHARACTERS, "")),
      _fieldY(fieldY), _onSaved(std::move(onSaved)), _button(WindowButtonType::SMALL, "window_common_button_label_ok") {
    for (int i = 0; i < WeeklyRankingSettingIconButton::COUNT; ++i) {
        auto icon = make<WeeklyRankingSettingIconButton>(i);
        // Five columns around the origin, with integer division giving the row: icon 7 is in
        // column 2 and row 1, so it stands at (0, 40).
        icon->simpleSetup((i % COLUMNS - 2) * PITCH, (i / COLUMNS - 0.5) * PITCH, this, true, "effect_submit_0");
        icon->setCurrent(i == iconID);
        icon->addEventListener(ButtonEvent::TAP, *this, [this, i](const Event&) { iconTapHandler(i); });
        _icons.push_back(std::move(icon));
    }
    _button.simpleSetup(0, BUTTON_Y, this, !WeeklyApiUtil::checkEmptyString(_name), "effect_submit_0");
    _button.addEventListener(ButtonEvent::TAP, *this, [this](const Event&) { submit(); });
    // The field is placed in stage coordinates and does not follow the layout by itself, so it has
    // to be placed again after a resize.
    RunLoop::instance().addEventListener(RunLoop::RESIZE, *this, [this](const Event&) {
        if (_field) placeField();
    });
}

void WeeklyNameForm::openField() {
    if (_field) return;
    _field = make<TextInput>(Rectangle{0, 0, FIELD_WIDTH, FIELD_HEIGHT}, TextInput::Look{TEXT_SIZE, TextColor::NORMAL},
                             _name);
    _field->addEventListener(TextInput::CHANGE, *this, [this](const Event&) { takeText(); });
    placeField();
}

// As the layout lies on the stage.
void WeeklyNameForm::placeField() {
    const Sprite& layout = _windows.effectContainer();
    const double x = (Param::CONTENT_W - FIELD_WIDTH) / 2, y = _fieldY + Param::lowering();
    const Point corner = layout.toStage({x, y});
    _field->moveTo(corner.x, corner.y);
    // The scale is measured by mapping both ends of the field to the stage: if its 330 units cover
    // 495 there, the scale is 1.5.
    _field->setScale((layout.toStage({x + FIELD_WIDTH, y}).x - corner.x) / FIELD_WIDTH);
}

void WeeklyNameForm::closeField() {
    _field.reset();
}

void WeeklyNameForm::takeText() {
    _name = StringUtil::removeReturn(_field->text());
    _button.setTouchable(!WeeklyApiUtil::checkEmptyString(_name));
}

void WeeklyNameForm::iconTapHandler(int iconID) {
    _iconID = iconID;
    for (int i = 0; i < WeeklyRankingSettingIconButton::COUNT; ++i) {
        _icons[static_cast<std::size_t>(i)]->setCurrent(i == iconID);
    }
}

void WeeklyNameForm::submit() {
    // Checked again because submit is public and can be reached without the button.
    if (WeeklyApiUtil::checkEmptyString(_name)) {
        return NativeAlertDialog::show(*this, {.title = StringBuilder::weeklySettingName(),
                                               .message = StringBuilder::weeklyNicknameSettingFailed()});
    }
    WeeklyApiUtil::setNickNameUtil(_windows, _iconID, _name,
                                   OnResult(*this, [this, icon = _iconID, name = _name] { _onSaved(icon, name); }));
}
