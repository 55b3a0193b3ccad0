#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "app/GameTest.h"
#include "data/tables/OffLineQueue.h"
#include "player/Traveller.h"

using NewPlayersWay = GameTest;

// The first evening: from the title through the first land and its checkpoint into the second, then on without a network,
// and with one again.
TEST_F(NewPlayersWay, LeadsThroughTheFirstLand) {
    open();
    Traveller player;
    EXPECT_TRUE(player.travelTo(30)) << "stopped behind level " << StatusAPI::getInstance().getNormalCleardLevel()
                                     << " in the window '" << windows()._currentWindowId << "'";
    EXPECT_EQ(LevelAPI::getFromMapID(StatusAPI::getInstance().getNormalHeadMapID())->areaID, 1);
    EXPECT_TRUE(OffLineQueue().find().empty());

    server.setOff(true);
    EXPECT_TRUE(player.travelTo(32));
    EXPECT_FALSE(OffLineQueue().find().empty());

    server.setOff(false);
    EXPECT_TRUE(player.travelTo(33));
    RunLoop::instance().advanceFrames(600);
    EXPECT_TRUE(OffLineQueue().find().empty());
}
