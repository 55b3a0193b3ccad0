/*
 * Checks how scores, amounts with units and times are written once they are set or have counted
 * up. The texts are read back with visibleTexts, which puts a blank between separate fields, so
 * blanks in the expected strings also show how the digits are split.
 */
#include "ui/ScoreText.h"

#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"
#include "ui/ScoreDeviceText.h"
#include "ui/TimeText.h"
#include "ui/VisibleTexts.h"

namespace {

TEST(ScoreText, SplitsSumsIntoGroupsOfFourDigits) {
    struct {
        ScoreText::Type type;
        double score;
        const char* text;
    } const cases[]{
        {ScoreText::TYPE_GAME, 0, "0"},
        {ScoreText::TYPE_GAME, 99.9, "99"},
        {ScoreText::TYPE_GAME, 1234, "1234"},
        {ScoreText::TYPE_GAME, 50012, "5 0012"},
        {ScoreText::TYPE_GAME, 123456789, "12345 6789"},
        {ScoreText::TYPE_TOTAL, 0, "0"},
        {ScoreText::TYPE_TOTAL, 12345678, "1234 5678"},
        {ScoreText::TYPE_TOTAL, 123456789, "1 2345 6789"},
    };
    // TYPE_GAME sets apart the last four digits alone, TYPE_TOTAL every four. A fraction is cut
    // from the text, 99.9 to "99", but kept in score().
    for (const auto& [type, score, text] : cases) {
        ScoreText number(type);
        // A longer number first, so that digits left over from it would be noticed.
        number.setScore(987654321);
        number.setScore(score);
        EXPECT_EQ(visibleTexts(number), text);
        EXPECT_EQ(number.score(), score);
    }
}

TEST(ScoreText, CountsOnFromWhatItShows) {
    ScoreText number(ScoreText::TYPE_GAME);
    number.startMotion(1000, 1);
    RunLoop::instance().advanceFrames(30);
    EXPECT_NEAR(number.score(), 500, 20);
    // Starts from the 500 or so on display and not from 1000, so half a second later about 250 is
    // left.
    number.startMotion(0, 1);
    RunLoop::instance().advanceFrames(30);
    EXPECT_NEAR(number.score(), 250, 20);
    RunLoop::instance().advanceFrames(31);
    EXPECT_EQ(visibleTexts(number), "0");
}

TEST(ScoreDeviceText, WritesItsUnitsAndEndsWithItsSuffix) {
    ScoreDeviceText number(ScoreText::TYPE_GAME, 12345, false, "×2");
    number.startMotion(0.4);
    EXPECT_EQ(visibleTexts(number).find("×2"), std::string::npos);
    // 26 frames at 60 a second are 0.43 s, just past the 0.4.
    RunLoop::instance().advanceFrames(26);
    // The score counts in units of 万: 12345 of them are 1億 2345万.
    EXPECT_EQ(visibleTexts(number), "1億 2345万 円 ×2");

    ScoreDeviceText nothing(ScoreText::TYPE_GAME, 0);
    nothing.startMotion(0);
    EXPECT_EQ(visibleTexts(nothing), "0 円");

    // More than a signed 32-bit number can hold.
    ScoreDeviceText most(ScoreText::TYPE_GAME, 4'000'000'000);
    most.startMotion(0);
    EXPECT_EQ(visibleTexts(most), "400000億 0000万 円");
    EXPECT_EQ(most.height(), nothing.height()) << "a unit stands in the next line";
}

TEST(TimeText, SettlesOnTheWholeTime) {
    const std::pair<int, const char*> cases[]{{4567, "4 5 6 7"}, {567, "5 6 7"}, {12345, "1 2 3 4 5"}};
    for (const auto& [time, text] : cases) {
        TimeText number;
        number.startMotion(time);
        RunLoop::instance().advanceFrames(152);  // the last digit takes 2.5 s
        EXPECT_EQ(visibleTexts(number), text);
    }
}

}  // namespace
