#include "ui/FramesGateway.h"

#include "puzzle/screen/IGameManager.h"

FramesGateway& FramesGateway::instance() {
    static FramesGateway gateway;
    return gateway;
}

void FramesGateway::initialize(WindowManager& windowManager, std::function<bool()> isPlaying) {
    if (_windowManager) return;
    _windowManager = windowManager;
    _isPlaying = std::move(isPlaying);
}

bool FramesGateway::pausePlay() {
    if (!_windowManager || !_isPlaying()) return false;
    IGameManager::instance().pauseGame();
    return true;
}

OnResult FramesGateway::closing(Resume resume, Result onClose) {
    return {*this, [this, resume, onClose = std::move(onClose)](bool isSubmitted) {
        if (resume == Resume::ALWAYS || (resume == Resume::WHEN_SUBMITTED && isSubmitted)) {
            IGameManager::instance().resumeGame();
        }
        if (onClose) onClose(isSubmitted);
        dispatchEventWith(WINDOW_CLOSE, false, isSubmitted);
    }};
}

void FramesGateway::openSettingWindow(Result onClose, bool isGiveUp) {
    if (pausePlay()) _windowManager->showGameSettingWindow(isGiveUp, closing(Resume::NEVER, std::move(onClose)));
}

void FramesGateway::openPurchaseItemWindow(Result onClose, int itemId) {
    if (pausePlay()) _windowManager->showPurchaseItemWindow(itemId, closing(Resume::ALWAYS, std::move(onClose)));
}

void FramesGateway::openContinueWindow(Result onClose, std::string_view gameType, int score,
                                       int numSquare) {
    if (!pausePlay()) return;
    _windowManager->showGameContinueWindow(gameType, score, numSquare, closing(Resume::WHEN_SUBMITTED, std::move(onClose)));
}
