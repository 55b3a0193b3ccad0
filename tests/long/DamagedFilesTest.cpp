/*
 * Damages saved plays and stage data and then lets the game play with them. Good data is collected
 * first; each run takes one piece of it, changes it by its own seed, stores it and starts a level.
 * A save or a stage may be refused, but what is accepted must stand two turns. The saved play
 * exists both in memory and as a file, and both have to be cleared where a level must begin anew.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <random>

#include "app/Content.h"
#include "app/FirstLevels.h"
#include "assets/FileUtil.h"
#include "data/PlayerProgress.h"
#include "platform/data/Amf.h"
#include "platform/flow/RunLoop.h"
#include "player/Finger.h"
#include "player/Player.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/SavedPlay.h"

namespace {

std::mt19937 chance;

std::size_t below(std::size_t count) {
    return std::uniform_int_distribution<std::size_t>(0, count - 1)(chance);
}

// Whether it was the play of the save.
bool play(int level, int turns) {
    FirstLevels levels(level);
    levels.start();
    // Asked right after the start, before the turns of this play can change the answer.
    const bool isResumed = PuzzleRetryInfo::enabled();
    RunLoop::instance().advanceFrames(150);
    finger::drag({{320, 480}});  // past the goal of the stage
    // Stops early when no further turn can be played, so fewer turns than wanted are no failure.
    while (turns-- > 0 && player::playTurn()) {}
    return isResumed;
}

std::string saveOf(int level, int turns) {
    // Without clearing both, the level could go on with the play before it instead of making its
    // own save.
    PuzzleRetryInfo::gameStateData = nullptr;
    savedPlay::remove();
    play(level, turns);
    freeReleased();
    return savedPlay::read();
}

std::string damageBytes(std::string save) {
    if (below(8) == 0) return save.substr(0, below(save.size()));
    for (std::size_t i = below(3) + 1; i > 0; --i) save[below(save.size())] = static_cast<char>(below(256));
    return save;
}

// Whole values of other types and sizes, among them texts and numbers at the edge of 32 bits, so
// the file stays readable while its content does not fit.
Json oddValue() {
    // clang-format off
    static const Json VALUES[]{nullptr, true, 0, 1, -1, 7, 8, 100, 999, 2147483647, -2147483648.0, 4294967295.0, 1e300, 0.5, "", "x",
                               "1,2", "[[100,10,5]]", "weeklyStage", "weeklyStageMoney", "specialStage", "time",
                               Json::array(), Json::array({1, nullptr, "x"}), Json::object({{"a", 1}})};
    // clang-format on
    return VALUES[below(std::size(VALUES))];
}

// A save or a stage that is whole, but says something odd.
Json damageValue(Json object) {
    static const unsigned CODES[]{0,    1,    50,   100,  201,  215,  301,  351,  401,   600,   701,
                                  711,  721,  800,  801,  899,  900,  999,  1000, 1030,  1100,  1106,
                                  1115, 1130, 1200, 1300, 1400, 1465, 1499, 1500, 1550,  1700,  1750,
                                  5000, 6000, 6030, 6099, 7011, 8053, 8993, 9000, 10000, 10105, 10999};
    // Copies of the name and the value, so setting the member does not change what is being read.
    // The object needs at least one member.
    const auto [key, value] = object.members()[below(object.members().size())];
    // Three in four filled lists keep their length and get one to five other cells; the remaining
    // ones are replaced as a whole, like any other value.
    if (value.isArray() && value.size() > 0 && below(4) > 0) {
        Json::Array cells = value.elements();
        for (std::size_t i = below(5) + 1; i > 0; --i) cells[below(cells.size())] = CODES[below(std::size(CODES))];
        object.set(key, Json(cells));
    } else {
        object.set(key, oddValue());
    }
    return object;
}

// How many to try, and from which on.
struct Range {
    int first, count;
};
// DAMAGED_FROM=250 begins with run 250, whose seed is 250 too; by default the runs are 0 to 399.
// The bounds at the end of the tests are shares of the count.
Range chosenRange() {
    const char* const first = std::getenv("DAMAGED_FROM");
    const char* const count = std::getenv("DAMAGED_COUNT");
    return {first ? std::atoi(first) : 0, count ? std::atoi(count) : 400};
}

}  // namespace

// Whatever has become of the file, the game starts, and a play that it accepts can be played.
TEST(DamagedFilesTest, ASaveIsLoadedOrRefused) {
    loadContent();
    std::vector<std::string> saves;
    for (const int level : {6, 14, 24, 30, 37, 41, 45, 49}) saves.push_back(saveOf(level, 2));

    const auto [first, count] = chosenRange();
    int loaded = 0;
    for (int i = first; i < first + count; ++i) {
        chance.seed(static_cast<unsigned>(i));
        const std::string& save = saves[below(saves.size())];
        // Half of the runs damage the bytes, which tests the reading; the others change one value
        // and write it properly, which tests what is done with it.
        const std::string damaged = below(2) == 0 ? damageBytes(save) : amf::write(damageValue(*amf::read(save)));
        // Kept before the game sees it, so that the file is still there after a crash.
        EXPECT_TRUE(FileUtil::saveAsset("lastDamagedSave", damaged));
        savedPlay::write(damaged);
        PlayerProgress().setEnded(0, false);  // the last one may have begun later
        SCOPED_TRACE(i);
        loaded += play(0, 2);
        freeReleased();
    }
    // Of 400, more than 100 and fewer than 300 must be resumed: the damage has to leave some saves
    // usable and spoil others.
    EXPECT_GT(loaded, count / 4);
    EXPECT_LT(loaded, count * 3 / 4);
}

TEST(DamagedFilesTest, AStageIsPlayedOrLeftOut) {
    constexpr int LEVEL = 5;  // the ones before it are lessons
    loadContent();
    std::vector<Json> stages;
    // Collected before the loop, since each load there puts a new table in place of this one.
    for (int level = LEVEL; level < 50; ++level) stages.push_back(LevelDao::selectItem(level)->getObj());

    const auto [first, count] = chosenRange();
    int played = 0;
    for (int i = first; i < first + count; ++i) {
        chance.seed(static_cast<unsigned>(i));
        // Two changes, though the second may fall on the first.
        Json stage = damageValue(damageValue(stages[below(stages.size())]));
        // Set after the damage, which may have hit the level itself.
        stage.set("level", LEVEL);
        // The place in the list is the level: 0 to 4 are empty objects, and the stage is the sixth
        // element.
        Json::Array file(LEVEL + 1, Json::object());
        file.back() = stage;
        LevelDao::load(Json::object({{"allStageData", Json(file)}}).write());
        PuzzleRetryInfo::gameStateData = nullptr;
        savedPlay::remove();
        SCOPED_TRACE(stage.write());
        // A stage that was left out is not there, which is allowed; one that is there must be
        // playable.
        if (LevelDao::selectItem(LEVEL)) {
            play(LEVEL, 2);
            ++played;
        }
        freeReleased();
    }
    EXPECT_GT(played, count / 2);
}
