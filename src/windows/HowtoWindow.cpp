/*
 * Shows the rules on four pictures that slide in and out sideways. The pictures are made at the
 * start, hidden, and share one container. The buttons only ask the page manager to move; its
 * change event drives turn, which sends the old page out, brings the new one in and decides which
 * buttons take taps. The first page comes in by the same path.
 */
#include <array>

#include "data/TextureName.h"
#include "devkit/MathUtil.h"
#include "media/TextureManager.h"
#include "platform/drawing/Sprite.h"
#include "ui/BaseWindow.h"
#include "ui/ImageBalloonButton.h"
#include "ui/SequentialPageManager.h"
#include "ui/WindowManager.h"

namespace {

constexpr int PAGES = 4;
constexpr double TURN = 0.5;  // seconds
constexpr double PAGES_ABOVE_CENTER = 20, BUTTON_FROM_CENTER = 266, NOTE_Y = 764;
constexpr double BESIDE = 900;  // where nothing is seen of a page, however it is tilted

// The rules on a few pages, one at a time.
class HowtoWindow : public BaseWindow {
public:
    explicit HowtoWindow(WindowManager& manager) : BaseWindow(manager, WindowId::HOWTO, WindowType::MODAL) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        loadAtlas(TextureName::WINDOW_HOWTO);
        const double middle = localCenterY() - PAGES_ABOVE_CENTER;
        addStaticImage("window_howto_label_title", localCenterX(), titleY());
        // Placed at the middle of the pages, so that x = 0 is the resting place of a page and 900
        // to either side is out of sight.
        Sprite& container = addEntity(make<Sprite>(), localCenterX(), middle);
        addStaticImage("window_howto_annotation", localCenterX(), NOTE_Y);
        _previous = &addImageBalloonButton("window_common_userlist_prev_button", localCenterX() - BUTTON_FROM_CENTER,
                                           middle, [this] { _turner.gotoPrevPage(); });
        _next = &addImageBalloonButton("window_common_userlist_next_button", localCenterX() + BUTTON_FROM_CENTER,
                                       middle, [this] { _turner.gotoNextPage(); });
        for (int i = 0; i < PAGES; ++i) {
            // The names count from 1: page 0 shows window_howto_page01.
            _pages[i].image =
                TextureManager::instance().createImage("window_howto_page0" + std::to_string(i + 1), true);
            _pages[i].image->setVisible(false);
            container.addChild(*_pages[i].image);
        }
        _turner.addEventListener(SequentialPageEvent::CHANGE, *this,
                                 [this](const Event& event) { turn(dynamic_cast<const SequentialPageEvent&>(event)); });
        // This has to come last, since turn needs the listener, the pictures and both buttons.
        _turner.gotoSpecifiedPage(0);
    }

private:
    struct Page {
        Owned<Image> image;
        TweenPtr motion;

        // Prepares the motion without playing it, so that turn can first attach what happens at
        // its end.
        void slide(double to, double angle, Easing easing) {
            motion = tween::to(*image, {tween::x(to), tween::rotation(angle)}, TURN, easing);
        }
    };

    static double randomTilt() { return MathUtil::range(0, MathUtil::PI / 4); }

    void turn(const SequentialPageEvent& event) {
        // Going forward, the new page comes from 900 and the old one leaves to -900; going back,
        // both signs are reversed.
        const double ahead = event.isForward ? BESIDE : -BESIDE;
        // A negative index means that no page has been shown yet, as at the first opening.
        if (event.oldPageIndex >= 0) {
            Page& old = _pages[event.oldPageIndex];
            // With quick taps the old page may still be sliding in, and two motions would pull at
            // it.
            if (old.motion) old.motion->stop();
            old.slide(-ahead, randomTilt(), easing::quartOut);
            old.motion->onComplete(*old.image, [image = old.image.get()] { image->setVisible(false); });
            old.motion->play();
        }
        Page& page = _pages[event.newPageIndex];
        // The page may still be on its way out. If that motion ran on, its end would hide the page
        // that has just come back.
        if (page.motion) page.motion->stop();
        page.image->setVisible(true);
        // Place and tilt are set anew, so a page whose way out was cut short comes in from outside
        // and not from where it stopped.
        page.image->setX(ahead);
        page.image->setRotation(randomTilt());
        page.slide(0, 0, easing::backOut);
        page.motion->play();
        _previous->setTouchable(!event.isFirstPage);
        _next->setTouchable(!event.isLastPage);
    }

    std::array<Page, PAGES> _pages;
    SequentialPageManager _turner{PAGES};
    ImageBalloonButton *_previous = nullptr, *_next = nullptr;
};

}  // namespace

void WindowManager::showHowtoWindow(OnResult onResult) {
    if (!answerIfOpen(WindowId::HOWTO, onResult)) push<HowtoWindow>(std::move(onResult));
}
