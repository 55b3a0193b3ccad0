/*
 * Declares a window whose single button closes it with the result true, unless a subclass
 * overrides _implSubmit.
 */
#pragma once

#include "ui/BaseWindow.h"

// A notice: a title, a text and one button.
class DialogWindow : public BaseWindow {
public:
    DialogWindow(WindowManager& manager, std::string_view windowId, std::string_view titleTextureName,
                 std::string_view description,
                 std::string_view submitLabelTextureName = "window_common_button_label_ok");

protected:
    void _onInit() override;
    virtual void _implSubmit() { requireClosing(true); }

private:
    // Copies, because the views given to the constructor may be gone when _onInit runs.
    std::string _title, _description, _submitLabel;
};
