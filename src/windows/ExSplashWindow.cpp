/*
 * Stages a splash without buttons that plays through once and then submits itself. _onInit places
 * all pictures unseen, and _onReady chains the tweens that stamp them in, light the fires and
 * scatter everything again. A flag chosen by the opening method decides whether a mascot before a
 * burning wall comes first. The running chain is kept in _staging, which also tells _onDestroy
 * whether there is anything to stop and whether the sounds have to be set back.
 */
#include "data/TextureName.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "ui/BaseWindow.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"
#include "windows/BurningImage.h"

namespace {

// Pictures shrink from HUGE_SCALE to their own size when they land and grow back to it when they
// scatter. BELOW is the way a fire rises while it lights up.
constexpr double HUGE_SCALE = 4, BELOW = 30;
constexpr double FIRE_Y = 210, LOGO_Y = 248, MESSAGE_Y = 480, MASCOT_Y = 370, WALL_Y = 330;  // from the title's line

// The harder stages announce themselves with fire and drums: those of an area have opened, or the last of them was won. It
// closes by itself.
class ExSplashWindow : public BaseWindow {
public:
    ExSplashWindow(WindowManager& manager, std::string_view windowId, std::string_view message, bool hasMascot)
        : BaseWindow(manager, windowId, WindowType::MODAL, {.hasCloseButton = false, .hasBase = false}),
          _messageName(message), _hasMascot(hasMascot) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        loadAtlas(TextureName::WINDOW_EXSPLASH);
        // The order of adding is the order of layers: wall and fire first, so that mascot, logo
        // and message lie over them. Wall and mascot exist only together, and their pointers stay
        // null otherwise.
        if (_hasMascot) _wall = add(make<BurningImage>("exsplash_bg"), WALL_Y);
        _fire = add(make<BurningImage>("exsplash_fire"), FIRE_Y);
        if (_hasMascot) _mascot = addPicture("exsplash_tobbin", MASCOT_Y);
        _logo = addPicture("exsplash_logo", LOGO_Y);
        _message = addPicture(_messageName, MESSAGE_Y);
    }

    void _onReady(bool) override {
        // A window already closing starts neither sound nor tweens. _staging then stays empty, and
        // _onDestroy leaves the music alone.
        if (isClosing()) return;
        SoundManager::instance().playLoop("exsplash_smoke");
        std::vector<TweenPtr> steps{tween::wait(1)};
        if (_hasMascot) {
            IRootView::instance().hideFooter();
            // The tweens are built here, before anything plays, so the positions they read are
            // still those set in _onInit. Both methods dereference _mascot and _wall and may be
            // called only with a mascot.
            steps.insert(steps.end(), {showMascot(), tween::wait(1.6), hideMascot()});
        }
        steps.insert(steps.end(),
                     {showLogo(), tween::wait(1), scatter(), tween::call(*this, [this] { requireClosing(true); })});
        // Kept as a member because the steps refer to the pictures by plain pointers; the chain
        // has to be stopped before these go.
        _staging = tween::serial(std::move(steps));
        _staging->play();
    }

    void _onLeave(bool useTransition) override {
        if (useTransition) tween::to(*this, {tween::alpha(0)}, 0.3)->play();
    }

    void _onDestroy() override {
        // Without a staging the smoke was never started, so there is no loop to end and no map
        // music to bring back.
        if (!_staging) return;
        _staging->stop();
        SoundManager::instance().stopLoop("exsplash_smoke");
        SoundManager::instance().playLoop("loop_map", true, 1);
    }

private:
    template <class Part>
    Part* add(Owned<Part> part, double y) {
        // The pointer is read before the part is moved away; keep takes over the ownership, and
        // the caller gets a plain pointer for the tweens.
        Part* const added = part.get();
        added->moveTo(localCenterX(), titleY() + y);
        added->setAlpha(0);
        keep(std::move(part));
        return added;
    }
    Image* addPicture(std::string_view name, double y) {
        Image* const picture = add(TextureManager::instance().createImage(name, true), y);
        picture->setScale(HUGE_SCALE);
        return picture;
    }

