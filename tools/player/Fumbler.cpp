/*
 * Drives plays with random actions and then checks that they can still be played. fumble starts
 * the level again until the touches are used up, and act picks one action at a time, with the
 * chances drawn from the seeded generator, so the choices follow from the seed.
 */
#include "Fumbler.h"

#include "Finger.h"
#include "PlayWindows.h"
#include "Player.h"
#include "app/FirstLevels.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/KeyEvent.h"
#include "puzzle/model/GameGlobal.h"
#include "session/GameManager.h"

bool Fumbler::fumble(int level, int touches) {
    while (touches > 0) {
        FirstLevels levels(level);
        levels.start();
        while (touches-- > 0 && levels.level() == level && below(300) > 0) act();
        // About half of the plays are dropped here, in whatever state they are, and the next start
        // has to cope with that. The others are played on in earnest.
        if (below(2) == 0) continue;
        while (AlertDialogs::instance().current()) AlertDialogs::instance().dismiss();
        while (player::playTurn()) {}
        // playTurn also gives up when nothing can be done, so a game that still runs after it is a
        // stuck one.
        if (GameManager::instance().isRunning()) return false;
    }
    return true;
}

void Fumbler::act() {
    RunLoop& loop = RunLoop::instance();
    // The limit is itself drawn, which makes short pauses more frequent than long ones.
    loop.advanceFrames(below(below(40) + 1));
    if (AlertDialogs::instance().current()) AlertDialogs::instance().press(0);  // a touch might end the game
    const int kind = below(100);
    if (kind < 40) {
        finger::drag(walk());
    } else if (kind < 60) {
        finger::drag({anywhere()});
    } else if (kind < 70) {
        finger::drag({anywhere(), anywhere(), anywhere()});
    } else if (kind < 88) {
        if (GameGlobal::puzzle) player::playTurn();
    } else if (kind < 91) {
        playWindows::answer(below(2) == 0);
    } else if (kind < 95) {
        loop.post([] { RunLoop::instance().pressKey(KeyEvent::BACK); });
        loop.advanceFrame();
    } else {
        // Both events are sent within one action, so the next one finds the game active again.
        loop.dispatchEventWith(RunLoop::DEACTIVATE);
        loop.advanceFrames(below(10));
        loop.dispatchEventWith(RunLoop::ACTIVATE);
    }
}

std::vector<Point> Fumbler::walk() {
    int column = below(7), row = below(7);
    std::vector<Point> places;
    // Counting down to 0 gives at least one place, which drag needs. The walk may stand still,
    // turn back or leave the field.
    for (int i = below(12); i >= 0; --i) {
        places.push_back(finger::placeOfCell(column, row));
        column += below(3) - 1;
        row += below(3) - 1;
    }
    return places;
}
