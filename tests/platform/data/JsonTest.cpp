/*
 * Checks reading, writing and changing of values. Text that isn't entirely valid gives no value,
 * while looking up a missing key gives null and never fails. Arrays are shared between copies
 * until one is changed, and objects keep the order of their keys.
 */
#include "platform/data/Json.h"

#include <gtest/gtest.h>

namespace {

TEST(Json, WritesBackWhatItRead) {
    const std::string text = R"({"time":1417392000000,"b":null,"a":[1,-2.5,true,"円\n\"\u0001"],"o":{},"e":[]})";
    const auto json = Json::parse(text);
    ASSERT_TRUE(json);
    EXPECT_EQ(json->write(), text);
    EXPECT_EQ(Json::parse(json->write()), json);
}

TEST(Json, TellsNullFromMissing) {
    const Json json = *Json::parse(R"({"colorNum":null,"turnNum":"12"})");
    EXPECT_TRUE(json.contains("colorNum"));
    EXPECT_FALSE(json.contains("level"));
    EXPECT_EQ(json["colorNum"].toInt(), 0);
    EXPECT_EQ(json["turnNum"].toUint(), 12U);
    // Each step on a missing value gives null again, so a long path needs no checks in between.
    EXPECT_TRUE(json["level"]["deeper"][3].isNull());
}

TEST(Json, RefusesAnythingElseAsAWhole) {
    // The brackets test the depth as well as the missing end, and 1e999 is larger than a double
    // can hold.
    for (const std::string& text : {std::string(), std::string("{\"a\":1"), std::string("[1,]"), std::string("{} x"),
                                    std::string("\"\xFF\""), std::string(100'000, '['), std::string("[1e999]")}) {
        EXPECT_FALSE(Json::parse(text)) << text.substr(0, 20);
    }
}

TEST(Json, SharesArraysUntilOneIsChanged) {
    const Json stage = *Json::parse(R"({"mapData":[1,1,0]})");
    Json copy = Json::object({{"mapData", stage["mapData"]}});
    EXPECT_TRUE(copy["mapData"].isSameArray(stage["mapData"]));
    // Equal content isn't enough; it asks whether both use the same storage.
    EXPECT_FALSE(copy["mapData"].isSameArray(Json::array({1, 1, 0})));

    Json changed = copy["mapData"];
    changed.push(5);
    EXPECT_EQ(stage["mapData"].size(), 3U);
    EXPECT_EQ(changed.size(), 4U);
}

TEST(Json, KeepsTheLastOfRepeatedKeys) {
    // The earlier "a" goes away with its place, so "b" comes first.
    EXPECT_EQ(Json::parse(R"({"a":1,"b":2,"a":3})")->write(), R"({"b":2,"a":3})");

    constexpr int MANY = 200'000;
    std::string text = "{\"0\":0";
    // Every key comes twice, 100,000 apart: "7" is first 7, then 100,007. Moving all later keys
    // for each repeated one would take far too long.
    for (int i = 1; i < MANY; ++i) text += ",\"" + std::to_string(i % (MANY / 2)) + "\":" + std::to_string(i);
    const auto start = std::chrono::steady_clock::now();
    const std::optional<Json> read = Json::parse(text + "}");
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10)) << "each was moved for each";
    ASSERT_TRUE(read);
    EXPECT_EQ(read->size(), MANY / 2);
    EXPECT_EQ((*read)["7"], Json(MANY / 2 + 7));
}

}  // namespace
