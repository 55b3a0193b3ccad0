#include <gtest/gtest.h>

#include "media/StringBuilder.h"

TEST(StringBuilder, WritesSumsInGroupsOfFourDigits) {
    struct {
        double value;
        bool isAdd, hasComma;
        const char* text;
    } const cases[]{
        {5, true, true, "5万"},
        {1005, true, true, "1,005万"},
        {23456, true, true, "2億3,456万"},
        {10000, true, true, "1億"},
        {20005, true, true, "2億5万"},
        {1e8, true, true, "1兆"},
        {1e20, true, true, "1"},
        {5, false, true, "5"},
        {23456, false, true, "2億3,456"},
        {12000, false, false, "1億2000"},
        {23456, true, false, "2億3456万"},
        {0, true, true, ""},
    };
    for (const auto& [value, isAdd, hasComma, text] : cases) {
        EXPECT_EQ(StringBuilder::getScoreString(value, isAdd, false, hasComma), text);
    }
}

TEST(StringBuilder, WritesTimesWithTwoDigits) {
    EXPECT_EQ(StringBuilder::getTimeString(5), "0.05");
    EXPECT_EQ(StringBuilder::getTimeString(4567), "45.67");
    EXPECT_EQ(StringBuilder::lifeClock(0), "00：00");
    EXPECT_EQ(StringBuilder::lifeClock(75), "01：15");
    EXPECT_EQ(StringBuilder::lifeClock(6000), "00：00");
}

TEST(StringBuilder, NamesAreasAndTheirHardStages) {
    EXPECT_EQ(StringBuilder::gameArea(24), "日本");
    EXPECT_EQ(StringBuilder::gameArea(25), "アメリカ");
    EXPECT_EQ(StringBuilder::gameArea(600), "日本");
    EXPECT_EQ(StringBuilder::getAreaNameFromAreaID(13), "オセアニアエリア");
    EXPECT_EQ(StringBuilder::getAreaNameFromAreaID(14), "");
    EXPECT_EQ(StringBuilder::getExtraAreaNameFromAreaID(-1), "激ムズ");
}

TEST(StringBuilder, TellsGoalsByStageType) {
    EXPECT_EQ(StringBuilder::gameClearTypeTime(60, "specialStage"), "60秒以内");
    EXPECT_EQ(StringBuilder::gameClearTypeTime(60, "weeklyStage"), "制限時間 60秒");
    EXPECT_EQ(StringBuilder::gameClearTypeTime(60, "weeklyStageMoney"), "60秒間");
    EXPECT_EQ(StringBuilder::gameStartConditionScore(5000, 20, true),
              (StringBuilder::Lines{"20ターンで", "5,000万円かせぐ"}));
    EXPECT_EQ(StringBuilder::weeklyGameStartConditionScore(10000, "weeklyStageMoney"),
              (StringBuilder::Lines{"1億円以上", "かせぐ"}));
}
