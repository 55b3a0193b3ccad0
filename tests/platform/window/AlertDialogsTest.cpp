/*
 * Checks the queue of dialogs: one is open at a time, its answer goes to the callback of whoever
 * asked, and the next one follows. The tests answer through press() and dismiss() or through real
 * taps and keys, and compare the order of the answers. AlertDialogs is shared, so each test closes
 * what it opened.
 */
#include "platform/window/AlertDialogs.h"

#include <gtest/gtest.h>

#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/KeyEvent.h"
#include "platform/window/TouchInput.h"

namespace {

struct Game : Owner {
    std::vector<std::string> answers;

    void ask(int id, bool again = false) {
        AlertDialogs::instance().show(
            *this, {id, "title", "message", "いいえ", {"はい"}}, [this, again](const AlertAnswer& answer) {
                answers.push_back(std::to_string(answer.id) + ":" + answer.button.value_or("dismissed"));
                // Asks from within the answer, while the old dialog is closing. The new question
                // does not ask again, so the chain ends at 11.
                if (again) ask(answer.id + 10);
            });
    }
};

TEST(AlertDialogs, AnswerOnlyWhoAskedOneAfterTheOther) {
    AlertDialogs& dialogs = AlertDialogs::instance();
    Game game;
    game.ask(1, true);
    game.ask(2);

    dialogs.press(2);  // there is no such button
    dialogs.press(1);
    EXPECT_EQ(dialogs.current()->id, 2) << "the one that opens itself again waits behind it";
    dialogs.dismiss();
    dialogs.press(0);
    EXPECT_EQ(game.answers, (std::vector<std::string>{"1:1", "2:dismissed", "11:0"}));

    EXPECT_FALSE(dialogs.current());
    // With no dialog open, neither call may do anything.
    dialogs.press(0);
    dialogs.dismiss();
}

TEST(AlertDialogs, OutliveWhoAsked) {
    Owned<Game> game = make<Game>();
    game->ask(1);
    game.reset();
    // The dialog outlives the game and must still close, but the callback holds a pointer to the
    // game and must not run.
    AlertDialogs::instance().press(0);
    EXPECT_FALSE(AlertDialogs::instance().current());
}

void tap(double x, double y) {
    TouchInput::instance().began(0, {x, y});
    TouchInput::instance().ended(0, {x, y});
}

TEST(AlertDialogs, TakeTouchesAndKeysWhileTheGameGoesOn) {
    Game game;
    int heard = 0;
    const auto hear = [&](const Event&) { ++heard; };
    Stage::instance().root().addEventListener(TouchEvent::TOUCH, game, hear);
    RunLoop::instance().addEventListener(KeyEvent::KEY_DOWN, game, hear);

    game.ask(1);
    game.ask(2);
    Stage::instance().root().setTouchable(false);  // as the game does while a window comes
    Stage::instance().nativeLayer().setTouchable(false);
    tap(20, 20);
    RunLoop::instance().pressKey('a');
    RunLoop::instance().pressKey(KeyEvent::BACK);
    EXPECT_EQ(game.answers, std::vector<std::string>{"1:dismissed"});

    // The answers stand side by side below the message, the one to cancel on the left.
    const double middle = Stage::instance().height() / 2;
    // Feels its way down in steps of 20, as the height of the message is not known here, and stops
    // at the second answer. 450 lies right of the middle, on button 1.
    for (double y = middle; y < middle + 200 && game.answers.size() < 2; y += 20) tap(450, y);
    EXPECT_EQ(game.answers.back(), "2:1");
    EXPECT_EQ(heard, 0);

    Stage::instance().root().setTouchable(true);
    tap(20, 20);
    // Only the tap after the unlocking counts, with its beginning and its end.
    EXPECT_EQ(heard, 2);
}

}  // namespace
