/*
 * Carries one play through its life around a single PlayScreen. initialize builds the screen,
 * readyGame hangs up its layers and readies the rules, startGame opens the target window, and
 * disposeGame lets the screen go. The effect layers belong to the manager and not to the screen,
 * so they are set up once, before the first play. Questions about a stage go straight to the level
 * data and need no play.
 */
#include "session/GameManager.h"

#include <algorithm>

#include "api/ScratchAPI.h"
#include "data/DeviceInfo.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PieceModeUtil.h"
#include "session/GameAssetManager.h"
#include "session/effects/EffectManager.h"

GameManager& GameManager::instance() {
    static GameManager manager;
    return manager;
}

void GameManager::initializeCommonEffect() {
    _effectBase2.setBlendMode("CUSTOM_ADD");
    _effectBase3.setBlendMode("CUSTOM_ADD");
    GameGlobal::effectBase = &_effectBase;
    GameGlobal::effectBaseTop = &_effectBaseTop;
    GameGlobal::effectBase2 = &_effectBase2;
    GameGlobal::effectBase3 = &_effectBase3;
    // A finger goes on with the board while pieces fly over it.
    for (Sprite* layer : {&_effectBase, &_effectBaseTop, &_effectBase2, &_effectBase3}) layer->setTouchable(false);

    EffectManager& effects = EffectManager::instance();
    IEffectManager::setInstance(effects);
    effects.setContainer(&_effectBase);
    GameAssetManager::instance().initializeCommonTexture();
    effects.setCommonAtlas(GameAssetManager::instance().getTextureAtlas(GameAssetManager::COMMON_TEXTURE));
}

void GameManager::initialize(Sprite& container) {
    IGameManager::setInstance(*this);
    // The old screen has to go before the new one is made. Its end empties GameGlobal and the
    // EffectManager, which the constructor of PlayScreen fills; a plain assignment would build
    // first and then wipe out the new entries.
    _screen.reset();
    _screen = make<PlayScreen>(container);
}

void GameManager::readyGame(const GameStateData& start) {
    // The cut-in is made by the constructor of PlayScreen, so initialize has to run first.
    GameGlobal::cutInEffect->readyGame();
    EffectManager::instance().createInitialResources(*start.levelVo);
    _screen->attachLayers();
    _screen->cycle().ready(start);
}

void GameManager::startGame() {
    _screen->cycle().showTargetWindow();
}

void GameManager::disposeGame() {
    _screen.reset();
    // Weak devices give up the game's atlas along with the skin; others keep it for the next play.
    GameAssetManager::instance().dispose(DeviceInfo::isLowSpecAndroid);
}

void GameManager::pauseGame() {
    if (_screen) _screen->cycle().pause();
}

void GameManager::resumeGame() {
    if (_screen) _screen->cycle().resume();
}

void GameManager::continueTurns() {
    if (_screen) _screen->cycle().continueTurns();
}

void GameManager::clearOnetimeItem() {
    ScratchAPI::getInstance().clearOnetimeItem();
}

// Unlike pause and resume, this expects a screen to exist.
void GameManager::continueGame() {
    _screen->cycle().continueGame();
}

std::shared_ptr<const LevelVo> GameManager::getLevelData(int level) {
    return LevelDao::selectItem(level);
}

unsigned GameManager::getTargetScoreByLevel(int level) {
    const auto stage = getLevelData(level);
    return stage ? stage->targetScore : 0;
}

bool GameManager::existRollPieceByLevelVo(const LevelVo& stage) {
    return std::ranges::any_of(stage.rollData, [](unsigned code) { return code > 0; });
}

bool GameManager::existShutterByLevelVo(const LevelVo& stage) {
    for (std::size_t cell = 0; cell < stage.enemyData.size(); ++cell) {
        // Without a map every cell counts; otherwise a cell needs a positive entry. With the map
        // {1, 0}, shutters in cells 1 and 2 are both ignored, the first for its 0 and the second
        // for lying past the end.
        const bool exists = stage.mapData.empty() || (cell < stage.mapData.size() && stage.mapData[cell] > 0);
        if (exists && PieceModeUtil::isShutterMode(stage.enemyData[cell])) return true;
    }
    return false;
}
