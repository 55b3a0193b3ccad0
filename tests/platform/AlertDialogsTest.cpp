/*
 * Two or more questions wait in one line that the whole program shares, and these tests answer
 * them the way a player would, by button number or by dismissing. Each answer is noted as text,
 * which makes the order visible.
 */
#include "platform/AlertDialogs.h"

#include <gtest/gtest.h>

namespace {

struct Game : Owner {
    std::vector<std::string> answers;

    void ask(int id, bool again = false) {
        AlertDialogs::instance().show(*this, {id, "title", "message", "いいえ", {"はい"}}, [this, again](const AlertAnswer& answer) {
            answers.push_back(std::to_string(answer.id) + ":" + answer.button.value_or("dismissed"));
            // Asking from inside an answer must work: question 1 asks 11, which lines up behind 2.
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
    dialogs.press(0);
    dialogs.dismiss();
}

TEST(AlertDialogs, OutliveWhoAsked) {
    Owned<Game> game = make<Game>();
    game->ask(1);
    game.reset();
    // The answer uses the bare pointer to its game, so it must not run once that is gone.
    AlertDialogs::instance().press(0);
    EXPECT_FALSE(AlertDialogs::instance().current());
}

}  // namespace
