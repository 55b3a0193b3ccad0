#pragma once

#include "ui/BaseWindow.h"
#include "windows/Cheers.h"
#include "windows/DarkPlate.h"
#include "windows/PrizeRays.h"

// Something was won: the screen darkens, rays turn behind a bright disc, and the parts of the window spin in one after the
// other. A subclass calls `lightUp` in its `_onInit`, then adds its parts from the back to the front. Seconds count from when
// the window is open.
//
//     void OpenAreaSkinWindow::_onInit() {
//         lightUp();
//         add(TextureManager::instance().createImage(_picture, true), PRIZE_Y, 1.2, 0.7);
//         addText(StringBuilder::areaOpenSkinMessage(_areaID), localCenterY() + 150, 1.8, {.size = 36, .lineHeight = 1});
//         addOkButton(buttonBottomY() + 10);
//     }
class CelebrationWindow : public BaseWindow {
protected:
    static constexpr double PRIZE_Y = 350, SPIN = 0.5;
    static constexpr double PRIZE_COMES = 1.2;

    CelebrationWindow(WindowManager& manager, std::string_view windowId);

    void lightUp(double prizeY = PRIZE_Y);

    template <class Part>
    Part& add(Owned<Part> part, double y, double seconds, double spin = SPIN) {
        Part& reference = *part;
        place(std::move(part), y);
        comeIn(seconds, spinIn(reference, spin));
        return reference;
    }
    struct TextLook {
        double size = 36, lineHeight = 1.2, width = 600;
    };
    void addText(const std::vector<std::string>& lines, double y, double seconds, TextLook look);
    void addOkButton(double y);  // it closes the window unsubmitted

    // For parts that come in their own way: unseen at first, and leaving with all others.
    void place(Owned<DisplayObject> part, double y);
    void comeIn(double seconds, TweenPtr motion);

    // A sound or a voice, which is heard even when the window has been closed before.
    void sound(double seconds, std::function<void()> play);

    void _onReady(bool useTransition) override;
    void _onLeave(bool useTransition) override;
    void _onDestroy() override;

    Cheers _cheers;  // its fireworks are seen even then, too

private:
    static TweenPtr spinIn(DisplayObject& part, double seconds);

    Owned<DarkPlate> _plate;
    Owned<PrizeRays> _rays;
    std::vector<Owned<DisplayObject>> _shown;
    std::vector<TweenPtr> _motions;
    struct Sound {
        double seconds;
        std::function<void()> play;
    };
    std::vector<Sound> _sounds;
    TweenPtr _entrance;
};
