#include "MapTest.h"
#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"

namespace {

// He stands before the first checkpoint.
struct WayOnTest : MapTest {
    WayOnTest() : MapTest(LevelAPI::getFromMapID(CheckPoint::fetch().front()->mapID - 1)->mapID) {
        gate = CheckPoint::fetch().front();
        StatusAPI::getInstance().setNormalHeadMapID(gate->mapID);
    }
    static bool isOpened() { return CheckPoint::fetch().front()->isOpened; }
    std::shared_ptr<CheckPointContext> gate;
};

TEST_F(WayOnTest, APaidCheckpointIsOpenedAtTheNextStart) {
    SelfStatus::getInstance().setRecoveryCheckpointId(gate->checkPointID);
    enterMap();
    ASSERT_EQ(front(), WindowId::UNLOCK_SUCCESS);
    EXPECT_FALSE(isOpened());
    answer(true);
    wait(3);
    EXPECT_EQ(front(), WindowId::GAME_START);
    EXPECT_TRUE(isOpened());
    EXPECT_EQ(StatusAPI::getInstance().getNormalHeadMapID(), gate->nextMapID);
    EXPECT_EQ(SelfStatus::getInstance().getRecoveryCheckpointId(), -1);
}

TEST_F(WayOnTest, WhatWasPaidForIsNotForgottenWhileTheServerIsSilent) {
    SelfStatus::getInstance().setRecoveryCheckpointId(gate->checkPointID);
    enterMap();
    server.server.misbehave({.kind = Fault::Kind::SILENT});
    answer(true);
    EXPECT_EQ(SelfStatus::getInstance().getRecoveryCheckpointId(), gate->checkPointID);
}

}  // namespace
