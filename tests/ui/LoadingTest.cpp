#include "ui/Loading.h"

#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"

TEST(LoadingTest, OneHideEndsAllShowsUnlessItIsHeld) {
    Sprite root;
    Loading& loading = Loading::instance();
    root.addChild(loading);
    const auto isBlocked = [&] { return root.hitTest({10, 10}) != nullptr; };
    const auto wait = [] { RunLoop::instance().advanceFrames(20); };
    EXPECT_FALSE(isBlocked());
    loading.show();
    loading.show();
    EXPECT_TRUE(isBlocked());
    loading.ignoreHide = true;
    loading.hide();
    wait();
    EXPECT_TRUE(isBlocked());
    loading.ignoreHide = false;
    loading.hide();
    EXPECT_TRUE(isBlocked());  // until it has faded
    wait();
    EXPECT_FALSE(isBlocked());
    loading.show();
    loading.hide();
    loading.show();
    wait();
    EXPECT_TRUE(isBlocked());
}

TEST(LoadingTest, WhoWaitsLongSeesWhatAtFirstOnlyTakesHisTouches) {
    Sprite root;
    Loading& loading = Loading::instance();
    root.addChild(loading);
    loading.showLater();
    EXPECT_TRUE(root.hitTest({10, 10}));
    EXPECT_EQ(loading.baseImage().alpha(), 0);
    RunLoop::instance().advanceMilliseconds(1100);
    EXPECT_EQ(loading.baseImage().alpha(), 1);
    loading.hide();
}
