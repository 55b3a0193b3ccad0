/*
 * Tests that lives grown during an absence, and a present still owed, arrive once and in full,
 * even if the server is slow, fails or the program ends during the start. leave() writes the state
 * of the absent player straight into the life table, and open() then goes through a whole start of
 * the game.
 */
#include "GameTest.h"
#include "api/LifeAPI.h"
#include "api/LifeTimer.h"
#include "data/CoreConfig.h"
#include "data/SelfStatus.h"
#include "data/tables/DBInitializer.h"
#include "data/tables/Life.h"
#include "platform/flow/Clock.h"
#include "platform/window/AlertDialogs.h"
#include "player/NewPlayer.h"

namespace {

// The owner of the life card left with one life, and comes back after three have grown again.
struct AbsenceTest : GameTest {
    AbsenceTest() {
        // The tables have to exist before the player's progress is written into them.
        ARDatabase::instance().keepInMemory([] { DBInitializer::makeReady(); });
        newPlayer::reach(30);
    }

    static void leave(bool isPresentOwed) {
        LifeTimer::getInstance().stop();
        LifeTimer::getInstance().maxLife = CoreConfig::MAX_LIFE;  // as in a program that has just begun
        // The table holds seconds. The absence of 65 minutes is worth three lives, with a rest
        // that counts towards the next.
        const std::int64_t since = Clock::instance().sinceEpoch() / 1000 - 65 * 60;
        Life().update({}, {{"life", 1},
                           {"max_life", CoreConfig::INTERNAL_MAX_LIFE},
                           {"life_counter_start_time", since},
                           {"increase_life_flag", isPresentOwed ? 1 : 0}});
    }
    static int lives() { return LifeAPI::getInstance().getLife(); }
};

TEST_F(AbsenceTest, AllLivesOfItComeHoweverTheServerAnswers) {
    const Fault slow{.kind = Fault::Kind::SLOW, .number = 3000},
        failing{.kind = Fault::Kind::STATUS, .path = "/item/itemlist", .times = 3, .number = 500};
    for (const bool isPresentOwed : {false, true}) {
        // The null entry is a server without faults. The slow one names no path, while the failing
        // one breaks three requests for the item list.
        for (const Fault* fault : std::initializer_list<const Fault*>{nullptr, &slow, &failing}) {
            SCOPED_TRACE(isPresentOwed ? "with a present" : "without one");
            leave(isPresentOwed);
            if (fault) server.server.misbehave(*fault);
            open();
            waitFor([] {
                // A dialog about the failure would hold up the start, so it is answered by its
                // first button.
                if (AlertDialogs::instance().current()) AlertDialogs::instance().press(0);
                return Velmoran::initialized();
            });
            wait(2);
            // One life left and three grown make 4, and the present adds three more to make 7.
            EXPECT_EQ(lives(), isPresentOwed ? 7 : 4) << (fault ? fault->number : 0);
            end();
            server.server.behave();
        }
    }
}

TEST_F(AbsenceTest, NoneIsLostWithAStartThatIsBrokenOff) {
    leave(true);
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/item/itemlist", .number = 10'000});
    open();
    // The flag is already taken back while the item list is still on its way. Ending here shows
    // whether the present was stored by then.
    waitFor([] { return !LifeAPI::getInstance().increaseLifeFlag(); });
    end();
    start();
    EXPECT_EQ(lives(), 7);
    // With the rest of the absence, 16 more minutes are enough for one more life.
    RunLoop::instance().advanceMilliseconds(16 * 60 * 1000);
    EXPECT_EQ(lives(), 8);
}

}  // namespace
