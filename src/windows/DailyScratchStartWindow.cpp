/*
 * Builds the two windows of the daily scratch and the WindowManager methods that open them. The
 * start window branches on a flag given by the caller: with a card left it offers play and the
 * list of prizes, otherwise a notice and an ok button. The list button goes back through the
 * manager, which pushes the second window on the same address. Both windows hold the shared
 * pictures for as long as they live.
 */
#include "data/TrackLabel.h"
#include "media/DailyScratchTextureManager.h"
#include "social/WebViewWindow.h"
#include "ui/WindowManager.h"

namespace {

// Offers today's card, or says that it was scratched.
class DailyScratchStartWindow : public BaseWindow {
public:
    DailyScratchStartWindow(WindowManager& manager, bool available, std::string_view listUrl)
        : BaseWindow(manager, WindowId::DAILY_SCRATCH_START, WindowType::MODAL), _available(available),
          _listUrl(listUrl) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::MEDIUM);
        addStaticImage("window_scratch_title", localCenterX(), titleY());
        addStaticImage("window_scratch_banner", localCenterX(), 232);
        if (_available) {
            addLabelBalloonButton(WindowButtonType::HUGE, "window_scratch_play", localCenterX(), 422,
                                  [this] { leadOn(); });
            addLabelBalloonButton(WindowButtonType::MEDIUM_LARGE, "window_scratch_list", localCenterX(), 545,
                                  [this] { manager().showDailyScratchListWindow(_listUrl); });
        } else {
            // No way to the list is offered here, and ok closes with the same true that other
            // windows use for going on.
            addStaticImage("window_scratch_alreadyplay", localCenterX(), 430);
            addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(), 555,
                                  [this] { requireClosing(true); });
        }
    }

private:
    // Taken while the window is constructed, so the pictures are held before _onInit asks for them
    // by name.
    const SharedPictures::Hold _pictures = DailyScratchTextureManager::instance().hold();
    bool _available;
    // An own copy, because the button's callback reads it long after the caller's view may have
    // ended.
    std::string _listUrl;
};

// What can be won, on a page of the server.
class DailyScratchListWindow : public WebViewWindow {
public:
    DailyScratchListWindow(WindowManager& manager, std::string_view url)
        : WebViewWindow(manager, WindowId::DAILY_SCRATCH_LIST, "window_scratch_title", std::string(url),
                        TrackLabel::DAILY_SCRATCH) {}

private:
    const SharedPictures::Hold _pictures = DailyScratchTextureManager::instance().hold();
};

}  // namespace

void WindowManager::showDailyScratchStartWindow(bool available, std::string_view listUrl, OnResult onResult) {
    push<DailyScratchStartWindow>(std::move(onResult), available, listUrl);
}

// The last parameter stays unnamed because nothing here depends on it.
void WindowManager::showDailyScratchListWindow(std::string_view url, OnResult onResult, bool) {
    push<DailyScratchListWindow>(std::move(onResult), url);
}
