#pragma once

// Answers the window that is open over a play with a touch.
namespace playWindows {

bool isOpen();
void answer(bool isSubmitted);  // once it has come; whether it closes is up to the window

}  // namespace playWindows
