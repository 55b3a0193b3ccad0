#pragma once

// How a dialog of the system ended. Button 0 is the cancel label, the others follow in their order.
struct NativeDialogEvent {
    int dialogId = 0;
    bool isCanceled = false;  // dismissed without a button, as by the back key
    int selectedIndex = -1;
};