    // Quint-in easing makes the picture hang back and then rush down, like a stamp that hits the
    // paper.
    static TweenPtr stamp(DisplayObject& picture, double seconds) {
        return tween::to(picture, {tween::scale(1), tween::alpha(1)}, seconds, easing::quintIn);
    }

    // With a beat of the drum.
    static TweenPtr stampAndBeat(DisplayObject& picture, double seconds) {
        // One pulse swells to 1.07 and back within 0.04 seconds. It starts from the scale of 1
        // that the stamp has just reached.
        const TweenPtr pulse = tween::serial(
            {tween::to(picture, {tween::scale(1.07)}, 0.02), tween::to(picture, {tween::scale(1)}, 0.02)});
        return tween::serial({stamp(picture, seconds),
                              tween::call(picture, [] { SoundManager::instance().playOneshot("exsplash_drum"); }),
                              tween::repeat(3, pulse)});
    }

    static TweenPtr lightUp(BurningImage& fire, double fromY, double toY, Easing easing) {
        // The starting height is given explicitly, so the jump to it happens while the fire is
        // still unseen. burn comes only after it has arrived.
        return tween::serial({tween::to(fire, {tween::y(toY, fromY), tween::alpha(1)}, 0.3, std::move(easing)),
                              tween::call(fire, [&fire] { fire.burn(); })});
    }

    TweenPtr showMascot() {
        // The wall starts at 0.4 seconds, while the mascot is still coming down until 0.6, and
        // ends BELOW above the place where it was put.
        return tween::parallel({stamp(*_mascot, 0.6),
                                tween::delay(0.4, lightUp(*_wall, _wall->y(), _wall->y() - BELOW, easing::cubicIn))});
    }

    TweenPtr hideMascot() {
        return tween::parallel({tween::to(*_mascot, {tween::scale(0), tween::alpha(0)}, 0.5, easing::cubicInOut),
                                tween::serial({tween::call(*_wall, [this] { _wall->goOut(); }),
                                               tween::to(*_wall, {tween::alpha(0)}, 0.5, easing::quintOut)})});
    }

    TweenPtr showLogo() {
        // The logo lands at 0.4 seconds, the fire rises from 0.3 to 0.6 into its own place, and
        // the message comes down from 0.7 to 1.0.
        return tween::parallel({stampAndBeat(*_logo, 0.4),
                                tween::delay(0.3, lightUp(*_fire, _fire->y() + BELOW, _fire->y(), easing::cubicOut)),
                                tween::delay(0.7, stampAndBeat(*_message, 0.3))});
    }

    TweenPtr scatter() {
        const auto fly = [](DisplayObject& picture, double y) {
            return tween::to(picture, {tween::scale(HUGE_SCALE), tween::y(y), tween::alpha(0)}, 0.4, easing::quintIn);
        };
        // The fire goes out first; then fire and logo fly to the top and the message beyond the
        // lower edge, all growing and fading at once.
        return tween::serial({tween::call(*_fire, [this] { _fire->goOut(); }),
                              tween::parallel({fly(*_fire, 0), fly(*_logo, 0), fly(*_message, 2.5 * localCenterY())})});
    }

    // Only a view: the opening methods pass literals. A name built at run time would have to be
    // stored as a string, since _onInit reads it later.
    std::string_view _messageName;
    bool _hasMascot;
    BurningImage *_wall = nullptr, *_fire = nullptr;
    Image *_mascot = nullptr, *_logo = nullptr, *_message = nullptr;
    TweenPtr _staging;
};

}  // namespace

void WindowManager::showExSplashWindow(OnResult onResult) {
    // onResult is handed on by move only when no such window is open; otherwise answerIfOpen has
    // dealt with it.
    if (!answerIfOpen(WindowId::EXSPLASH, onResult)) {
        push<ExSplashWindow>(std::move(onResult), WindowId::EXSPLASH, "exsplash_logo_2", true);
    }
}

void WindowManager::showExClearSplashWindow(OnResult onResult) {
    if (!answerIfOpen(WindowId::EXSPLASH_CLEAR, onResult)) {
        push<ExSplashWindow>(std::move(onResult), WindowId::EXSPLASH_CLEAR, "exsplash_clear", false);
    }
}
