#include "app/BackKey.h"

#include "media/texts/SystemDialogs.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"
#include "session/GameManager.h"

BackKey::BackKey(WindowManager& windows) : _windows(windows) {
    RunLoop::instance().addEventListener(KeyEvent::KEY_DOWN, *this, &BackKey::onKey);
}

// The system acts on no key by itself.
void BackKey::onKey(const KeyEvent& event) {
    event.preventDefault();
    if (event.code() != KeyEvent::BACK || _windows.requireClosingCurrentWindow()) return;
    const bool pauses = GameManager::instance().isRunning() && !GameManager::instance().getPaused();
    if (pauses) GameManager::instance().pauseGame();
    const AlertDialog question{.title = StringBuilder::applicationCloseDialogTitle(),
                               .message = StringBuilder::applicationCloseDialogMessage(),
                               .cancelLabel = "いいえ",
                               .otherLabels = {"はい"}};
    AlertDialogs::instance().show(*this, question, [pauses](const AlertAnswer& answer) {
        if (answer.button == "1") {
            RunLoop::instance().exit();
        } else if (pauses) {
            GameManager::instance().resumeGame();
        }
    });
}
