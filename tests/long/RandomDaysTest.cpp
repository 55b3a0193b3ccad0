// Eight players live through 25 random days each. On a day the game is started several times, over a bad connection that
// loses answers and ends the game in the middle of things; now and then one of the databases is damaged. In the evening
// both sides talk until nothing is left to tell. Then the game and the server have to count the same, and so does the
// ledger, which only knows what the player was told.
//
//     days/Acts, Plays     what the player does
//     days/Game            one run of the game in a process of its own, and what it notes in its diary
//     days/BadConnection   what happens to it
//     days/Ledger          what he may have after all that

#include <gtest/gtest.h>
#include <unistd.h>

#include <array>

#include "Chance.h"
#include "data/tables/ItemExchange.h"
#include "days/Acts.h"
#include "days/Counts.h"
#include "days/Ledger.h"
#include "net/TaskQueue.h"

namespace {

[[noreturn]] void live(Game& game, std::size_t questions) {
    constexpr int ACTS = 12;
    game.worsenConnection(questions);
    game.start();
    Acts acts(game);
    game.hasRoomFor([&] { acts.tellEndedPlay(); });
    for (int act = 0; act < ACTS; ++act) {
        game.hasRoomFor([&] { acts.any(); });
        game.wait(static_cast<int>(below(5)) + 1);  // two plays of one moment are the same one
    }
    _exit(0);
}

// Both sides talk until neither has anything left to tell.
[[noreturn]] void settle(Game& game) {
    if (Clock::instance().local().hour >= 18) Clock::instance().setTimeZone(0);  // or he might be compared tomorrow
    game.start();
    Acts(game).tellEndedPlay();
    const auto isOpen = [] { return TaskQueue::getTaskNum() > 0 || ItemExchange::areCountsDue(); };
    for (int patience = 20; patience > 0 && isOpen(); --patience) {
        TaskQueue::getInstance().fromByOffline();
        game.wait(5);
    }
    if (isOpen()) game.diary.say(Diary::BROKEN, "the server never hears of all");
    game.diary.say(Diary::COUNTS_HERE, counts::here());
    game.diary.say(Diary::COUNTS_THERE, counts::there(game.server().database()));
    _exit(0);
}

class RandomDaysTest : public testing::TestWithParam<unsigned> {
protected:
    void run(const std::function<void(Game&)>& course) {
        const auto fate = static_cast<unsigned>(chance());
        const auto process = ChildProcess::start([&](int out) {
            chance.seed(fate);
            Game game(out, ledger.time() + 1000);
            course(game);
        });
        int status = 0;
        ledger.read(process.readAll(&status));
        ASSERT_EQ(status, 0) << "the game has crashed:\n" << ledger.story();
    }

    void damage(std::string_view keeper) {
        const std::filesystem::path file = databaseOf(keeper);
        if (!std::filesystem::exists(file)) return;
        std::filesystem::resize_file(file, std::filesystem::file_size(file) / 2);
        ledger.lose(keeper);
    }

    Ledger ledger;
};

TEST_P(RandomDaysTest, EndWithOneCountHereThereAndInHisMemory) {
#ifdef SANITIZED
    GTEST_SKIP() << "the same days take many minutes in this slow build";
#endif
    constexpr int DAYS = 25;
    const unsigned seed = GetParam() + 1000 * static_cast<unsigned>(GTEST_FLAG_GET(random_seed));
    chance.seed(seed);
    for (int day = 0; day < DAYS; ++day) {
        ledger.beginDay(static_cast<std::int64_t>(below(28)) + 3);  // by then all lives are back
        bool isWhole = true;
        for (std::size_t games = below(3) + 1; games > 0; --games) {
            const std::size_t questions = below(60);
            run([questions](Game& game) { live(game, questions); });
            if (isWhole && !ledger.isServerAhead() && below(8) == 0) {
                damage(std::array{MAIN, QUEUE, SERVER}[below(3)]);
                isWhole = false;
            }
        }
        // All is told at the first start, and what only the server has kept comes back at the second.
        for (int start = 0; start < 2; ++start) run(settle);
        if (HasFatalFailure()) return;
        const std::string difference = ledger.compare();
        ASSERT_EQ(difference, "") << "on day " << day << " of seed " << seed << ":\n" << ledger.story();
    }
}

INSTANTIATE_TEST_SUITE_P(Players, RandomDaysTest, testing::Range(1U, 9U));

}  // namespace
