/*
 * Opens, stacks, exchanges and closes windows and checks the order in which everybody hears of it.
 * Openers, the manager's OPEN and CLOSE events and waiting callbacks all write to one log, so a
 * single string shows how they interleave. OPEN is heard when the first window comes and CLOSE
 * when the last has gone without a successor. Closing takes frames, so tests advance the run loop
 * before they look at the result.
 */
#include "ui/WindowManager.h"

#include <gtest/gtest.h>

#include "media/TextureManager.h"
#include "media/texts/SystemDialogs.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"
#include "ui/DialogWindow.h"
#include "ui/EmbedFontText.h"

namespace {

class WindowManagerTest : public testing::Test {
protected:
    WindowManagerTest() {
        for (const auto atlas : {"Init", "Common"}) TextureManager::instance().loadTextureAtlas(atlas);
        // Children added later lie above, so the order sets which layer covers which.
        for (Sprite* layer : {&menu, &modal, &effect, &addedEffect}) stage.addChild(*layer);
        windows.addEventListener(WindowManager::OPEN, owner, [this](const Event&) { log += "open "; });
        windows.addEventListener(WindowManager::CLOSE, owner, [this](const Event&) { log += "close "; });
    }

    // Notes what its opener hears.
    OnResult note(const std::string& name) {
        // "+" stands for a window closed with true, "-" for one closed without.
        return {owner, [this, name](bool isSubmitted) { log += name + (isSubmitted ? "+ " : "- "); }};
    }
    // Sixty frames a second, with the fraction cut off: 0.1 gives 6 frames.
    void wait(double seconds) { RunLoop::instance().advanceFrames(static_cast<int>(seconds * 60)); }
    std::string said() { return std::exchange(log, ""); }

