/*
 * Shows that a weekly play was lost, with a single button that leads on. The fixed parts are laid
 * out in _onInit; the picture, the sentence and the plate are created in _onReady, transparent at
 * first, and brought in by one staggered tween. Leaving stops that tween and lets the three parts
 * rise and fade.
 */
#include "data/TextureName.h"
#include "media/TextureManager.h"
#include "ui/BaseWindow.h"
#include "ui/EmbedFontText.h"
#include "ui/WindowManager.h"

namespace {

// A lost play of the week's stage: the old man is sorry, and an empty plate drops in.
class WeeklyGameFailedrWindow : public BaseWindow {
public:
    explicit WeeklyGameFailedrWindow(WindowManager& manager)
        : BaseWindow(manager, WindowId::WEEKRY_GAME_FAILED, WindowType::MODAL) {}

protected:
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_WEEKLY);
        setWindowSize(WindowSize::MEDIUM);
        addStaticImage("window_weekly_title", localCenterX(), titleY());
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_game_cleared_button_label_next", localCenterX(),
                              buttonBottomY(), [this] { requireClosing(true); });
    }

    void _onReady(bool) override {
        constexpr double PERSON_Y = 220, TEXT_Y = 350, PLATE_Y = 435;
        _person = TextureManager::instance().createImage("window_weekly_great_tobbin_sad", true);
        _text = make<EmbedFontText>("ステージに失敗しました。", 0, 0, true);
        _plate = TextureManager::instance().createImage("window_weekly_failed_score", true);
        // Picture and plate start above their final places, by 20 and by 45, and come down; the
        // sentence only fades in.
        place(*_person, PERSON_Y - 20);
        place(*_text, TEXT_Y);
        place(*_plate, PLATE_Y - 45);
        // The outer 0.2 seconds delay everything: the picture moves from 0.2 to 0.8, the sentence
        // appears from 0.4 to 1.1, and the plate falls from 0.8 to 1.5.
        _staging = tween::delay(
            0.2, tween::parallel({tween::to(*_person, {tween::alpha(1), tween::y(PERSON_Y)}, 0.6, easing::cubicOut),
                                  tween::delay(0.2, tween::to(*_text, {tween::alpha(1)}, 0.7, easing::sineOut)),
                                  tween::delay(0.6, tween::to(*_plate, {tween::alpha(1), tween::y(PLATE_Y)}, 0.7,
                                                              easing::bounceOut))}));
        _staging->play();
    }

    // It runs once before the window is shown, too.
    void _onLeave(bool useTransition) override {
        // Before _onReady neither the tween nor the three parts exist, so the early run must end
        // here.
        if (!_staging) return;
        _staging->stop();
        if (!useTransition) return;
        for (DisplayObject* part : std::initializer_list<DisplayObject*>{_person.get(), _text.get(), _plate.get()}) {
            // Each part rises by 40 from where the stopped tween left it, so an early exit does
            // not make it jump.
            tween::to(*part, {tween::alpha(0), tween::y(part->y() - 40)}, 0.2, easing::sineOut)->play();
        }
    }

private:
    // `y` is where the part's motion begins, not where it ends. The part stays transparent until
    // the staging fades it in.
    void place(DisplayObject& part, double y) {
        part.moveTo(localCenterX(), y);
        part.setAlpha(0);
        addChild(part);
    }

    Owned<Image> _person, _plate;
    Owned<EmbedFontText> _text;
    TweenPtr _staging;
};

}  // namespace

void WindowManager::showWeeklyGameFailedrWindow(OnResult onResult) {
    push<WeeklyGameFailedrWindow>(std::move(onResult));
}
