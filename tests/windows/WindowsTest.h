#pragma once

#include "../api/Client.h"
#include "media/TextureManager.h"
#include "platform/drawing/Stage.h"
#include "player/Finger.h"
#include "ui/WindowManager.h"

// Windows of a new player, touched as he would.
struct WindowsTest : Client {
    WindowsTest() {
        for (const auto atlas : {"Init", "Common", "BaseParts", "ItemIcon"})
            TextureManager::instance().loadTextureAtlas(atlas);
        Stage::instance().root().addChild(layer);
    }

    static void wait(double seconds) { RunLoop::instance().advanceFrames(static_cast<int>(seconds * 60)); }
    void tap(double x, double y) {  // in the window in front
        Finger::drag({windows.topWindow()->toStage({x, y})});
        wait(1);
    }

    Sprite layer;
    WindowManager windows{{layer, layer, layer, layer}};
};
