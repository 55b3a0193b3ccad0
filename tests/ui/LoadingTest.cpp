/*
 * Checks when the loading layer blocks touches and when it shows a text, with time advanced by
 * hand. The layer is a singleton, so what one test leaves on it would reach the next.
 */
#include "ui/Loading.h"

#include <gtest/gtest.h>

#include "VisibleTexts.h"
#include "media/texts/SystemDialogs.h"
#include "platform/flow/RunLoop.h"
#include "ui/LoadingList.h"

namespace {

struct LoadingTest : testing::Test {
    LoadingTest() { root.addChild(loading); }
    ~LoadingTest() override {
        // Hides the layer and lets it fade, so that the next test starts unblocked.
        loading.hide();
        pass();
    }
    // The layer is the root's only child, so a hit means that it takes the touches.
    bool isBlocked() { return root.hitTest({10, 10}) != nullptr; }
    static void pass(int milliseconds = 400) { RunLoop::instance().advanceMilliseconds(milliseconds); }

    Sprite root;
    Loading& loading = Loading::instance();
};

TEST_F(LoadingTest, OneHideEndsAllShowsUnlessItIsHeld) {
    EXPECT_FALSE(isBlocked());
    loading.show();
    loading.show();
    EXPECT_TRUE(isBlocked());
    loading.ignoreHide = true;
    loading.hide();
    pass();
    EXPECT_TRUE(isBlocked());
    // Must be taken back, or the hide in the destructor would be ignored as well.
    loading.ignoreHide = false;
    loading.hide();
    EXPECT_TRUE(isBlocked());  // until it has faded
    pass();
    EXPECT_FALSE(isBlocked());
    loading.show();
    loading.hide();
    // Showing it again during the fade keeps it up.
    loading.show();
    pass();
    EXPECT_TRUE(isBlocked());
}

TEST_F(LoadingTest, StaysUntilTheLastWhoWaitsHasEnded) {
    const auto begin = [this] {
        const auto list = std::make_shared<LoadingList>(loading);
        list->add({100.0});
        list->execute();
        return list;
    };
    loading.show();
    begin()->interrupt();
    pass();
    EXPECT_TRUE(isBlocked());
    const auto first = begin(), second = begin();
    loading.hide();
    first->executeComplete();
    // Completing twice must count once, or it would also end the wait of the second list.
    first->executeComplete();
    pass();
    EXPECT_TRUE(isBlocked());
    second->interrupt(true);
    pass();
    EXPECT_FALSE(isBlocked());
}

TEST_F(LoadingTest, TellsWhyToWhoWaitsLongerThanASecond) {
    loading.show();
    loading.setText("3/12");
    pass(600);
    // A hide followed at once by a show does not restart the clock: 600 + 600 ms pass the second,
    // though neither part does alone. The old text is dropped.
    loading.hide();
    loading.show();  // the next question
    EXPECT_EQ(visibleTexts(loading), "");
    pass(600);
    EXPECT_EQ(visibleTexts(loading), StringBuilder::connecting());
    loading.setText("4/12");
    loading.show();
    EXPECT_EQ(visibleTexts(loading), StringBuilder::connecting());
    loading.hide();
    pass();
    // After a full fade the wait counts from the start again.
    loading.show();
    EXPECT_EQ(visibleTexts(loading), "");
}

TEST_F(LoadingTest, WhoWaitsLongSeesWhatAtFirstOnlyTakesHisTouches) {
    Loading::Wait wait;
    wait.begin(true);
    EXPECT_TRUE(isBlocked());
    // It blocks while it is still transparent.
    EXPECT_EQ(loading.baseImage().alpha(), 0);
    pass(600);
    wait.end();
    wait.begin(true);  // the next question
    pass(600);
    EXPECT_EQ(loading.baseImage().alpha(), 1);
    EXPECT_EQ(visibleTexts(loading), StringBuilder::connecting());
    wait.end();
}

}  // namespace
