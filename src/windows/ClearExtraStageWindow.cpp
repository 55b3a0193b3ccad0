/*
 * Congratulates the player on an area's harder stages, with a second message and a coin picture
 * when the gift count is above zero. _onInit lays out the still parts, _onReady starts the cheers
 * and the turning light, and _onLeave stops the light and the sparkles.
 */
#include "data/TextureName.h"
#include "devkit/MathUtil.h"
#include "media/StringBuilder.h"
#include "ui/BaseWindow.h"
#include "ui/WindowManager.h"
#include "windows/Cheers.h"

namespace {

constexpr double TEXT_WIDTH = 600, TURN_SECONDS = 10, PRIZE_ABOVE_CENTER = 130;

// All harder stages of an area are won. The first time there are life coins for it.
class ClearExtraStageWindow : public BaseWindow {
public:
    ClearExtraStageWindow(WindowManager& manager, int giftCount)
        : BaseWindow(manager, WindowId::CLEAR_EXTRA_STAGE, WindowType::MODAL), _giftCount(giftCount), _cheers(manager) {
    }

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        loadAtlas(TextureName::WINDOW_CLEAR_EXTRASTAGE);
        const double prizeY = localCenterY() - PRIZE_ABOVE_CENTER;
        addStaticImage("window_clear_extrastage_title", localCenterX(), titleY());
        // Added before the picture at the same place, so that the light turns behind it.
        _spotLight = &addStaticImage("window_extra_game_stage_spotlight", localCenterX(), prizeY);
        addStaticImage("window_clear_extrastage_tobbin", localCenterX(), prizeY);
        // Without a gift the message sits at 580 instead of 525, nearer to the middle of the space
        // that the second message at 635 would share.
        addLines(StringBuilder::clearExtraStageMessage(), _giftCount > 0 ? 525 : 580);
        if (_giftCount > 0) {
            addStaticImage("window_extra_game_stage_clear_lifecoin", localCenterX() - 150, prizeY + 74);
            addLines(StringBuilder::clearExtraStageMessage2(_giftCount), 635);
        }
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(),
                              buttonBottomY(), [this] { requireClosing(false); });
    }

    void _onReady(bool) override {
        // Closed while still opening: nothing may start that would have to be stopped again.
        if (isClosing()) return;
        _cheers.start();
        // A turn takes ten seconds and ends at a full circle, which looks like its start, so the
        // repeats join without a jump.
        _turning = tween::repeat(0, tween::to(*_spotLight, {tween::rotation(2 * MathUtil::PI, 0)}, TURN_SECONDS));
        _turning->play();
    }

    void _onLeave(bool) override {
        _cheers.stop();
        // Null if the window leaves without having been ready.
        if (_turning) _turning->stop();
    }

private:
    void addLines(const std::vector<std::string>& lines, double y) {
        addMulthLineDeviceTextField(lines, localCenterX(), y, TEXT_WIDTH);
    }

    int _giftCount;
    Cheers _cheers;
    Image* _spotLight = nullptr;
    TweenPtr _turning;
};

}  // namespace

void WindowManager::showClearExtraStageWindow(int giftCount, OnResult onResult) {
    push<ClearExtraStageWindow>(std::move(onResult), giftCount);
}
