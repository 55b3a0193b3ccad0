/*
 * Compares the Japanese texts of the game, written out in full, with what StringBuilder makes of
 * sums, times, stages, items and posts. Sums are counted in units of 万, and stages from 0, so a
 * text names the stage one higher. The posts also depend on shared state: the settings for links,
 * the player's stored nickname and the hard mode. That state has to be set before the text is
 * built.
 */
#include "media/StringBuilder.h"

#include <gtest/gtest.h>

#include <set>

#include "HardMode.h"
#include "data/Param.h"
#include "data/SelfStatus.h"
#include "data/tables/User.h"
#include "platform/data/Escape.h"
#include "platform/data/Settings.h"
#include "puzzle/model/FirstItem.h"

// The value is in units of 万, so 10000 of them are 1億 and 1e8 are 1兆. 23456 splits into 2 and
// 3456, which gives 2億3,456万. A group of zeros is left out with its unit, and a sum of 0 gives an
// empty text. isAdd decides whether the closing 万 is written. 1e20 lies in a group without a unit,
// so just the digit remains.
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
    // The value is in hundredths of a second.
    EXPECT_EQ(StringBuilder::getTimeString(5), "0.05");
    EXPECT_EQ(StringBuilder::getTimeString(4567), "45.67");
    EXPECT_EQ(StringBuilder::lifeClock(0), "00：00");
    EXPECT_EQ(StringBuilder::lifeClock(75), "01：15");
    // 6000 seconds would be 100 minutes, which two digits can't hold; the clock then shows zero.
    EXPECT_EQ(StringBuilder::lifeClock(6000), "00：00");
}

TEST(StringBuilder, TellsTheTimeLeftInItsLargestUnit) {
    constexpr double HOUR = 3'600'000, DAY = 24 * HOUR;
    // Milliseconds are rounded down and smaller units dropped, so one millisecond short of an hour
    // is 59 minutes, and 3 days and 4 hours are 3 days.
    EXPECT_EQ(StringBuilder::timeLeft(0), "あと0分");
    EXPECT_EQ(StringBuilder::timeLeft(HOUR - 1), "あと59分");
    EXPECT_EQ(StringBuilder::timeLeft(HOUR), "あと1時間");
    EXPECT_EQ(StringBuilder::timeLeft(DAY - 1), "あと23時間");
    EXPECT_EQ(StringBuilder::timeLeft(DAY), "あと1日");
    EXPECT_EQ(StringBuilder::timeLeft(3 * DAY + 4 * HOUR), "あと3日");
}

