#pragma once

#include <functional>
#include <string_view>

#include "platform/flow/EventDispatcher.h"
#include "ui/WindowManager.h"

// The one door through which a running play opens windows. The play is paused first, and what the caller wants to know
// is told once the window has closed.
class FramesGateway : public EventDispatcher {
public:
    static inline const EventType WINDOW_CLOSE{"net.tesslowe.WindowClose"};  // its data tells whether it was submitted

    static FramesGateway& instance();

    void initialize(WindowManager& windowManager, std::function<bool()> isPlaying);  // the first call counts

    void openSettingWindow(OnResult onClose, bool isGiveUp = true);  // the play stays paused
    void openPurchaseItemWindow(OnResult onClose, int itemId);       // the play goes on before onClose
    void openContinueWindow(OnResult onClose, std::string_view gameType, int score = 0, int numSquare = 0);

    BaseWindow* openWindow() const { return _windowManager ? _windowManager->topWindow() : nullptr; }

private:
    enum class Resume { NEVER, WHEN_SUBMITTED, ALWAYS };

    bool pausePlay();  // false when no play is running, and then no window opens
    OnResult closing(Resume resume, OnResult onClose);

    Ref<WindowManager> _windowManager;
    std::function<bool()> _isPlaying;
};