    // Hides the global Owner within the fixture, hence the colons. It stands before the manager
    // and so outlives it.
    class Owner : public ::Owner {
    } owner;
    Sprite stage, menu, modal, effect, addedEffect;
    std::string log;
    // Last of the members and so destroyed first, while the layers and the log still exist.
    WindowManager windows{{menu, modal, effect, addedEffect}};
};

TEST_F(WindowManagerTest, WindowsComeAndGoInTheirOrder) {
    windows.showMessageReceivedWindow("one", note("one"));
    // The id is set at once, before the window has finished its entrance.
    EXPECT_EQ(windows._currentWindowId, WindowId::MESSAGE_RECEIVED);
    wait(2);
    windows.showMessageReceivedRequestWindow("two", note("two"));
    wait(2);
    // The second window on top of the first brings no further "open".
    EXPECT_EQ(said(), "open ");
    EXPECT_EQ(windows.windowCount(), 2);

    windows.topWindow()->requireClosing(true);
    wait(2);
    EXPECT_EQ(said(), "two+ ");
    EXPECT_TRUE(windows.topWindow()->isInFront());
    EXPECT_TRUE(windows.topWindow()->isTouchable());

    EXPECT_TRUE(windows.requireClosingCurrentWindow());
    // A window on its way out cannot be asked again, and the one below is not taken in its place.
    EXPECT_FALSE(windows.requireClosingCurrentWindow());  // while it moves
    wait(2);
    EXPECT_EQ(said(), "one- close ");
    EXPECT_EQ(windows._currentWindowId, "");
}

TEST_F(WindowManagerTest, AnExchangeClosesAllFromTheTopDown) {
    for (const auto name : {"one", "two", "three"}) windows.showErrorDialog(name, note(name));
    wait(2);
    windows.showMessageReceivedExchangeWindow("new", note("new"));
    // The two that lie behind end at once, from the top down; the uppermost still has to leave and
    // tells its opener later. The new window is already there, so no "close" is heard.
    EXPECT_EQ(said(), "open two- one- ");
    wait(2);
    EXPECT_EQ(said(), "three- ");
    EXPECT_EQ(windows.windowCount(), 1);
}

TEST_F(WindowManagerTest, AWindowBehindTakesOnlyItselfAway) {
    windows.showErrorDialog("one", note("one"));
    // Keeps hold of the first window once another covers it.
    const Ref<BaseWindow> first = windows.topWindow();
    windows.showErrorDialog("two", note("two"));
    wait(2);
    first->requireClosing(true);
    wait(2);
    // No "close", since the second window stays.
    EXPECT_EQ(said(), "open one+ ");
    EXPECT_EQ(windows.windowCount(), 1);
    EXPECT_TRUE(windows.topWindow()->isInFront());
}

TEST_F(WindowManagerTest, TheTopWindowLiesAboveTheOthersBackdrop) {
    struct MenuWindow : BaseWindow {
        explicit MenuWindow(WindowManager& manager) : BaseWindow(manager, WindowId::STATUS, WindowType::MENU) {}
    };
    windows.push<MenuWindow>({});
    EXPECT_TRUE(menu.contains(*windows.topWindow()));
    windows.showErrorDialog("");
    windows.push<MenuWindow>({});
    // In its own layer the new window would lie beneath the dialog, so it joins the dialog's
    // layer.
    EXPECT_TRUE(modal.contains(*windows.topWindow()));
}

TEST_F(WindowManagerTest, APartThatItsWindowHidesStaysHidden) {
    struct ShyWindow : BaseWindow {
        explicit ShyWindow(WindowManager& manager) : BaseWindow(manager, WindowId::STATUS, WindowType::MENU) {}
        void _onInit() override {
            part = &addStaticImage("window_common_base", 0, 0);
            part->setVisible(false);
        }
        Image* part = nullptr;
    };
    windows.push<ShyWindow>({});
    wait(2);
    // The entrance must not turn on a part that its window turned off while being built.
    EXPECT_FALSE(dynamic_cast<ShyWindow&>(*windows.topWindow()).part->isVisible());
}

TEST_F(WindowManagerTest, WhatComesByItselfWaitsForTheLastWindow) {
    const auto come = [this] { log += "now "; };
    windows.whenAllClosed(owner, come);
    // With no window open, the callback runs straight away.
    EXPECT_EQ(said(), "now ");
    windows.showErrorDialog("one", note("one"));
    windows.showErrorDialog("two", note("two"));
    windows.whenAllClosed(owner, come);
    for (int i = 0; i < 2; ++i) {
        windows.topWindow()->requireClosing(true);
        wait(2);
    }
    windows.showErrorDialog("three");
    wait(2);
    windows.topWindow()->requireClosing();
    wait(2);
    // The callback comes after "close" and runs once: the end of the third window does not call it
    // again.
    EXPECT_EQ(said(), "open two+ one+ close now open close ");
}

TEST_F(WindowManagerTest, OfTwoThatWaitTheSecondWaitsForTheWindowOfTheFirst) {
    windows.showErrorDialog("one");
    wait(2);
    windows.whenAllClosed(owner, [this] { windows.showErrorDialog("two"); });
    windows.whenAllClosed(owner, [this] { log += "now "; });
    windows.topWindow()->requireClosing();
    wait(2);
    // The first callback opened a window, so the second goes on waiting, though its turn had
    // seemed to come.
    EXPECT_EQ(said(), "open close open ");
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_EQ(said(), "close now ");
}

TEST_F(WindowManagerTest, WhatBelongsOnTheMapWaitsForTheEndOfAPlayWithOrWithoutAWindow) {
    windows.setMapFree(false);
    windows.whenMapIsFree(owner, [this] { log += "first "; });
    windows.showErrorDialog("");
    wait(2);
    windows.topWindow()->requireClosing();
    wait(2);
    // No window is left, but the play still holds the map.
    EXPECT_EQ(said(), "open close ");
    windows.setMapFree(true);
    // With no window in the way, freeing the map calls at once, without a frame.
    EXPECT_EQ(said(), "first ");

    windows.setMapFree(false);
    windows.whenMapIsFree(owner, [this] { log += "second "; });
    windows.showErrorDialog("");
    // The other order: the map is free first, and the window holds the callback back.
    windows.setMapFree(true);
    wait(2);
    EXPECT_EQ(said(), "open ");
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_EQ(said(), "close second ");
}

TEST_F(WindowManagerTest, AllAreClosedOnlyWhenNoneFollows) {
    windows.showErrorDialog("below");
    // The opener answers the end of its window with an exchange, which also takes "below" away.
    // There is no moment without a window, so neither "close" nor "now" may be heard yet.
    windows.showErrorDialog("one", OnResult(owner, [this] { windows.showMessageReceivedExchangeWindow("two"); }));
    wait(2);
    windows.whenAllClosed(owner, [this] { log += "now "; });
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_EQ(said(), "open ");
    EXPECT_EQ(windows._currentWindowId, windows.topWindow()->windowId());
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_EQ(said(), "close now ");
}

TEST_F(WindowManagerTest, TheLastOfTwoThatLeaveTogetherTellsThatAllAreClosed) {
    windows.showErrorDialog("below", note("below"));
    const Ref<BaseWindow> below = windows.topWindow();
    windows.showErrorDialog("one", OnResult(owner, [this, below] {
                                // Two windows are now leaving together. The callback registered
                                // next has to wait for the later of them and must not be forgotten
                                // when the first is gone.
                                below->requireClosing();
                                windows.whenAllClosed(owner, [this] { log += "now "; });
                            }));
    wait(2);
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_EQ(said(), "open below- close now ");
}

TEST_F(WindowManagerTest, AWindowIsOpenUntilItsOpenerHasHeardOfItsEnd) {
    windows.showErrorDialog("one", OnResult(owner, [this] { windows.showErrorDialog("two"); }));
    wait(2);
    windows.topWindow()->requireClosing();
    // Six frames on, "one" is leaving but its opener has not been told. If it no longer counted as
    // open, the callback would run here, just before "two" appears.
    wait(0.1);
    windows.whenAllClosed(owner, [this] { log += "now "; });
    wait(2);
    EXPECT_EQ(said(), "open open ");
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_EQ(said(), "close now ");
}

TEST_F(WindowManagerTest, AnOpenerMayOpenTheNextOne) {
    windows.showErrorDialog("one", OnResult(owner, [this] { windows.showErrorDialog("two", note("two")); }));
    wait(2);
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_EQ(windows.windowCount(), 1);
    EXPECT_TRUE(windows.topWindow()->isInFront());
    // The end of the old window must not wipe the id that the new one has set.
    EXPECT_EQ(windows._currentWindowId, WindowId::ERROR);
}

TEST_F(WindowManagerTest, TheBackKeyMayComeAtAnyMoment) {
    // Tries moments from 0 to 69 frames after the second window was opened, so the key meets it
    // during its entrance as well as after it.
    for (int moment = 0; moment < 70; moment += 3) {
        windows.showErrorDialog("one", note("one"));
        wait(2);
        windows.showErrorDialog("two", note("two"));
        RunLoop::instance().advanceFrames(moment);
        // Three presses, 7 frames apart; some meet a window in motion and have no effect.
        for (int i = 0; i < 3; ++i) {
            windows.requireClosingCurrentWindow();
            RunLoop::instance().advanceFrames(7);
        }
        wait(2);
        while (windows.requireClosingCurrentWindow()) wait(2);
        // Whatever the moment, both openers hear their end once and in the same order.
        EXPECT_EQ(said(), "open two- one- close ") << moment;
        EXPECT_EQ(windows.windowCount(), 0) << moment;
    }
}

// It has pictures of its own.
class SettingWindow : public BaseWindow {
public:
    explicit SettingWindow(WindowManager& manager) : BaseWindow(manager, "some", WindowType::MENU) {}

protected:
    // Both windows of the test load the same atlas, which is what makes them compete for it.
    void _onInit() override { loadAtlas("WindowSetting"); }
};

TEST_F(WindowManagerTest, AWindowThatFollowsOneOfItsKindKeepsItsPictures) {
    // The second window is opened while the first is ending. If the first took the shared atlas
    // with it, the second would be left with empty pictures.
    windows.push<SettingWindow>(OnResult(owner, [this] { windows.push<SettingWindow>({}); }));
    wait(2);
    windows.topWindow()->requireClosing();
    wait(2);
    EXPECT_NE(TextureManager::instance().getTexture("window_setting_root_label_switch_music"), TextureManager::EMPTY());
}

// Its buttons stand one above the other, and lie so, too.
class ChoiceWindow : public BaseWindow {
public:
    ChoiceWindow(WindowManager& manager, std::string& pressed)
        : BaseWindow(manager, "choice", WindowType::MODAL, {.hasCloseButton = false}), _pressed(pressed) {}

