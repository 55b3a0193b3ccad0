#include "app/BackKey.h"

#include "api/CallItemGrantAPI.h"
#include "platform/flow/RunLoop.h"
#include "session/GameManager.h"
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
    GameManager& game = GameManager::instance();
    const bool pauses = game.isRunning() && !game.getPaused();
    if (pauses) game.pauseGame();
    NativeAlertDialog::showApplicationCloseDialog(*this, {}, [pauses] {
        if (pauses) GameManager::instance().resumeGame();
    });
}
