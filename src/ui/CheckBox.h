/*
 * Translates the hooks of a button into CheckBoxEvents that carry a state: the present one for a
 * touch or a cancel, the opposite one for a tap, the new one for a change.
 */
#pragma once

#include "ui/ConfirmEvents.h"
#include "ui/ImageBalloonButton.h"

// A box with or without a tick. A tap only asks for the other state: see `CheckBoxEvent`.
class CheckBox : public ImageBalloonButton {
public:
    explicit CheckBox(bool isSelected = false, std::string_view offTextureName = "window_common_checkbox_off",
                      std::string_view onTextureName = "window_common_checkbox_on");

protected:
    void _implTouch() override { tell(CheckBoxEvent::TOUCH, isSelected()); }
    void _implCancel() override { tell(CheckBoxEvent::CANCEL, isSelected()); }
    // A box that is off sends true here, while isSelected() goes on returning false until
    // setSelected is called.
    void _implTap() override { tell(CheckBoxEvent::CONFIRM, !isSelected()); }
    void _implSelect() override { tell(CheckBoxEvent::CHANGE, true); }
    void _implUnselect() override { tell(CheckBoxEvent::CHANGE, false); }
    void _implSelectEffect(bool isSelected, bool useTransition = true) override;

private:
    void tell(EventType type, bool isSelected) { dispatchEvent(CheckBoxEvent(type, isSelected)); }

    TexturePtr _off, _on;
};
