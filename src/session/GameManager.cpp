#include "session/GameManager.h"

#include <algorithm>

#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "data/DeviceInfo.h"
#include "data/ItemID.h"
#include "data/Param.h"
#include "data/SpecialStageLevelContext.h"
#include "data/WeeklyStageContext.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleSpecialStageInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleTutorialInfo.h"
#include "puzzle/model/PuzzleWeeklyStageInfo.h"
#include "session/GameAssetManager.h"
#include "session/effects/EffectManager.h"

namespace {

struct FirstItem {
    int id;
    bool* flag;
};
const FirstItem FIRST_ITEMS[]{
    {ItemID::MONEY_COIN, &PuzzleItemInfo::enableBillItem},
    {ItemID::GRATE_COIN, &PuzzleItemInfo::enablePersonItem},
    {ItemID::SPECIAL_COLOR_COIN, &PuzzleItemInfo::enableReduceColor},
    {ItemID::MONEY_UP_COIN, &PuzzleItemInfo::enableMoneyUp},
    {ItemID::MONEY_DROP_COIN, &PuzzleItemInfo::enableMoneyDrop},
    {ItemID::TURN_UP_COIN, &PuzzleItemInfo::enableTurnUp},
};

std::shared_ptr<const LevelVo> stageOf(int level, const BaseLevelContext* extraContext) {
    if (const auto* weekly = dynamic_cast<const WeeklyStageContext*>(extraContext)) return weekly->levelVo;
    if (const auto* special = dynamic_cast<const SpecialStageLevelContext*>(extraContext)) return special->levelVo;
    return LevelDao::selectItem(level);
}

bool isTutorial(int level) {
    const bool isLesson = PuzzleStageTypeInfo::isNormal() && level <= Param::LAST_TUTORIAL_LEVEL_ID;
    if (!isLesson || Param::extraStageMode || PuzzleRetryInfo::enabled()) return false;
    const auto record = LevelAPI::getInstance().getLevel(level);
    return record && !record->isCleared;
}

}  // namespace

GameManager& GameManager::instance() {
    static GameManager manager;
    return manager;
}

GameManager::GameManager() {
    IGameManager::setInstance(*this);
}

void GameManager::initializeCommonEffect() {
    _effectBase2.setBlendMode("CUSTOM_ADD");
    _effectBase3.setBlendMode("CUSTOM_ADD");
    GameGlobal::effectBase = &_effectBase;
    GameGlobal::effectBaseTop = &_effectBaseTop;
    GameGlobal::effectBase2 = &_effectBase2;
    GameGlobal::effectBase3 = &_effectBase3;

    EffectManager& effects = EffectManager::instance();
    IEffectManager::setInstance(effects);
    effects.setContainer(&_effectBase);
    GameAssetManager::instance().initializeCommonTexture();
    effects.setCommonAtlas(GameAssetManager::instance().getTextureAtlas(GameAssetManager::COMMON_TEXTURE));
}

void GameManager::initialize(Sprite& container) {
    _screen.reset();
    _screen = make<PlayScreen>(container);
}

void GameManager::readyGame(const std::string& stageType, int level, const std::vector<ItemContext>& items,
                            const BaseLevelContext* extraContext) {
    GameGlobal::cutInEffect->readyGame();
    PuzzleStageTypeInfo::type = stageType;
    // A lesson is always taken from its beginning.
    if (PuzzleRetryInfo::enabled() && PuzzleRetryInfo::gameStateData->isPlayingTutorial) {
        level = static_cast<int>(PuzzleRetryInfo::gameStateData->levelVo->level);
        PuzzleRetryInfo::gameStateData = nullptr;
    }
    PuzzlePlayInfo::stageData =
        PuzzleRetryInfo::enabled() ? PuzzleRetryInfo::gameStateData->levelVo : stageOf(level, extraContext);

    EffectManager::instance().createInitialResources();
    readyItems(items);
    PuzzleTutorialInfo::isPlayingTutorial = isTutorial(level);
    PuzzleOnetimeItemInfo::readyGame();
    if (PuzzleStageTypeInfo::isSpecial()) {
        PuzzleSpecialStageInfo::readyGame(dynamic_cast<const SpecialStageLevelContext*>(extraContext));
    } else {
        PuzzleWeeklyStageInfo::readyGame(dynamic_cast<const WeeklyStageContext*>(extraContext));
    }
    _screen->attachLayers();
    _screen->cycle().ready();
}

void GameManager::readyItems(const std::vector<ItemContext>& items) {
    PuzzleItemInfo::readyGame();
    if (PuzzleRetryInfo::enabled()) {
        PuzzleItemInfo::retryGame();
        return;
    }
    for (const ItemContext& item : items) {
        const auto* first = std::ranges::find(FIRST_ITEMS, item.id, &FirstItem::id);
        if (first != std::end(FIRST_ITEMS)) {
            *first->flag = true;
            PuzzleItemInfo::useItemById(item.id, item.freeUse);
        }
    }
    const ItemAPI& owned = ItemAPI::getInstance();
    if (owned.getItem(ItemID::SHUFFLE_CARD).totalCount > 0) {
        PuzzleItemInfo::shuffleItemNum = PuzzleItemInfo::MAX_SHUFFLE_ITEM_NUM;
    }
    PuzzleItemInfo::flipCoinItemNum = owned.getItem(ItemID::FLIP_COIN).totalCount;
}

void GameManager::startGame() {
    _screen->cycle().showTargetWindow();
}

void GameManager::disposeGame() {
    _screen.reset();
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
        const bool exists = stage.mapData.empty() || (cell < stage.mapData.size() && stage.mapData[cell] > 0);
        if (exists && PieceModeUtil::isShutterMode(stage.enemyData[cell])) return true;
    }
    return false;
}
