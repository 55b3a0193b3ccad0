/*
 * Checks that skins won are listed and that winning the same one again is refused with an error
 * code.
 */
#include "api/SkinAPI.h"

#include "api/Client.h"
#include "data/SkinContext.h"

namespace {

using SkinAPITest = Client;

TEST_F(SkinAPITest, ASkinIsWonOnce) {
    SkinAPI& skins = SkinAPI::getInstance();
    for (const char* skin : {"2_a_0", "10_b_0"}) EXPECT_TRUE(ask(skins, [&] { skins.openSkin(skin); })->isCompleted());
    const auto owned = ask(skins, [&] { skins.getSkin(); })->collection<SkinContext>();
    ASSERT_EQ(owned.size(), 2U);
    // The skin won last comes first here.
    EXPECT_EQ(owned[0].skinID, "10_b_0");
    play(0, 1, 1);
    EXPECT_EQ(ask(skins, [&] { skins.openSkin("2_a_0"); })->errorCode(), "1100");
}

}  // namespace
