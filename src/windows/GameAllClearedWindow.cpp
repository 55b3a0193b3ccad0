/*
 * Congratulates on the last stage with pictures, two messages and a framed box that tells how to
 * go on. The layout is fixed in _onInit; the cheers start once the window is ready and end as it
 * leaves. Ok is the button that closes it, with the answer false.
 */
#include "data/TextureName.h"
#include "media/StringBuilder.h"
#include "platform/drawing/Shape.h"
#include "ui/BaseWindow.h"
#include "ui/WindowManager.h"
#include "windows/Cheers.h"

namespace {

constexpr double TEXT_WIDTH = 600;
// The box and both of its texts are placed from these numbers, so it can be moved or resized here
// alone.
constexpr Rectangle BOX{62, 507, 506, 182};
constexpr double BAND = 62;
constexpr unsigned BOX_LINE = 0xD5CF84, BAND_COLOR = 0xFFE440;

// No stage of the world is left; the way goes on with what is still to be won there.
class GameAllClearedWindow : public BaseWindow {
public:
    explicit GameAllClearedWindow(WindowManager& manager)
        : BaseWindow(manager, WindowId::GAME_ALL_CLEARED, WindowType::MODAL), _cheers(manager, 280) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        loadAtlas(TextureName::WINDOW_GAME_ALL_CLEARED);
        addStaticImage("window_game_all_stage_clear_title.png", localCenterX(), titleY());
        addStaticImage("window_game_all_stage_clear_tobbin.png", localCenterX(), 228);
        addMulthLineDeviceTextField(StringBuilder::gameAllClearedMessage(), localCenterX(), 375, TEXT_WIDTH);
        addMulthLineDeviceTextField(StringBuilder::gameAllClearedMessage2(), localCenterX(), 454, TEXT_WIDTH);
        // Comes before the two texts that belong inside, so that they lie over its fill.
        addBox();
        addDeviceTextField(StringBuilder::gameAllClearedSubTitle(), localCenterX(), BOX.y + BAND / 2, BOX.width, 0, 32);
        // Centred in what the band leaves free: from 569 to 689, thus at 507 + (62 + 182) / 2 =
        // 629.
        addMulthLineDeviceTextField(StringBuilder::gameAllClearedDescription(), localCenterX(),
                                    BOX.y + (BAND + BOX.height) / 2, TEXT_WIDTH, 1.4);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(),
                              buttonBottomY() - 10, [this] { requireClosing(false); });
    }

    void _onReady(bool) override {
        // The window may have been told to close while it was still opening; cheers would then
        // start only to be cut off.
        if (!isClosing()) _cheers.start();
    }
    void _onLeave(bool) override { _cheers.end(); }

private:
    void addBox() {
        auto box = make<Shape>();
        box->setLine(1, BOX_LINE);
        box->setFill(0xFFFFFF);
        box->drawRectangle(BOX);
        box->setFill(BAND_COLOR);
        box->drawRectangle({BOX.x, BOX.y, BOX.width, BAND});
        // The rectangles are drawn in window coordinates. With the pivot in the middle of the box,
        // at 315 and 598, and the entity put at the same point, they land exactly where they were
        // drawn.
        box->setPivot(BOX.x + BOX.width / 2, BOX.y + BOX.height / 2);
        addEntity(std::move(box), BOX.x + BOX.width / 2, BOX.y + BOX.height / 2);
    }

    Cheers _cheers;
};

}  // namespace

void WindowManager::showGameAllClearedWindow(OnResult onResult) {
    push<GameAllClearedWindow>(std::move(onResult));
}
