/*
 * Checks the goals of a stage, given as lists of code, color and number. Each erased piece is
 * reported with its code and color, and the result turns true once nothing remains. The goals are
 * static, so they are set up anew before each case.
 */
#include "puzzle/model/PuzzleClearConditionInfo.h"

#include <gtest/gtest.h>

#include "puzzle/model/PuzzlePlayInfo.h"

namespace {

void ready(const char* condition) {
    auto stage = std::make_shared<LevelVo>();
    stage->condition = condition;
    // The goals are read from the current stage, so it has to be in place first.
    PuzzlePlayInfo::stageData = stage;
    PuzzleClearConditionInfo::readyGame();
}

TEST(PuzzleClearConditionInfo, CountsWhatMatches) {
    struct Case {
        const char* condition;
        unsigned erased;
        int color;
        bool counts;
    };
    // Each goal needs one piece, so the result tells at once whether it counted. Color 10 accepts
    // any color, and code 90 takes 212 and 312 but not 402.
    static constexpr Case CASES[]{
        {"[[100,10,1]]", 102, 2, true},  {"[[100,10,1]]", 212, 2, false}, {"[[100,1,1]]", 102, 2, false},
        {"[[90,2,1]]", 312, 2, true},    {"[[90,2,1]]", 212, 2, true},    {"[[200,2,1]]", 312, 2, false},
        {"[[90,2,1]]", 402, 2, false},   {"[[300,1,1]]", 351, 1, true},   {"[[201,2,1]]", 212, 2, false},
        {"[[400,10,1]]", 403, 3, true},  {"[[800,10,1]]", 805, 0, true},  {"[[700,10,1]]", 700, 0, true},
        {"[[700,10,1]]", 720, 0, false}, {"[[720,10,1]]", 720, 0, true},  {"[[720,10,1]]", 700, 0, false}};
    for (const Case& test : CASES) {
        ready(test.condition);
        PuzzleClearConditionInfo::update(test.erased, test.color);
        EXPECT_EQ(PuzzleClearConditionInfo::getGameResult(), test.counts) << test.condition << " " << test.erased;
    }
}

TEST(PuzzleClearConditionInfo, GoesOnFromASave) {
    ready("[[300,1,4],[100,10,2]]");
    for (int i = 0; i < 3; ++i) PuzzleClearConditionInfo::update(301, 1);
    EXPECT_EQ(PuzzleClearConditionInfo::getRemainNum(), 3);
    const std::string saved = PuzzleClearConditionInfo::getJsonString();
    // The fourth number is what has been reached: 3 of 4, and 0 of 2, which leaves 1 + 2 = 3.
    // Pieces of code 301 don't count as plain ones.
    EXPECT_EQ(saved, "[[300,1,4,3],[100,10,2,0]]");
    ready(saved.c_str());
    EXPECT_EQ(PuzzleClearConditionInfo::getRemainNum(), 3);
}

TEST(PuzzleClearConditionInfo, LeavesOutWhatNobodyCouldMeet) {
    for (const char* text : {"", "[]", "{}", "no JSON", "[[100,7,5]]", "[5]"}) {
        ready(text);
        EXPECT_FALSE(PuzzleClearConditionInfo::enabled()) << text;
        // Without a goal there is nothing left to meet, so the result is true from the start.
        EXPECT_TRUE(PuzzleClearConditionInfo::getGameResult()) << text;
    }
}

}  // namespace
