/*
 * Gives the map's tests a prepared player, the way from the title to the map, and hands to close
 * windows with. Data changed before enterMap is what the game starts with; changes after it meet a
 * running map.
 */
#pragma once

#include "api/LevelAPI.h"
#include "app/GameTest.h"
#include "data/LevelResultContext.h"
#include "data/Param.h"
#include "data/tables/DBInitializer.h"
#include "player/Finger.h"
#include "player/NewPlayer.h"
#include "ui/BaseWindow.h"

// The whole game of a player who has won all levels before one, from its title on.
struct MapTest : GameTest {
    explicit MapTest(int level = 30) {
        ARDatabase::instance().keepInMemory([] { DBInitializer::makeReady(); });
        newPlayer::reach(level);
        server.scratchCard();
    }

    void enterMap() {
        start();
        finger::drag({{320, 862}});
        wait(6);
    }
    // Empty when no window is open.
    const std::string& front() { return windows()._currentWindowId; }
    // Back from the play of a level.
    void comeBack(int level, std::string_view status, bool isStarLevelUp = false) {
        // Nothing is played: the game scene is entered and left again, and the map scene gets this
        // ready result.
        auto result = std::make_shared<LevelResultContext>();
        result->levelID = level;
        result->status = status;
        result->isExtraStageMode = Param::extraStageMode;
        result->isFirstCleared = status == LevelResultType::CLEAR;
        result->isStarLevelUp = isStarLevelUp;
        SceneManager& scenes = game->rootView().sceneManager();
        scenes.gotoGameScene({.level = LevelAPI::getInstance().getLevel(level)});
        wait(5);
        scenes.gotoMapScene({std::string(GameStageType::NORMAL_STAGE), result});
        wait(5);
    }
    void answer(bool isSubmitted) {
        // A window must be open. Tests that act while it leaves call requireClosing themselves and
        // wait for less.
        windows().topWindow()->requireClosing(isSubmitted);
        wait(3);
    }
};
