#pragma once

#include <gtest/gtest.h>

#include "api/LevelAPI.h"
#include "app/Velmoran.h"
#include "data/LevelResultContext.h"
#include "data/Param.h"
#include "data/tables/ARDatabase.h"
#include "data/tables/DBInitializer.h"
#include "platform/flow/RunLoop.h"
#include "player/Finger.h"
#include "player/NewPlayer.h"
#include "player/TestServer.h"
#include "ui/BaseWindow.h"

// The whole game of a player who has won all levels before one, from its title on.
struct MapTest : testing::Test {
    explicit MapTest(int level = 30) {
        ARDatabase::instance().keepInMemory([] { DBInitializer::makeReady(); });
        newPlayer::reach(level);
        server.scratchCard();
    }
    ~MapTest() override {
        game.reset();
        freeReleased();
    }

    static void wait(double seconds) { RunLoop::instance().advanceFrames(static_cast<int>(seconds * 60)); }
    void enterMap() {
        game = make<Velmoran>();
        game->start();
        for (int patience = 20; !Velmoran::initialized() && patience > 0; --patience) wait(1);
        wait(1);
        finger::drag({{320, 862}});
        wait(6);
    }
    WindowManager& windows() { return game->rootView().windowManager(); }
    const std::string& front() { return windows()._currentWindowId; }
    // Back from the play of a level.
    void comeBack(int level, std::string_view status, bool isStarLevelUp = false) {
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
        windows().topWindow()->requireClosing(isSubmitted);
        wait(3);
    }

    TestServer server;
    Owned<Velmoran> game;
};
