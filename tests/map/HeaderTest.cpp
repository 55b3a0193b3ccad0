#include "map/Header.h"

#include "../windows/WindowsTest.h"
#include "api/LifeAPI.h"
#include "data/CoreConfig.h"
#include "data/SelfStatus.h"

namespace {

using HeaderTest = WindowsTest;

// An answer that was lost on its way is made up for by the counts, which may come at any time.
TEST_F(HeaderTest, ACardForMoreLivesCountsAlsoWhenItComesUnseen) {
    const LifeAPI& lives = LifeAPI::getInstance();
    Header header(windows);
    menu.addChild(header);
    header.initialize();
    header.show();
    wait(1);
    header.hide();
    wait(1);
    LifeAPI::getInstance().setLife(1);
    SelfStatus::getInstance().updateMAXLife();
    header.show();
    wait(1);
    EXPECT_EQ(lives.getLife(), 4) << "the new hearts are full";
    RunLoop::instance().advanceMilliseconds(4 * CoreConfig::LIFE_INTERVAL() * 1000 + 2000);
    EXPECT_EQ(lives.getLife(), CoreConfig::INTERNAL_MAX_LIFE);
}

}  // namespace