    static constexpr double LOWEST = 500, ROW = 100;

protected:
    void _onInit() override {
        for (int row = 0; row < 5; ++row) {
            // Row 0 is the lowest at 500, and row 4 the highest at 100. In a vertical flight the
            // upper ones could pass under a finger that aims at the lowest.
            addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(),
                                  LOWEST - row * ROW, [this, row] { _pressed += std::to_string(row); });
        }
    }

private:
    // Lives in the test, which has to keep the string until the window is gone.
    std::string& _pressed;
};

TEST_F(WindowManagerTest, AFingerPressesWhatRestsThereNotWhatFliesPast) {
    TouchInput& input = TouchInput::instance();
    input.setRoot(stage);
    // From the middle of the entrance until after it, frame by frame.
    for (int moment = 30; moment < 60; ++moment) {
        std::string pressed;
        windows.push<ChoiceWindow>({}, pressed);
        RunLoop::instance().advanceFrames(moment);
        // Where the lowest button is right now. If the window still moves, another one may be
        // there 5 frames later, when the finger lifts.
        const Point lowest = windows.topWindow()->toStage({255, ChoiceWindow::LOWEST});
        input.began(1, lowest);
        RunLoop::instance().advanceFrames(5);
        input.ended(1, lowest);
        // Nothing may be pressed while it flies, but from 50 frames on the tap must work. Another
        // button than row 0 is wrong at any moment.
        EXPECT_TRUE(pressed == "0" || (pressed.empty() && moment < 50)) << pressed << " after " << moment << " frames";
        windows.topWindow()->requireClosing();
        // Lets the window go before the string it refers to ends with this round.
        wait(2);
    }
}

