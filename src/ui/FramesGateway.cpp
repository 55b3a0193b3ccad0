/*
 * Pauses the running play, opens a window through the window manager and hands it a wrapped
 * callback. When the window closes, that callback may resume the play, then tells the caller, then
 * dispatches WINDOW_CLOSE. It needs initialize() first; until then requests to open a window do
 * nothing.
 */
#include "ui/FramesGateway.h"

#include "puzzle/screen/IGameManager.h"

FramesGateway& FramesGateway::instance() {
    static FramesGateway gateway;
    return gateway;
}

void FramesGateway::initialize(WindowManager& windowManager, std::function<bool()> isPlaying) {
    if (_windowManager.get() == &windowManager) return;  // a game that follows another has its own
    _windowManager = windowManager;
    _isPlaying = std::move(isPlaying);
}

bool FramesGateway::pausePlay() {
    // The manager is tested first because _isPlaying is empty until initialize(), and calling an
    // empty std::function throws.
    if (!_windowManager || !_isPlaying()) return false;
    IGameManager::instance().pauseGame();
    return true;
}

OnResult FramesGateway::closing(Resume resume, OnResult onClose) {
    return {*this, [this, resume, onClose = std::move(onClose)](bool isSubmitted) {
                // Once the play that opened it is over, the window has no say in the next one.
                const bool resumes = resume == Resume::ALWAYS || (resume == Resume::WHEN_SUBMITTED && isSubmitted);
                // The play resumes before the caller is told, so onClose finds it running again
                // and may still pause or end it.
                if (onClose && resumes) IGameManager::instance().resumeGame();
                onClose(isSubmitted);
                dispatchEventWith(WINDOW_CLOSE, false, isSubmitted);
            }};
}

void FramesGateway::openSettingWindow(OnResult onClose, bool isGiveUp) {
    // If nothing is playing, onClose is dropped without being called.
    if (pausePlay()) _windowManager->showGameSettingWindow(isGiveUp, closing(Resume::NEVER, std::move(onClose)));
}

void FramesGateway::openPurchaseItemWindow(OnResult onClose, int itemId) {
    if (pausePlay()) _windowManager->showPurchaseItemWindow(itemId, closing(Resume::ALWAYS, std::move(onClose)));
}

void FramesGateway::openContinueWindow(OnResult onClose, std::string_view gameType, int score, int numSquare) {
    if (!pausePlay()) return;
    _windowManager->showGameContinueWindow(gameType, score, numSquare,
                                           closing(Resume::WHEN_SUBMITTED, std::move(onClose)));
}
