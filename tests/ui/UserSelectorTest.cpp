/*
 * Walks through a window for choosing friends and checks that the choice outlasts a change of
 * page. The window builds the selector when it is ready and stores it in a variable of the test,
 * which can so look into it while the window is open. Submitting closes the window.
 */
#include "ui/UserSelector.h"

#include <gtest/gtest.h>

#include "media/TextureManager.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"
#include "ui/VisibleTexts.h"
#include "ui/WindowManager.h"

namespace {

class FriendsWindow : public BaseWindow {
public:
    FriendsWindow(WindowManager& windows, Owned<UserSelector>& selector)
        : BaseWindow(windows, "friends", WindowType::MENU), _selector(selector) {}

protected:
    void _onReady(bool) override {
        std::vector<IPersonContext> friends;
        // Five friends fill two pages: four on the first and "e" alone on the second.
        for (const auto id : {"a", "b", "c", "d", "e"}) friends.push_back({.nickname = id, .fbID = id});
        _selector = make<UserSelector>(*this, std::move(friends), UserSelector::Look{"window_common_button_label_ok"});
        _selector->addEventListener(UserSelector::SUBMIT, *this, [this](const Event&) { requireClosing(true); });
        _selector->show();
    }
    void _onDestroy() override { _selector.reset(); }

private:
    // Belongs to the test; emptied in _onDestroy, since the selector is tied to this window.
    Owned<UserSelector>& _selector;
};

TEST(UserSelectorTest, KeepsWhomThePlayerChoseOnAllPages) {
    TextureManager::instance().loadTextureAtlas("Init");
    Sprite stage, menu, modal, effect, addedEffect;
    for (Sprite* layer : {&menu, &modal, &effect, &addedEffect}) stage.addChild(*layer);
    TouchInput::instance().setRoot(stage);
    WindowManager windows({menu, modal, effect, addedEffect});
    Owned<UserSelector> selector;
    windows.push<FriendsWindow>({}, selector);
    const auto wait = [] { RunLoop::instance().advanceFrames(120); };
    const auto tap = [&](Point place) {
        // Places are given within the window, so a tap needs a window that is open.
        const Point stagePlace = windows.topWindow()->toStage(place);
        TouchInput::instance().began(1, stagePlace);
        TouchInput::instance().ended(1, stagePlace);
        wait();
    };
    constexpr Point FIRST{315, 246}, SECOND{315, 357}, NEXT{581, 412}, SUBMIT{315, 761};
    // Four seconds in all, for the window to arrive and the selector to appear.
    wait();
    wait();

    // Must be ignored; if it closed the window, the next tap would find none.
    tap(SUBMIT);  // nobody is chosen
    tap(FIRST);
    tap(SECOND);
    // The second tap takes the choice back, so "a" alone remains.
    tap(SECOND);
    EXPECT_EQ(selector->getSelectedFacebookIds(), std::vector<std::string>{"a"});
    tap(NEXT);
    tap(NEXT);  // there is no third page
    EXPECT_NE(visibleTexts(stage).find("2 / 2 ページ"), std::string::npos);
    tap(SECOND);  // an empty place
    tap(FIRST);
    EXPECT_EQ(selector->getSelectedFacebookIds(), (std::vector<std::string>{"a", "e"}));
    EXPECT_EQ(windows.windowCount(), 1);
    tap(SUBMIT);
    EXPECT_EQ(windows.windowCount(), 0);
}

}  // namespace
