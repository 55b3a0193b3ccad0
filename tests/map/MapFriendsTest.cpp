/*
 * Links the player to a network and counts the friends who stand on the map when he comes back
 * from a play. The link is entered at the server and in two tables before the observer is told of
 * it. Later the server's answer is replaced, and the map must follow.
 */
#include "MapTest.h"
#include "api/StatusUpdater.h"
#include "data/SelfStatus.h"
#include "data/tables/Setting.h"
#include "data/tables/User.h"
#include "map/MapFriendIcon.h"
#include "net/ISNSConnectionObserver.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"

namespace {

// Searches the parts from the given one downwards. A hidden part is passed over with all it
// contains, and an icon counts as many friends as it has children, so one with three children adds
// 3.
int countFriends(const Sprite& part) {
    int count = 0;
    for (int i = 0; i < part.childCount(); ++i) {
        const auto* inside = dynamic_cast<const Sprite*>(&part.childAt(i));
        if (!inside || !inside->isVisible()) continue;
        count += dynamic_cast<const MapFriendIcon*>(inside) ? inside->childCount() : countFriends(*inside);
    }
    return count;
}

struct MapFriendsTest : MapTest {
    MapFriendsTest() : MapTest(12) {}
};

TEST_F(MapFriendsTest, FriendsStandWhereTheyHaveGot) {
    enterMap();
    EXPECT_EQ(countFriends(Stage::instance().root()), 0);
    server.link("twitter");
    Setting().update({}, {{"is_tw_connect", 1}});
    User().update({{"memid", SelfStatus::getInstance().memid()}}, {{"twid", "1"}});
    ISNSConnectionObserver::instance().update();

    comeBack(3, LevelResultType::GAMEOVER);
    wait(5);
    EXPECT_GT(countFriends(Stage::instance().root()), 3);

    // What has changed overnight is seen after the next play, which asks again too soon for an answer.
    constexpr int HOUR = 3'600'000;
    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + HOUR);
    // From here on the answer names a single friend, at stage 5, hence the 1 at the end.
    server.server.misbehave({.kind = Fault::Kind::DATA,
                             .path = "/friend/progress",
                             .text = R"({"friends":[{"memid":"player:2","twid":"2","stage":5,
                                         "icon_url":"https://server.test/assets/people/900000001.png"}]})"});
    StatusUpdater::instance().update();
    wait(1);
    comeBack(3, LevelResultType::GAMEOVER);
    wait(5);
    EXPECT_EQ(countFriends(Stage::instance().root()), 1);
}

}  // namespace
