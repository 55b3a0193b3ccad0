/*
 * Checks the pools in which the factory keeps pieces by name until they are needed again. A piece
 * goes back through its own restore(), and the pool hands out the latest one first.
 */
#include "puzzle/view/pieces/GamePartsFactory.h"

#include <gtest/gtest.h>

#include "puzzle/view/pieces/BasicPiece.h"

TEST(GamePartsFactoryTest, HandsOutWhatCameBackLast) {
    GamePartsFactory factory;
    auto& first = factory.get<BasicPiece>("yen_");
    auto& second = factory.get<BasicPiece>("yen_");
    first.restore();
    second.restore();
    EXPECT_EQ(factory.getResource("yen_"), static_cast<IGameResource*>(&second));
    EXPECT_EQ(factory.getResource("yen_"), static_cast<IGameResource*>(&first));
}

TEST(GamePartsFactoryTest, FillsAndTrimsPools) {
    GamePartsFactory factory;
    factory.fillPool("hex_", 3);
    factory.fillPool("stone_level", 1);
    // Two is a limit for each pool: three become two, and a single one stays.
    factory.reduce(2);
    EXPECT_EQ(factory.getNumResources("hex_"), 2U);
    EXPECT_EQ(factory.getNumResources("stone_level"), 1U);
}

TEST(GamePartsFactoryTest, RecoloredMoneyReturnsToItsNewPool) {
    GamePartsFactory factory;
    auto& coin = factory.getResourceByColorId(0);
    coin.initialize();
    coin.mode = 100;
    // The pool must follow the color, or a later request for "yen_" would get a euro.
    coin.changeColor(2);
    EXPECT_EQ(coin.mode, 102U);
    coin.restore();
    EXPECT_EQ(factory.getNumResources("yen_"), 0U);
    EXPECT_EQ(factory.getNumResources("euro_"), 1U);
}

TEST(GamePartsFactoryTest, TutorialPicturesGoBackToNoPool) {
    GamePartsFactory factory;
    // restore() must be harmless for a piece that isn't kept.
    factory.getResource("tutorial_stage01_")->restore();
    EXPECT_EQ(factory.getNumResources("tutorial_stage01_"), 0U);
}
