/*
 * Stops plays in the middle, starts them again from their save and compares the saves as JSON.
 * playAndStop() begins or resumes a play, makes some turns, closes it and reads what was saved;
 * goOn() puts a given save in place first. The clock and the seed are the same in each run, so
 * equal moves must lead to equal saves.
 */
#include <gtest/gtest.h>

#include "HardMode.h"
#include "app/Content.h"
#include "app/FirstLevels.h"
#include "data/PlayerProgress.h"
#include "platform/data/Amf.h"
#include "platform/data/Random.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "player/Finger.h"
#include "player/Player.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/SavedPlay.h"

namespace {

#ifdef SANITIZED
constexpr int STEP = 7;  // this build takes minutes for all levels
#else
constexpr int STEP = 1;
#endif

// No save, or one that cannot be read, becomes a null value.
Json saved() {
    return amf::read(savedPlay::read()).value_or(nullptr);
}

// The game starts, some turns are played, and it is closed in the middle of the play.
Json playAndStop(int level, int turns) {
    Clock::instance().setSinceEpoch(1'417'392'000'000);
    Random::instance().seed(1);
    {
        // The levels leave their scope before the save is read, as they would when the game is
        // closed.
        FirstLevels levels(level);
        levels.start();
        RunLoop::instance().advanceFrames(150);
        finger::drag({{320, 480}});  // past the goal of the stage
        // Set for a new play alone. A resumed one is started with level 0 and has to find its item
        // in the save.
        if (level > 0) PuzzleItemInfo::tryItem = 2;
        // The number of turns is an upper limit, since playTurn() gives false when no further turn
        // can be made.
        while (turns-- > 0 && player::playTurn()) {}
    }
    freeReleased();
    return saved();
}

Json goOn(const Json& stopped, int turns) {
    // An earlier run may have marked this start time as ended, so the mark is taken back before
    // the same save is used again.
    PlayerProgress().setEnded(stopped["startTime"].toInt64(), false);
    savedPlay::write(amf::write(stopped));
    return playAndStop(0, turns);
}

// A newer game, in which all stages have another board, goal and limit.
std::string otherStages() {
    Json stages = Json::array();
    for (int level = 0; level < LevelDao::getItemNum(); ++level) stages.push(Json::object({{"level", level}}));
    return Json::object({{"allStageData", stages}}).write();
}

}  // namespace

TEST(ResumeTest, APlayGoesOnAsItWasSaved) {
    loadContent();
    int stops = 0;
    for (int level = 5; level < LevelDao::getItemNum(); level += STEP) {
        SCOPED_TRACE(level);
        const Json stopped = playAndStop(level, 3);
        EXPECT_EQ(stopped["tryItem"].toInt(), 2);
        // A play that ended within its three turns leaves nothing to resume.
        if (stopped["endType"].toText() == "normalEnd") continue;
        ++stops;

        // Resumed and closed without a turn, so the new save has to match the old one member by
        // member.
        const Json resumed = playAndStop(0, 0);
        ASSERT_EQ(resumed.members().size(), stopped.members().size());
        for (const auto& [key, value] : stopped.members()) EXPECT_EQ(resumed[key].write(), value.write()) << key;

        // With the same seed, the same moves end in the same state.
        const Json end = playAndStop(0, 2);
        EXPECT_EQ(goOn(stopped, 2).write(), end.write());
        savedPlay::remove();
    }
    // Guards against a loop that skips nearly all levels: with a STEP of 7 more than 71 plays must
    // have been compared.
    EXPECT_GT(stops, 500 / STEP);
}

TEST(ResumeTest, AHarderPlayKeepsItsStageWhenANewerGameHasAnother) {
    loadContent();
    const std::string others = otherStages();
    constexpr int TO_THE_END = 100;
    for (int level = 30; level < LevelDao::getItemNum(); level += 30) {
        SCOPED_TRACE(level);
        // The end of the last round has loaded the other stages, so the built-in ones are brought
        // back first.
        LevelDao::loadBuiltIn();
        const HardMode mode;
        const Json stopped = playAndStop(level, 1);
        const Json end = goOn(stopped, TO_THE_END);
        // Shows that 100 turns were enough to reach the end, which makes the two saves below
        // comparable.
        EXPECT_EQ(end["endType"].toText(), "normalEnd");
        ASSERT_TRUE(LevelDao::load(others));
        EXPECT_EQ(goOn(stopped, TO_THE_END).write(), end.write());
        savedPlay::remove();
    }
}
