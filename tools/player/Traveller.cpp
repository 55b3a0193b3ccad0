/*
 * Plays by looking at what is on the stage and answering it, one step at a time. `travelTo` and
 * `openMap` repeat `act` until their goal is reached or the touches are used up. `act` looks for a
 * dialog, a running game, a window, the map and last the title, in this order, as the earlier ones
 * keep the later from being touched. `_last` and `_attempt` outlive a step, so that a window that
 * stays gets another button next time.
 */
#include "Traveller.h"

#include <algorithm>
#include <array>
#include <vector>

#include "Finger.h"
#include "Player.h"
#include "VisibleParts.h"
#include "api/LifeAPI.h"
#include "api/StatusAPI.h"
#include "map/MapPlayerIcon.h"
#include "map/MapScrollContent.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"
#include "session/GameManager.h"
#include "ui/BaseWindow.h"
#include "ui/Button.h"
#include "ui/FramesGateway.h"
#include "ui/WindowManager.h"

namespace {

constexpr int TO_NEXT_LIFE = 1200;  // seconds
constexpr double HEAD_BELOW = 70;
constexpr std::array ON_THE_WAY{WindowId::GAME_START, WindowId::GAME_CLEARED, WindowId::GAME_FAILED, WindowId::UNLOCK,
                                WindowId::DAILY_SCRATCH_START};

// The button of the title, in a window of any shape.
Point startButton() {
    constexpr double BELOW_CENTER = 384;
    const Stage& stage = Stage::instance();
    // The distance from the middle is scaled, the middle itself is not: where both scales are
    // equal, the button lies 384 below it.
    return {320, stage.height() / 2 + BELOW_CENTER * stage.layoutScale() / stage.pixelScale()};
}

template <class View>
View* findLast() {
    View* found = nullptr;
    eachVisiblePart(Stage::instance().root(), [&found](DisplayObject& object) {
        // Each match replaces the one before, and the walk goes from the bottom up, so the topmost
        // is left.
        if (auto* view = dynamic_cast<View*>(&object)) found = view;
    });
    return found;
}

struct Choice {
    double size;
    Point place;  // on the stage
};

std::vector<Choice> buttonsOf(Sprite& window) {
    std::vector<Choice> choices;
    const DisplayObject& stage = window.top();
    eachVisiblePart(window, [&](DisplayObject& object) {
        const bool isButton = dynamic_cast<Button<Image>*>(&object) || dynamic_cast<Button<Sprite>*>(&object);
        if (!isButton || !object.isTouchable()) return;
        const Rectangle box = object.boundsIn(stage);
        choices.push_back({box.width * box.height, {box.x + box.width / 2, box.y + box.height / 2}});
    });
    // Stable, so that buttons of one size keep their order from the bottom up and each attempt
    // meets the same list.
    std::ranges::stable_sort(choices, std::ranges::greater{}, &Choice::size);
    return choices;
}

void rubCard(const BaseWindow& window) {
    std::vector<Point> way;
    // Ten rows, from 400 to 562, each from left to right, joined to one stroke without lifting the
    // finger.
    for (double y = 400; y < 580; y += 18) way.insert(way.end(), {window.toStage({210, y}), window.toStage({430, y})});
    finger::drag(way);
}

BaseWindow* frontWindow() {
    BaseWindow* const window = findLast<BaseWindow>();
    // Only the topmost window counts: if it can't be touched there is none, even with another
    // beneath.
    return window && window->isTouchable() ? window : nullptr;
}

}  // namespace

bool Traveller::travelTo(int level, int touches) {
    while (StatusAPI::getInstance().getNormalCleardLevel() < level && touches-- > 0) act();
    // Reaching the goal with the last touch leaves 0, as the loop then ends before it counts down
    // again. Giving up counts once more and leaves -1.
    return touches >= 0;
}

bool Traveller::openMap(int touches) {
    while ((!findLast<MapScrollContent>() || frontWindow()) && touches-- > 0) act();
    return touches >= 0;
}

void Traveller::act() {
    RunLoop& loop = RunLoop::instance();
    if (AlertDialogs::instance().current()) {
        AlertDialogs::instance().press(0);
    } else if (GameManager::instance().isRunning()) {
        // A turn is not followed by the 90 frames that the other steps wait for.
        player::playTurn();
        return;
    } else if (BaseWindow* const window = frontWindow()) {
        answer(window);
    } else if (findLast<MapPlayerIcon>()) {
        tapHead();
    } else {
        finger::drag({startButton()});
    }
    loop.advanceFrames(90);
}

// The window may go during any wait, so the Ref is tested after each before it is used again.
void Traveller::answer(Ref<BaseWindow> window) {
    // Some close themselves meanwhile.
    const auto isThereAfter = [&window](int frames) {
        RunLoop::instance().advanceFrames(frames);
        return static_cast<bool>(window);
    };
    if (!isThereAfter(90)) return;  // until its parts have landed
    // A window not met in the step before starts again at its largest button and is shown to
    // `onWindow` once, however many attempts follow.
    if (_last.get() != window.get()) {
        _last = window;
        _attempt = 0;
        if (onWindow) {
            if (!isThereAfter(90)) return;  // and what it celebrates with is over
            onWindow(*window);
        }
    }
    if (window->windowId() == WindowId::LIFE) {
        // Goes on second by second and stops at the first life, or after 1200 seconds without one.
        for (int second = 0; second < TO_NEXT_LIFE && LifeAPI::getInstance().getLife() == 0; ++second) {
            RunLoop::instance().advanceMilliseconds(1000);
        }
        if (window) finger::drag({window->toStage({582, 48})});
        return;
    }
    std::vector<Choice> choices = buttonsOf(*window);
    const auto isHighRight = [](const Choice& choice) { return choice.place.x > 480 && choice.place.y < 260; };
    if (std::ranges::find(ON_THE_WAY, window->windowId()) == ON_THE_WAY.end()) {
        // Buttons in the upper right corner come first here, each group still by size: a small one
        // at (600, 100) is tried before a large one at (320, 700).
        std::ranges::stable_partition(choices, isHighRight);
    }
    if (choices.empty()) return rubCard(*window);  // its button comes with the prize
    // With three buttons the attempts take 0, 1, 2 and then 0 again. The list is made anew each
    // time, and the remainder keeps the index inside it even if it has become shorter; it must not
    // be empty.
    finger::drag({choices[_attempt++ % choices.size()].place});
}

void Traveller::tapHead() {
    const auto* const marker = findLast<MapPlayerIcon>();
    finger::drag({marker->toStage({0, HEAD_BELOW})});
}
