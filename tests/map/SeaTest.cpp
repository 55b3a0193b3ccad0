/*
 * Takes a picture of the sea, loses the graphics context and expects the same picture again.
 */
#include "map/Sea.h"

#include <gtest/gtest.h>

#include "platform/drawing/Graphics.h"
#include "platform/drawing/Stage.h"
#include "platform/window/Window.h"

namespace {

TEST(SeaTest, ItIsThereAgainAfterTheGpuWasLost) {
    const Window window({.isHidden = true});
    if (!window.isOpen()) GTEST_SKIP() << "no GPU, not even a simulated one";
    const Owned<DisplayObject> sea = sea::normal();
    Stage::instance().root().addChild(*sea);
    const Bitmap before = Stage::instance().picture();
    // Two different corners show that something was drawn; two empty pictures would be equal as
    // well.
    EXPECT_NE(before.pixels().front(), before.pixels().back());
    Graphics::instance().loseContext();
    EXPECT_EQ(Stage::instance().picture().pixels(), before.pixels());
}

}  // namespace
