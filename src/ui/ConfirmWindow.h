#pragma once

#include "ui/BaseWindow.h"

// A question: a title, a text, "no" on the left and "yes" on the right. Windows that ask more derive from it.
class ConfirmWindow : public BaseWindow {
public:
    ConfirmWindow(WindowManager& manager, std::string_view windowId, std::string_view titleTextureName,
                  std::string_view description,
                  std::string_view submitLabelTextureName = "window_common_button_label_yes",
                  std::string_view cancelLabelTextureName = "window_common_button_label_no");

protected:
    void _onInit() override;
    virtual void _implSubmit() { requireClosing(true); }
    virtual void _implCancel() { requireClosing(false); }

private:
    std::string _title, _description, _submitLabel, _cancelLabel;
};
