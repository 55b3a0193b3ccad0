/*
 * Base fixture that wires a puzzle, a parts factory and a layer into GameGlobal, so that parts
 * which read those globals can run in a test. Derived tests call ready() to publish a stage before
 * they use a part that depends on it.
 */
#pragma once

#include <gtest/gtest.h>

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/GamePartsFactory.h"
#include "ui/VisibleTexts.h"

// What the parts around the field need of a play, without its rules and without pictures.
class PlayParts : public testing::Test {
protected:
    PlayParts() {
        GameGlobal::partsFactory = &factory;
        puzzle = make<PuzzleView>();
        GameGlobal::puzzle = puzzle.get();
        GameGlobal::bgBase = &layer;
        root.addChild(layer);
        root.addChild(*puzzle);
    }
    // GameGlobal points at members of this fixture, so it is cleared before they are destroyed.
    ~PlayParts() override { GameGlobal::clear(); }

    void ready(const LevelVo& stage, const std::string& type = "normalStage") {
        PuzzlePlayInfo::stageData = std::make_shared<LevelVo>(stage);
        PuzzleStageTypeInfo::type = type;
        // The stage and its type have to be set by now, as isWeekly() is asked below.
        PuzzleClearConditionInfo::readyGame();
        GameGlobal::turnLogic.readyGame(static_cast<int>(stage.turnNum));
        GameGlobal::timer.readyGame(stage.totalSecond, !PuzzleStageTypeInfo::isWeekly());
    }

    GamePartsFactory factory;
    Owned<PuzzleView> puzzle;
    Sprite root, layer;
};
