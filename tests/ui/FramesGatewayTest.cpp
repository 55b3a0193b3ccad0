#include "ui/FramesGateway.h"

#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"
#include "puzzle/screen/IGameManager.h"
#include "session/PlayWindows.h"

TEST(FramesGatewayTest, AWindowHasNoSayInTheNextPlay) {
    struct : IGameManager {
        void pauseGame() override { isPaused = true; }
        void resumeGame() override { isPaused = false; }
        bool isPaused = false;
    } play;
    IGameManager::setInstance(play);
    Sprite layer;
    WindowManager windows({layer, layer, layer, layer});
    FramesGateway::instance().initialize(windows, [] { return true; });
    for (const bool isGone : {false, true}) {
        auto opener = make<Owner>();
        bool isTold = false;
        FramesGateway::instance().openPurchaseItemWindow({*opener, [&] { isTold = true; }}, 10004);
        if (isGone) opener.reset();
        RunLoop::instance().advanceFrames(2);
        EXPECT_EQ(isTold, !isGone);
        EXPECT_EQ(play.isPaused, isGone);
    }
}
