#pragma once

#include <initializer_list>
#include <memory>
#include <string>
#include <utility>

#include "platform/TextureAtlas.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/view/GamePartsFactory.h"
#include "puzzle/view/IBoardRules.h"
#include "puzzle/view/PuzzleView.h"

// A factory whose pictures have sizes and no pixels, and a board built from a stage.
class TestBoard {
public:
    explicit TestBoard(LevelVo stage = {}, unsigned seed = 1) {
        const auto atlas = [](std::initializer_list<std::pair<std::string, int>> families) {
            std::string xml = "<TextureAtlas>";
            for (const auto& [id, frames] : families) {
                for (int i = 0; i < frames; ++i) {
                    xml += "<SubTexture name='" + id + std::to_string(i / 10) + std::to_string(i % 10) +
                           "' x='0' y='0' width='110' height='95'/>";
                }
            }
            return std::make_shared<const TextureAtlas>(Texture::empty(1000, 1000), xml + "</TextureAtlas>");
        };
        parts.initializeFromTextureAtlas(
            {atlas({{"change_", 4}, {"hexBase", 1}, {"hex_", 5}, {"hex_frame_", 2}, {"stone_level", 7}, {"glass_", 6},
                    {"mirror_", 17}, {"ferris_", 1}, {"fence1_", 7}, {"fence2_", 7}, {"lock_", 2}, {"watch_", 4},
                    {"dynamite_", 4}, {"diamond_", 4}, {"turnPieceTxt_", 4}}),
             atlas({{"yen_", 7}, {"dol_", 7}, {"euro_", 7}, {"gen_", 7}, {"arrow_", 4}})});
        GameGlobal::partsFactory = &parts;
        GameGlobal::effectBase = &effectBase;
        PuzzlePlayInfo::stageData = std::make_shared<LevelVo>(std::move(stage));
        PuzzlePlayInfo::readyGame(seed);
        view = std::make_unique<PuzzleView>();
        GameGlobal::puzzle = view.get();
        view->readyGame(rules);
    }
    ~TestBoard() {
        GameGlobal::puzzle = nullptr;
        GameGlobal::partsFactory = nullptr;
    }

    Sprite effectBase;
    GamePartsFactory parts;
    IBoardRules rules;
    std::unique_ptr<PuzzleView> view;
};
