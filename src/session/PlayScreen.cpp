#include "session/PlayScreen.h"

#include "data/Param.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "session/GameAssetManager.h"

PlayScreen::PlayScreen(Sprite& container) : _container(container) {
    const GameAssetManager& assets = GameAssetManager::instance();
    _partsFactory.initializeFromTextureAtlas({assets.getTextureAtlas(GameAssetManager::BASE_TEXTURE),
                                              assets.getTextureAtlas(GameAssetManager::DRESSUP_TEXTURE)});
    GameGlobal::container = &container;
    GameGlobal::partsFactory = &_partsFactory;

    _bgBase = make<Sprite>();
    _bgBase->setY((Param::CONTENT_H - 960) / 2);
    GameGlobal::bgBase = _bgBase.get();
    _puzzle = make<PuzzleView>();
    GameGlobal::puzzle = _puzzle.get();
    _cycle = make<GameCycle>();
}

void PlayScreen::attachLayers() {
    for (Sprite* layer : {GameGlobal::bgBase, static_cast<Sprite*>(GameGlobal::puzzle), GameGlobal::effectBase,
                          GameGlobal::effectBaseTop, GameGlobal::effectBase2, GameGlobal::effectBase3}) {
        _container.addChild(*layer);
    }
}

void PlayScreen::end() {
    if (!_puzzle) return;
    _cycle.reset();
    _puzzle.reset();
    _bgBase.reset();
    FieldData::dispose();
    _partsFactory.dispose();
    GameGlobal::clear();
}
