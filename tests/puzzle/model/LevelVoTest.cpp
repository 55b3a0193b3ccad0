/*
 * Follows stages from their JSON text to the level a play gets. A stage is written without what
 * its reader fills in, and its hard mode as mere differences from it. Loading drops stages that
 * can't be played, and selection then prefers a download or the hard mode to the plain stage. The
 * loaded stages are static and outlast a test, so each test loads what it needs first.
 */
#include "puzzle/model/LevelVo.h"

#include <gtest/gtest.h>

#include "HardMode.h"
#include "data/CoreConfig.h"
#include "data/Param.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/TempLevelDao.h"

namespace {

std::string file(const std::string& stages) {
    return R"({"allStageData": [)" + stages + "]}";
}

}  // namespace

TEST(LevelVoTest, AStageFileLeavesOutWhatAReaderRestores) {
    LevelVo stage;
    stage.setObj(*Json::parse(
        R"({"level": 3, "colorNum": 4, "turnNum": 12, "energy1Range": "3,5", "cpr": 50, "cpd": "25,25,25,25",
        "mapData": [1, 0], "cod": "[[100,10,5]]"})"));
    // The hard mode starts as a copy, so the keys that follow replace only what differs.
    auto hard = std::make_shared<LevelVo>(stage);
    hard->setObj(*Json::parse(R"({"turnNum": 8, "energy1P": 2, "cod": ""})"));
    stage.extraLevelVo = hard;

    const Json compact = stage.getObj(true);
    EXPECT_FALSE(compact.contains("targetScore"));
    EXPECT_FALSE(compact.contains("energy1Range"));
    // The range is the same as in the stage, but has to be written here: the stage left it out for
    // want of a chance, and only the hard mode has one. The empty goal is written too, or the hard
    // mode would inherit the stage's.
    EXPECT_EQ(compact["extraLevelVo"].write(), R"({"turnNum":8,"energy1P":2,"energy1Range":"3,5","cod":""})");

    LevelVo read;
    ASSERT_TRUE(read.setObj(compact));
    stage.energy1Range = read.energy1Range;  // says nothing without its chance
    EXPECT_EQ(read.getObj(), stage.getObj());
    // The differences are read over the stage that was just restored; read into a new object they
    // would lack everything the two have in common.
    ASSERT_TRUE(read.setObj(compact["extraLevelVo"]));
    EXPECT_EQ(read.getObj(), hard->getObj());
}

TEST(LevelDaoTest, LeavesOutWhatNobodyCouldPlay) {
    ASSERT_TRUE(LevelDao::load(
        file(R"({"level": 0, "horizontalNum": 8}, {"level": 1, "colorNum": 5}, {"level": 2, "mapData": 5},
        {"level": 3, "horizontalNum": 3, "verticalNum": 3, "mapData": null,
         "enemyData": [10000, 1470, 1406, 1455, 10006, 10005, 1100]},
        {"level": 9})")));
    // All five entries count, although only level 3 can be played; an entry's presence says
    // nothing about whether it can be selected.
    EXPECT_EQ(LevelDao::getItemNum(), 5);
    for (const int level : {-1, 0, 1, 2, 4, 5, 9}) EXPECT_EQ(LevelDao::selectItem(level), nullptr) << level;
    const auto stage = LevelDao::selectItem(3);
    ASSERT_TRUE(stage);
    EXPECT_TRUE(stage->mapData.empty());
    // A bad cover becomes 0 in its place instead of being removed, as the position in the list
    // decides the cell: 1455 stays fourth and 1100 seventh.
    EXPECT_EQ(stage->enemyData, (LevelVo::Codes{0, 0, 0, 1455, 0, 0, 1100}));
    EXPECT_FALSE(LevelDao::load("no stages"));
    // A failed load keeps the stages of the one before, down to the same object.
    EXPECT_EQ(LevelDao::selectItem(3), stage);
}

TEST(LevelDaoTest, TheHardModeAndDownloadsComeFirst) {
    LevelDao::load(file(R"({"level": 0, "turnNum": 10, "extraLevelVo": {"turnNum": 8}}, {"level": 1, "turnNum": 20})"));
    {
        // The mode holds for this block only. Level 1 has no hard version, so it falls back to its
        // plain stage.
        const HardMode mode;
        EXPECT_EQ(LevelDao::selectItem(0)->turnNum, 8U);
        EXPECT_EQ(LevelDao::selectItem(1)->turnNum, 20U);
    }

    TempLevelDao::initialize(file(R"({"level": 0, "turnNum": 11})"));
    EXPECT_EQ(LevelDao::selectItem(0)->turnNum, 11U);
    EXPECT_EQ(LevelDao::selectItem(0)->stageDataType, LevelVo::DATA_TYPE_TEMP);
    EXPECT_EQ(LevelDao::selectItem(1)->turnNum, 20U);
}

TEST(LevelDaoTest, WhatAServerLacksIsPlayedAsTheGameShipsIt) {
    // Stages 0 and 2 can be used. Stage 1 has too many colors, 3 is nearly all walls, and the
    // covers of 4 leave no three free cells side by side in its single row. Only the hard mode of
    // 2 is bad, which doesn't cost it its plain stage.
    ASSERT_TRUE(LevelDao::loadOverBuiltIn(
        file(R"({"level": 0, "turnNum": 3}, {"level": 1, "colorNum": 5}, {"level": 2, "turnNum": 3,
        "extraLevelVo": {"colorNum": 5}}, {"level": 3, "turnNum": 3, "mapData": [0, 1, 1]},
        {"level": 4, "turnNum": 3, "verticalNum": 1, "enemyData": [0, 0, 1100, 0, 0, 1100]})")));
    EXPECT_EQ(LevelDao::selectItem(0)->turnNum, 3U);
    // A number of turns other than 3 shows that the built-in stage took its place.
    for (const int wall : {3, 4}) EXPECT_NE(LevelDao::selectItem(wall)->turnNum, 3U) << "no chain is possible";
    EXPECT_EQ(LevelDao::selectItem(2)->turnNum, 3U);
    EXPECT_EQ(LevelDao::getItemNum(), CoreConfig::MAX_MAP_ID + 1);
    for (const bool isHard : {false, true}) {
        const HardMode mode(isHard);
        for (const int level : {0, 1, 2, 3, 4, CoreConfig::MAX_MAP_ID}) {
            EXPECT_TRUE(LevelDao::selectItem(level)) << level;
        }
    }
}

TEST(LevelDaoTest, AProgramMayEndWhileStagesAreReadAhead) {
    // The child process exits right after the reading was started, so static objects are destroyed
    // while it may still be going on.
    EXPECT_EXIT((LevelDao::readAhead(), std::exit(EXIT_SUCCESS)), testing::ExitedWithCode(EXIT_SUCCESS), "");
}
