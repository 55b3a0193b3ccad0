/*
 * Presents the link with Facebook: four pictures to leaf through and a button that starts the
 * login. The arrows only tell _pages where to go; it answers with CHANGE, and onPage() then swaps
 * the pictures and locks the arrows at the ends. Each picture has its latest tween in _flips under
 * the same index, which lets a quick change of pages take over from a motion that still runs.
 */
#include <array>

#include "devkit/MathUtil.h"
#include "media/TextureManager.h"
#include "platform/drawing/Sprite.h"
#include "platform/motion/Tween.h"
#include "social/FacebookApiUtil.h"
#include "ui/BaseWindow.h"
#include "ui/ImageBalloonButton.h"
#include "ui/SequentialPageManager.h"
#include "ui/WindowManager.h"

namespace {

// Sizes the page manager and both arrays; each page needs a texture, from window_facebook_page01
// to window_facebook_page04.
constexpr int PAGES = 4;
constexpr double PAGE_Y = 350, ARROW_X = 266, BUTTON_Y = 640, WARNING_Y = 708;
constexpr double FLIP = 0.5;

// Four pictures tell why it is worth linking with Facebook.
class FacebookConnectWindow : public BaseWindow {
public:
    FacebookConnectWindow(WindowManager& manager, RouteId route)
        : BaseWindow(manager, WindowId::FACEBOOK_CONNECT, WindowType::MODAL), _route(route) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        loadAtlas("WindowFaceook");
        addStaticImage("window_facebookconnect_label_title", localCenterX(), titleY());
        addPictures();
        _prevButton = &addArrow("window_common_userlist_prev_button", -ARROW_X, [this] { _pages.gotoPrevPage(); });
        _nextButton = &addArrow("window_common_userlist_next_button", ARROW_X, [this] { _pages.gotoNextPage(); });
        addImageBalloonButton("window_facebookconnect_button", localCenterX(), BUTTON_Y, [this] {
            FacebookApiUtil::login(&manager(), _route, OnResult::ifSubmitted(*this, [this] { requireClosing(true); }));
        });
        addStaticImage("window_facebookconnect_label_warning", localCenterX(), WARNING_Y);
        addScene("window_facebook_scene", WARNING_Y + 14);
        _pages.addEventListener(SequentialPageEvent::CHANGE, *this, &FacebookConnectWindow::onPage);
        // Comes last: the first picture appears through onPage(), which needs the listener, the
        // pictures and both arrows in place.
        _pages.gotoSpecifiedPage(0);
    }

    void _onDestroy() override {
        // A tween left running would move pictures that go away with the window. Pages not yet
        // seen have no tween.
        for (const TweenPtr& flip : _flips) {
            if (flip) flip->stop();
        }
    }

private:
    // They lie in a part of the window, which makes all of its parts visible when they come in.
    void addPictures() {
        Sprite& place = addEntity(make<Sprite>(), localCenterX(), PAGE_Y);
        for (std::size_t i = 0; i < PAGES; ++i) {
            _pictures[i] =
                TextureManager::instance().createImage("window_facebook_page0" + std::to_string(i + 1), true);
            _pictures[i]->setVisible(false);
            place.addChild(*_pictures[i]);
        }
    }
    ImageBalloonButton& addArrow(std::string_view textureName, double x, Handler onTap) {
        return addImageBalloonButton(textureName, localCenterX() + x, PAGE_Y, std::move(onTap));
    }

    void onPage(const SequentialPageEvent& event) {
        // In a window 600 wide, say, going forward brings the new picture from 600 to 0 and sends
        // the old one to -600; going back mirrors both.
        const double side = event.isForward ? windowWidth() : -windowWidth();
        // A negative index means that no page was open before, so nothing has to leave.
        if (event.oldPageIndex >= 0) {
            Image& old = *_pictures[static_cast<std::size_t>(event.oldPageIndex)];
            const TweenPtr leave =
                tween::to(old, {tween::x(-side), tween::rotation(randomTurn())}, FLIP, easing::quartOut);
            // Hidden only at the end of the motion, so the old picture is seen on its way out.
            flip(event.oldPageIndex, tween::serial({leave, tween::call(old, [&old] { old.setVisible(false); })}));
        }
        Image& page = *_pictures[static_cast<std::size_t>(event.newPageIndex)];
        page.setX(side);
        page.setRotation(randomTurn());
        page.setVisible(true);
        flip(event.newPageIndex, tween::to(page, {tween::x(0), tween::rotation(0)}, FLIP, easing::backOut));
        _prevButton->setTouchable(!event.isFirstPage);
        _nextButton->setTouchable(!event.isLastPage);
    }
    static double randomTurn() { return MathUtil::range(0, MathUtil::PI_4); }
    void flip(int page, TweenPtr motion) {
        TweenPtr& current = _flips[static_cast<std::size_t>(page)];
        // When a page is called back while it is leaving, its old tween would go on pulling it out
        // and hide it at the end.
        if (current) current->stop();
        current = std::move(motion);
        current->play();
    }

    RouteId _route;
    SequentialPageManager _pages{PAGES};
    std::array<Owned<Image>, PAGES> _pictures;
    std::array<TweenPtr, PAGES> _flips;
    ImageBalloonButton *_prevButton = nullptr, *_nextButton = nullptr;
};

}  // namespace

void WindowManager::showFacebookConnectWindow(RouteId route, OnResult onResult, bool showBackground) {
    _pushWindow(make<FacebookConnectWindow>(*this, route), std::move(onResult), {.showBackground = showBackground});
}
