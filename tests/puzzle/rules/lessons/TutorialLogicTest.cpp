/*
 * Plays the first levels through simulated finger input and checks that their lessons can be
 * followed, keep their promises and give way to free play. loadContent() comes first, then
 * FirstLevels opens a level and startLevel() begins it. After each input the tests let frames pass
 * before they read the score or the dimmed cells. The score is the sign that a chain was accepted.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "app/Content.h"
#include "app/FirstLevels.h"
#include "platform/flow/RunLoop.h"
#include "player/Finger.h"
#include "player/Player.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/view/pieces/BlackPiece.h"

namespace {

// Looks for the dark piece over a cell and asks whether it shows. A cell without one counts as not
// dimmed. The cast is to a reference, so a piece of another type in this set would throw and fail
// the test.
bool isDimmed(int xId, int yId) {
    for (const Piece* piece : FieldData::tutorialBlackPiece) {
        if (piece->xId == xId && piece->yId == yId) return dynamic_cast<const BlackPiece&>(*piece).alpha() > 0;
    }
    return false;
}

void settle() {
    RunLoop::instance().advanceFrames(240);
}

// Every chain that is taught lies on the board when its turn comes, and then the play is free.
TEST(TutorialLogic, EachLessonCanBeFollowed) {
    loadContent();
    // Indexed by level. The loop below runs up to and including this number, so the last turn is
    // one that no lesson asks for: level 0 has two taught chains and plays three.
    constexpr int TAUGHT_CHAINS[]{2, 2, 1, 1, 1};
    for (int level = 0; level < 5; ++level) {
        FirstLevels game(level);
        game.startLevel();
        settle();
        for (int chain = 0; chain <= TAUGHT_CHAINS[level]; ++chain) {
            const int before = PuzzleScoreInfo::totalScore();
            ASSERT_TRUE(player::playTurn());
            settle();
            EXPECT_GT(PuzzleScoreInfo::totalScore(), before) << "level " << level << ", chain " << chain;
        }
        EXPECT_FALSE(isDimmed(0, 0)) << "level " << level;
    }
}

TEST(TutorialLogic, AChainMakesWhatTheLessonPromises) {
    loadContent();
    const struct {
        int level;
        unsigned rank;
        std::string_view promise;
    } LESSONS[]{{1, 1, "four coins make a bill"},
                {2, 2, "seven coins make a double bill"},
                {3, 3, "ten coins make a great person"}};
    for (const auto& lesson : LESSONS) {
        FirstLevels game(lesson.level);
        game.startLevel();
        settle();
        ASSERT_TRUE(player::playTurn());
        settle();
        // Counts the pieces by their rankId. Exactly one must have the promised rank, so a second
        // one made by accident fails as well.
        EXPECT_EQ(std::ranges::count(FieldData::pieceSet, lesson.rank, &Piece::rankId), 1)
            << "the lesson says that " << lesson.promise;
    }
}

TEST(TutorialLogic, ABoardThatDoesNotFitItsLessonIsPlayedWithoutIt) {
    loadContent();
    // Replaces the built-in levels with a single one for level 0 that has no board drawn for the
    // lesson.
    ASSERT_TRUE(LevelDao::load(R"({"allStageData":[{"level":0,"targetScore":500000,"turnNum":20}]})"));
    FirstLevels game(0);
    game.startLevel();
    settle();
    for (int turn = 0; turn < 3; ++turn) {
        const int before = PuzzleScoreInfo::totalScore();
        ASSERT_TRUE(player::playTurn());
        settle();
        EXPECT_GT(PuzzleScoreInfo::totalScore(), before);
    }
    // The levels are shared by the whole process, so the built-in ones are put back for the tests
    // that follow.
    LevelDao::loadBuiltIn();
}

TEST(TutorialLogic, AWrongChainIsAskedForAgain) {
    loadContent();
    FirstLevels game(0);
    game.startLevel();
    settle();
    finger::drag({{320, 500}});  // the welcome has been read
    settle();
    const Point first = finger::placeOfCell(1, 2), second = finger::placeOfCell(2, 1),
                third = finger::placeOfCell(3, 2);
    // Two coins are no chain, so nothing is paid and the lesson keeps the board dimmed. The same
    // path with the third coin is then accepted.
    finger::drag({first, second});
    settle();
    EXPECT_EQ(PuzzleScoreInfo::totalScore(), 0);
    EXPECT_TRUE(isDimmed(0, 0));
    finger::drag({first, second, third});
    settle();
    EXPECT_GT(PuzzleScoreInfo::totalScore(), 0);
}

}  // namespace
