/*
 * Shows the strip under a level and reads its texts, first without a network and then with one
 * that is linked. The player has won the levels before 10.
 */
#include "map/RankingStrip.h"

#include "../ui/VisibleTexts.h"
#include "../windows/WindowsTest.h"
#include "api/SettingAPI.h"
#include "data/tables/Setting.h"

namespace {

struct RankingStripTest : WindowsTest {
    RankingStripTest() {
        newPlayer::reach(10);
        menu.addChild(strip);
        strip.initialize();
    }
    std::string textsOn(int level) {
        strip.show(true, RankingStrip::Stage{level});
        wait(4);
        return visibleTexts(strip);
    }
    RankingStrip strip{windows};
};

TEST_F(RankingStripTest, WithoutANetworkThePlayerSeesHimself) {
    EXPECT_EQ(textsOn(3), "※ SNSに自動的に投稿されることはありません。 あなた 5,300万");
    strip.hide();
    wait(2);
    // Level 10 is not won yet, so his own row is missing and only the notice remains.
    EXPECT_EQ(textsOn(10), "※ SNSに自動的に投稿されることはありません。");
}

TEST_F(RankingStripTest, FriendsStandInTheOrderOfTheServer) {
    server.link("twitter");
    Setting().update({}, {{"is_tw_connect", 1}});
    const std::string texts = textsOn(3);
    EXPECT_EQ(texts.find("※"), texts.npos);
    EXPECT_EQ(strip.childCount(), 4 + 4);
}

}  // namespace
