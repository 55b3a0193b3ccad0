/*
 * Puts a WindowManager with its four layers on the stage and lets tests tap in whichever window is
 * in front. A tap is given as a place in the window or as the name of a part, goes through
 * finger::drag as a path of one point, and is followed by a second of frames, so its result can be
 * checked right away.
 */
#pragma once

#include <cmath>
#include <stdexcept>

#include "../api/Client.h"
#include "media/TextureManager.h"
#include "platform/drawing/Stage.h"
#include "player/Finger.h"
#include "player/VisibleParts.h"
#include "session/GameManager.h"
#include "ui/BaseWindow.h"
#include "ui/SlideSwitch.h"
#include "ui/WindowManager.h"

// Windows of a new player, touched as he would.
struct WindowsTest : Client {
    WindowsTest() {
        for (const auto atlas : {"Init", "Common", "BaseParts", "ItemIcon"}) {
            TextureManager::instance().loadTextureAtlas(atlas);
        }
        for (Sprite* const layer : {&menu, &modal, &effect, &addedEffect}) Stage::instance().root().addChild(*layer);
        GameManager::instance().initializeCommonEffect();
    }

    // Sixty frames make a second. Fractions of a frame are cut off, so less than a sixtieth runs
    // none.
    static void wait(double seconds) { RunLoop::instance().advanceFrames(static_cast<int>(seconds * 60)); }
    void tap(double x, double y) {  // in the window in front
        finger::drag({windows.topWindow()->toStage({x, y})});
        wait(1);
    }
    void tapPicture(std::string_view name) {
        finger::drag({placeOf(*windows.topWindow(), name)});
        wait(1);
    }
    void tapSwitchBeside(std::string_view name) {  // at the right of its label
        const Point label = placeOf(*windows.topWindow(), name);
        SlideSwitch* nearest = nullptr;
        eachVisiblePart(*windows.topWindow(), [&](DisplayObject& part) {
            auto* const one = dynamic_cast<SlideSwitch*>(&part);
            // A switch belongs to the label if its middle is at most 20 pixels higher or lower and
            // not to the left of it. Of several in the row, the leftmost is the nearest.
            if (!one || std::abs(middleOf(*one).y - label.y) > 20 || middleOf(*one).x < label.x) return;
            if (!nearest || middleOf(*one).x < middleOf(*nearest).x) nearest = one;
        });
        if (!nearest) throw std::runtime_error("no switch stands beside " + std::string(name));
        finger::drag({middleOf(*nearest)});
        wait(1);
    }

    // Declared before the manager that is built from them, so that they are destroyed after it.
    Sprite menu, modal, effect, addedEffect;
    WindowManager windows{{menu, modal, effect, addedEffect}};
};
