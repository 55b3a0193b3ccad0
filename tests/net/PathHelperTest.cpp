/*
 * Checks that PathHelper::join puts one slash between parts, whatever slashes they begin or end
 * with.
 */
#include "net/PathHelper.h"

#include <gtest/gtest.h>

namespace {

TEST(PathHelper, JoinsWithSingleSlashes) {
    EXPECT_EQ(PathHelper::join("https://a.test/api", {"/game/start"}), "https://a.test/api/game/start");
    EXPECT_EQ(PathHelper::join("https://a.test/api/", {"/x/", "y"}), "https://a.test/api/x/y");
    // The base loses its leading slash, and a double slash inside a part vanishes whole.
    EXPECT_EQ(PathHelper::join("/folder", {"a//b"}), "folder/ab");
    // An empty part still adds the slash before it.
    EXPECT_EQ(PathHelper::join("http://a.test", {""}), "http://a.test/");
}

}  // namespace
