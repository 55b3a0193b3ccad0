/*
 * Checks how FileUtil turns keys into files below static/, and which keys it refuses because they
 * lead out of there or to the saved play.
 */
#include "assets/FileUtil.h"

#include <gtest/gtest.h>

#include "platform/data/Files.h"
#include "puzzle/model/SavedPlay.h"

namespace {

TEST(FileUtil, KeepsOneFileForEachKey) {
    const std::string key = "images/日本 1.png";
    EXPECT_FALSE(FileUtil::existAsset(key));
    ASSERT_TRUE(FileUtil::saveAsset(key, "first"));
    ASSERT_TRUE(FileUtil::saveAsset(key, "2nd"));
    EXPECT_EQ(FileUtil::loadAsset(key), "2nd");
    EXPECT_EQ(Files::player().readAddress(FileUtil::getAssetUrl(key)), "2nd");
    // The slash still parts directories, while other characters are written byte by byte: the
    // space becomes %20 and 日 becomes %E6%97%A5.
    EXPECT_TRUE(Files::player().exists("static/images/%E6%97%A5%E6%9C%AC%201.png"));

    FileUtil::deleteCache(key);
    // Deleting what is already gone must do no harm.
    FileUtil::deleteCache(key);
    EXPECT_FALSE(FileUtil::existAsset(key));
}

TEST(FileUtil, RefusesKeysThatLeadOut) {
    EXPECT_FALSE(FileUtil::saveAsset("../settings.txt", "test.host = elsewhere"));
    EXPECT_EQ(FileUtil::getAssetUrl("../settings.txt"), "");
    EXPECT_FALSE(Files::player().exists("settings.txt"));
}

TEST(FileUtil, NeverTouchesTheSavedPlay) {
    savedPlay::write("older");
    savedPlay::write("mine");
    // Three of these keys mean the same file once the dots are resolved, and the fourth is its
    // neighbour. Reading it by the plain key stays possible.
    for (const char* key :
         {"puzzlePlayData", "./puzzlePlayData", "images/.././/puzzlePlayData", "puzzlePlayData.new"}) {
        EXPECT_FALSE(FileUtil::saveAsset(key, "downloaded")) << key;
        FileUtil::deleteCache(key);
    }
    EXPECT_EQ(FileUtil::loadAsset("puzzlePlayData"), "mine");
    savedPlay::remove();
    EXPECT_FALSE(FileUtil::existAsset("puzzlePlayData"));
}

}  // namespace
