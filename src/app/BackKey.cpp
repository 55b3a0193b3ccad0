#include "app/BackKey.h"

#include "api/CallItemGrantAPI.h"
#include "platform/flow/RunLoop.h"
#include "ui/NativeAlertDialog.h"

BackKey::BackKey(RootView& root) : _root(root) {
    RunLoop::instance().addEventListener(KeyEvent::KEY_DOWN, *this, &BackKey::onKey);
}

// The system acts on no key by itself.
void BackKey::onKey(const KeyEvent& event) {
    event.preventDefault();
    if (CallItemGrantAPI::isRunning()) return;  // its window has to hear the outcome
    if (event.code() != KeyEvent::BACK || !_root.isInitialized() ||
        _root.windowManager().requireClosingCurrentWindow()) {
        return;
    }
    NativeAlertDialog::showApplicationCloseDialog(*this);
}