TEST_F(WindowManagerTest, ASecondTapDoesNotOpenAWindowTwice) {
    const auto open = [this](const std::string& name) {
        // An open window of that id answers the second opener, and no other is built.
        if (!windows.answerIfOpen("some", note(name))) windows.exchange<SettingWindow>(note(name));
    };
    windows.showErrorDialog("below");
    wait(2);
    open("one");
    wait(0.2);  // the one below is on its way out
    open("two");
    wait(2);
    // The second opener is refused at once; the first hears nothing, as its window is still open.
    EXPECT_EQ(said(), "open two- ");
    EXPECT_EQ(windows.windowCount(), 1);
}

// It finds out while it is built that it has nothing to show.
class EmptyWindow : public BaseWindow {
public:
    explicit EmptyWindow(WindowManager& manager) : BaseWindow(manager, "empty", WindowType::MODAL) {}

protected:
    // Asks to be closed before it was ever shown, when its entrance has not begun.
    void _onInit() override { requireClosing(true); }
};

TEST_F(WindowManagerTest, AWindowMayRefuseToBeShown) {
    windows.showErrorDialog("below");
    wait(2);
    windows.push<EmptyWindow>(note("empty"));
    wait(2);
    // The opener still gets its answer, with the true that was passed on.
    EXPECT_EQ(said(), "open empty+ ");
    EXPECT_EQ(windows.windowCount(), 1);
    // The window below must get back its place in front and must not stay hidden.
    EXPECT_TRUE(windows.topWindow()->isInFront());
    EXPECT_TRUE(windows.topWindow()->isVisible());
}

// Checks the texts in a part, down through nested sprites, against the height of one line written
// at size 23. Letters made smaller to fit would make a field too low.
void expectLargeLetters(const Sprite& part) {
    const double line = EmbedFontText("あ", 0, 0, false, 23).height();
    for (int i = 0; i < part.childCount(); ++i) {
        const DisplayObject& child = part.childAt(i);
        if (const auto* sprite = dynamic_cast<const Sprite*>(&child)) expectLargeLetters(*sprite);
        if (const auto* field = dynamic_cast<const EmbedFontText*>(&child)) {
            // Two line breaks mean three lines, so the field has to be at least three times as
            // high.
            EXPECT_GE(field->height(), line * static_cast<double>(1 + std::ranges::count(field->text(), '\n')));
            EXPECT_LE(field->textWidth(), 410);
        }
    }
}

TEST_F(WindowManagerTest, ADialogBreaksTheLinesThatAreTooLong) {
    for (const std::string& text : {StringBuilder::restartMessage(false), StringBuilder::serverErrorMessage()}) {
        windows.showMessageReceivedRequestWindow(text);
        // The texts are laid out when the window is built, so no frames are needed. The windows
        // pile up, and the one just opened is on top.
        expectLargeLetters(*windows.topWindow());
    }
}

}  // namespace
