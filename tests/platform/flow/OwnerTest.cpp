/*
 * Checks that resetting an Owned pointer turns its references false at once, while the destructor
 * waits for freeReleased.
 */
#include "platform/flow/Owner.h"

#include <gtest/gtest.h>

namespace {

struct Window : Owner {
    explicit Window(bool& freed) : freed(freed) {}
    ~Window() override { freed = true; }
    // Lies outside the window, so it can still be read once the window is gone.
    bool& freed;
};

TEST(Owner, IsCutOffAtOnceAndFreedBetweenTurns) {
    bool freed = false;
    Owned<Window> window = make<Window>(freed);
    const Ref<Window> reference = *window;
    ASSERT_TRUE(reference);

    window.reset();
    EXPECT_FALSE(reference);
    EXPECT_FALSE(freed) << "a callback of the window may still be running";

    freeReleased();
    EXPECT_TRUE(freed);
}

}  // namespace