TEST(StringBuilder, NamesAreasAndTheirHardStages) {
    // Stage 24 is the last one of Japan, as stages count from 0, and stage 600 is in Japan again.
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

TEST(StringBuilder, DescribesItems) {
    using StringBuilder::Lines;
    ItemContext drop(10007);
    // With the second argument at 1 the text is a short one in two lines. The third argument then
    // switches from where to get the item to what it does.
    EXPECT_EQ(StringBuilder::gameItemDescription(&drop, 1), (Lines{"億ステなどで", "ゲットしよう！"}));
    EXPECT_EQ(StringBuilder::gameItemDescription(&drop, 1, true), (Lines{"たまに札束が", "降ってくる"}));
    EXPECT_EQ(StringBuilder::gameItemDescription(&drop),
              (Lines{"たまに札束が降ってくるようになります。", "パズルがはじまります。"}));
    const ItemContext lifeCoin(10005);
    // No lines at all for this item, while a null item gives one empty line. Callers that take the
    // first line have to tell the two apart.
    EXPECT_EQ(StringBuilder::gameItemDescription(&lifeCoin, 1), Lines{});
    EXPECT_EQ(StringBuilder::gameItemDescription(nullptr), Lines{""});
    for (const FirstItem& first : FirstItem::all()) {
        const ItemContext item(first.id);
        EXPECT_NE(StringBuilder::gameItemDescription(&item)[0], "") << first.name;
        EXPECT_FALSE(StringBuilder::gameItemDescription(&item, 1, true).empty()) << first.name;
    }

    ItemContext bills(10001);
    // Names are stored with %u escapes, and the description has to decode them: this one is 札束.
    bills.name = "%u672D%u675F";
    EXPECT_EQ(StringBuilder::tryItemDescription(&bills)[1], "「札束」をプレゼントするぞ！");
    bills.price = 50;
    bills.buyCount = 3;
    EXPECT_EQ(StringBuilder::itemPurchaseButton(bills), "3個セット 50カーヴェルコイン");
    bills.buyCount = 1;
    EXPECT_EQ(StringBuilder::itemPurchaseButton(bills), "50カーヴェルコイン");
}

TEST(StringBuilder, ComposesPosts) {
    Settings::instance().set("share.twitterLink", "t.example");
    Settings::instance().set("share.lineLink", "l.example");
    User().update({{"memid", SelfStatus::getInstance().memid()}}, {{"nickname", escapeText("太郎")}});
    // The nickname was written to the user table, and SelfStatus has to be updated before the
    // posts see it.
    SelfStatus::getInstance().update();
    EXPECT_EQ(StringBuilder::shareTwitter(9, 1500),
              "日本エリアのステージ10をクリア！1,500万円稼いだよ！ t.example #ロメカ");
    EXPECT_EQ(StringBuilder::shareLineWeeklyGame("", 0, 4567, 0),
              "今週のロメカの億万長者ステージを45.67秒でクリアしたよ！ l.example");
    EXPECT_EQ(StringBuilder::shareLineWeeklyGame("weeklyStageMoney", 10000, 0, 0),
              "今週のロメカマネーファイトで1億円稼いだよ！ l.example");
    EXPECT_EQ(StringBuilder::weeklyFriendOvertakeShareLine("weeklyStage", 4567, 0, 2),
              "ロメカの今週の億万長者ステージで45.67秒で2位になったよ！ l.example");

    // From here on, stage 9 is called a hard stage instead of one in Japan.
    const HardMode mode;
    EXPECT_EQ(StringBuilder::shareCaptionGame(9), "激ムズのステージ10");
    EXPECT_EQ(StringBuilder::shareDescriptionGame(9, 10000),
              "太郎さんが激ムズのステージ10をクリアして1億円を稼ぎました！");
    User().update({{"memid", SelfStatus::getInstance().memid()}}, {{"nickname", ""}});
    SelfStatus::getInstance().update();
    // Without a nickname the whole opening goes, さんが included.
    EXPECT_EQ(StringBuilder::shareDescriptionGame(9, 10000), "激ムズのステージ10をクリアして1億円を稼ぎました！");
}

TEST(StringBuilder, WritesPostsForLivesWithoutEmptySums) {
    std::set<std::string> variants;
    // The variant changes from call to call, so many calls are needed to meet all ten. Drawn
    // evenly, a given one would be missed with a chance of 0.9 to the power of 200.
    for (int i = 0; i < 200; ++i) {
        const auto [variant, message] = StringBuilder::shareTwitterForLife(250, 0);
        variants.insert(variant);
        EXPECT_TRUE(message.ends_with(" #ロメカ #爽快パズル")) << message;
        if (variant == "105") {
            EXPECT_EQ(message, "エッフェル塔なう(｡･ω･｡) #ロメカ #爽快パズル");
        } else if (variant == "3") {
            // getScoreString gives an empty text for 0, so this post has to write the 0円 by other
            // means.
            EXPECT_EQ(message, "0円稼いだアカウントがこちらになります。詳細はこちら→ #ロメカ #爽快パズル");
        }
    }
    EXPECT_EQ(variants, (std::set<std::string>{"1", "105", "2", "3", "4", "5", "6", "7", "8", "9"}));
}
