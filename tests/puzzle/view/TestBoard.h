/*
 * Puts up the global state that pieces and views work with, and takes it down again. The
 * constructor loads the textures, fills the factory, sets stage and seed, and then readies the
 * view. As the pointers are global, a second board alive at the same time would replace those of
 * the first.
 */
#pragma once

#include <memory>
#include <utility>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/view/board/IBoardRules.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/GamePartsFactory.h"
#include "session/GameAssetManager.h"

// A board built from a stage, without the rules that would shuffle it.
class TestBoard {
public:
    explicit TestBoard(LevelVo stage = {}, unsigned seed = 1) {
        auto& assets = GameAssetManager::instance();
        assets.initializeGameTexture();
        parts.initializeFromTextureAtlas({assets.getTextureAtlas(GameAssetManager::BASE_TEXTURE),
                                          assets.getTextureAtlas(GameAssetManager::DRESSUP_TEXTURE)});
        GameGlobal::partsFactory = &parts;
        PuzzlePlayInfo::stageData = std::make_shared<LevelVo>(std::move(stage));
        PuzzlePlayInfo::readyGame(seed);
        view = std::make_unique<PuzzleView>();
        GameGlobal::puzzle = view.get();
        view->readyGame(rules);
    }
    ~TestBoard() {
        // The view goes while the field data and the globals still stand.
        view.reset();
        FieldData::dispose();
        GameGlobal::clear();
        // Comes after clear(), so that the earlier value is the one that remains.
        GameGlobal::effectBase = _effectBaseBefore;
        PuzzlePlayInfo::stageData = std::make_shared<LevelVo>();
    }

    Sprite effectBase;
    GamePartsFactory parts;
    IBoardRules rules;
    std::unique_ptr<PuzzleView> view;

private:
    // Runs before the constructor's body, so effectBase is in place when the view is built.
    Sprite* _effectBaseBefore = std::exchange(GameGlobal::effectBase, &effectBase);
};
