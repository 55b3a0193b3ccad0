/*
 * Checks how the play goes on after the continue window closes: an opener that still lives is told
 * and the play is resumed, while one that is gone is not told and the play stays paused.
 */
#include "ui/FramesGateway.h"

#include <gtest/gtest.h>

#include "media/TextureManager.h"
#include "platform/drawing/Sprite.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/screen/IGameManager.h"
#include "ui/BaseWindow.h"

TEST(FramesGatewayTest, AWindowHasNoSayInTheNextPlay) {
    struct : IGameManager {
        void pauseGame() override { isPaused = true; }
        void resumeGame() override { isPaused = false; }
        bool isPaused = false;
    } play;
    IGameManager::setInstance(play);
    for (const auto atlas : {"Init", "BaseParts"}) TextureManager::instance().loadTextureAtlas(atlas);
    Sprite layer;
    WindowManager windows({layer, layer, layer, layer});
    FramesGateway::instance().initialize(windows, [] { return true; });
    // The order matters: the first round ends with the play running, so a pause found after the
    // second must stem from that round's window.
    for (const bool isGone : {false, true}) {
        auto opener = make<Owner>();
        bool isTold = false;
        FramesGateway::instance().openContinueWindow({*opener, [&] { isTold = true; }}, "turn");
        RunLoop::instance().advanceFrames(60);
        // Ends the opener while its window is still open.
        if (isGone) opener.reset();
        windows.topWindow()->requireClosing(true);
        RunLoop::instance().advanceFrames(60);
        EXPECT_EQ(isTold, !isGone);
        EXPECT_EQ(play.isPaused, isGone);
    }
}
