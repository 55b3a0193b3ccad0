/*
 * Checks the binary form of saved data, partly by writing and reading back, partly against bytes
 * put together by hand. The hand-made ones cover what the round trip can't show: references to
 * earlier values, damage, and small data that unfolds into something huge or deep. Damaged data
 * has to give an empty result, not a partial one.
 */
#include "platform/data/Amf.h"

#include <gtest/gtest.h>

namespace {

std::string bytes(std::initializer_list<int> values) {
    return {values.begin(), values.end()};
}

TEST(Amf, ReadsWhatItWrote) {
    const Json save = Json::object({
        {"level", 4},
        {"turns", -1},
        {"largest", 268435455},
        {"smallest", -268435456},
        {"startTime", 1417392000000},
        {"rate", 0.25},
        {"lengths", Json::array({127, 128, 16383, 16384, 2097151, 2097152})},
        {"cod", "[[100,10,3,1]] 円"},
        {"tutorial", true},
        {"none", nullptr},
        {"skinInfo", Json::object({{"skinId", "default"}})},
    });
    EXPECT_EQ(amf::read(amf::write(save)), save);
}

TEST(Amf, WritesOneAnonymousObjectFromTheFirstByte) {
    // Lengths and counts are doubled, plus one for "given here": 0x03 is a key of one letter, 0x05
    // an array of two. The number 300 is 0x82 0x2C, that is 2 * 128 + 44.
    EXPECT_EQ(amf::write(Json::object({{"a", 300}, {"b", Json::array({"x", false})}})),
              bytes({0x0A, 0x0B, 0x01, 0x03, 'a', 0x04, 0x82, 0x2C, 0x03, 'b', 0x09, 0x05, 0x01, 0x06, 0x03, 'x', 0x02,
                     0x01}));
}

TEST(Amf, ResolvesReferences) {
    // Two objects of one description with the key "id"; the second id and the third element were read before.
    const std::string data = bytes(
        {0x09, 0x07, 0x01, 0x0A, 0x13, 0x01, 0x05, 'i', 'd', 0x06, 0x03, 'x', 0x0A, 0x01, 0x06, 0x02, 0x0A, 0x02});
    const auto value = amf::read(data);
    ASSERT_TRUE(value);
    EXPECT_EQ(value->write(), R"([{"id":"x"},{"id":"x"},{"id":"x"}])");
}

TEST(Amf, RefusesDamagedData) {
    const std::string sound = amf::write(Json::object({{"level", 4}, {"grid", Json::array({1, 2.5, "text"})}}));
    for (std::size_t length = 0; length < sound.size(); ++length) {
        EXPECT_FALSE(amf::read(sound.substr(0, length))) << length;
    }
    EXPECT_FALSE(amf::read(bytes({0x09, 0x03, 0x01, 0x09, 0x00}))) << "an array that contains itself";
    EXPECT_FALSE(amf::read(bytes({0x06, 0xFF, 0xFF, 0xFF, 0xFF}))) << "a text longer than the data";
    EXPECT_FALSE(amf::read(R"({"level":4})"));

    std::string nested;
    // A reader that calls itself for each level without a limit would run out of stack here.
    for (int i = 0; i < 100'000; ++i) nested += bytes({0x09, 0x03, 0x01});
    EXPECT_FALSE(amf::read(nested));

    // Each array holds the one before it twice, so fifty of them would stand for endless data.
    std::string doubled = bytes({0x09, 0x65, 0x01, 0x09, 0x01, 0x01});
    // The outer array has number 0, so the reference i * 2 means array i, the one just before.
    // With i below 50 it still fits one byte.
    for (int i = 1; i < 50; ++i) doubled += bytes({0x09, 0x05, 0x01, 0x09, i * 2, 0x09, i * 2});
    EXPECT_FALSE(amf::read(doubled));

    // One text of a million letters, and the same again in two bytes each.
    const auto repeated = [](int times) {
        // The three bytes of the length are 2,000,001, twice a million plus one. The text is
        // stored once, yet sixty uses are refused, so what counts is the size after unfolding.
        std::string data = bytes({0x09, 2 * times + 1, 0x01, 0x06, 0xFA, 0x89, 0x01}) + std::string(1'000'000, 'x');
        for (int i = 1; i < times; ++i) data += bytes({0x06, 0x00});
        return data;
    };
    EXPECT_TRUE(amf::read(repeated(2)));
    EXPECT_FALSE(amf::read(repeated(60)));
}

TEST(Amf, ReadsAnObjectWithManyKeysInNoTime) {
    constexpr int MANY = 200'000;
    std::string data = bytes({0x0A, 0x0B, 0x01});
    for (int i = 0; i < MANY; ++i) {
        const std::string key = std::to_string(i);
        data += bytes({static_cast<int>(2 * key.size() + 1)}) + key + bytes({0x03});
    }
    const auto start = std::chrono::steady_clock::now();
    const std::optional<Json> read = amf::read(data + bytes({0x01}));
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10)) << "each was looked for among all";
    ASSERT_TRUE(read);
    EXPECT_EQ(read->size(), MANY);
}

}  // namespace
