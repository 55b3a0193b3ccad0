#include "session/GameScene.h"

#include <algorithm>

#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "data/DeviceInfo.h"
#include "data/LevelContext.h"
#include "data/LevelResultContext.h"
#include "data/Param.h"
#include "data/SpecialStageLevelContext.h"
#include "devkit/PlayTweenCommand.h"
#include "media/TextureManager.h"
#include "media/sound/BgmUtil.h"
#include "media/sound/SoundManager.h"
#include "platform/Shape.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleSkinInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/rules/StateSaveTask.h"
#include "session/GameAssetManager.h"
#include "session/GameManager.h"
#include "ui/FramesGateway.h"

namespace {

constexpr double CENTRE_X = 320, FAR = 20;

bool wasCleared(const BaseLevelContext* level) {
    if (const auto* normal = dynamic_cast<const LevelContext*>(level)) return normal->isCleared;
    const auto* special = dynamic_cast<const SpecialStageLevelContext*>(level);
    return special && special->isCleared;
}

}  // namespace

CommandPtr GameScene::_implReady(const std::any&) {
    FramesGateway::instance().initialize(_manager.windowManager(), [this] { return _isPlaying; });
    GameAssetManager::instance().initializeGameTexture();
    GameManager::instance().initializeCommonEffect();
    return nullptr;
}

void GameScene::zoomAboutCentre(bool isZoomed) {
    const double x = isZoomed ? CENTRE_X : 0, y = isZoomed ? Param::CONTENT_H / 2.0 : 0;
    setPivot(x, y);
    moveTo(x, y);
}

CommandPtr GameScene::_implShow(bool useTransition, const std::any& arguments) {
    PlayRequest request = std::any_cast<PlayRequest>(arguments);
    PuzzleStageTypeInfo::mapId = request.level ? request.level->backgroundID : 0;
    resumeSaved(request);
    PuzzleSkinInfo::readyGame(StatusAPI::getInstance().getSkinID(request.stageType));

    const auto zoomIn = tween::to(*this, {tween::scale(1, FAR)}, 0.7, easing::quartOut);
    return CommandUtil::serial(false, *this, {0.1, [this, request] { buildPlay(request); },
                                              std::make_shared<PlayTweenCommand>(zoomIn, useTransition),
                                              [this] { startPlay(); }});
}

// An interrupted play decides for itself what it is.
void GameScene::resumeSaved(PlayRequest& request) const {
    if (!PuzzleRetryInfo::enabled()) return;
    const GameStateData& saved = *PuzzleRetryInfo::gameStateData;
    request.stageType = saved.stageType;
    Param::extraStageMode = saved.extraStageMode;
    PuzzleStageTypeInfo::mapId = saved.mapId;
    if (!request.level && request.stageType == "normalStage") {
        request.level = LevelAPI::getInstance().getLevel(static_cast<int>(saved.levelVo->level));
    }
}

void GameScene::buildPlay(const PlayRequest& request) {
    GameManager& manager = GameManager::instance();
    setVisible(true);
    GameAssetManager::instance().initializeGameTexture(true, true);
    GameGlobal::bgTexture = TextureManager::createTexture("GameBgTexture", true);
    manager.initialize(*this);

    const auto level = std::dynamic_pointer_cast<LevelContext>(request.level);
    const int levelId = level ? std::min(level->levelID, LevelDao::getItemNum() - 1) : 0;
    _isClearedBeforePlaying = wasCleared(request.level.get());
    manager.readyGame(request.stageType, levelId, request.items, request.level.get());
    if (level) LevelAPI::getInstance().gameStart(levelId, request.stageType == "normalStage");

    BgmUtil::playGameBgm(request.stageType, PuzzleStageTypeInfo::mapId,
                          StatusAPI::getInstance().getSkinID(request.stageType));
    zoomAboutCentre(true);
}

void GameScene::startPlay() {
    zoomAboutCentre(false);
    setTouchable(true);
    _isPlaying = true;
    GameManager::instance().addEventListener(GameSceneEvent::GAME_COMPLETE, *this, &GameScene::onComplete);
    GameManager::instance().startGame();
}

void GameScene::onComplete(const GameSceneEvent& event) {
    StateSaveTask::save(GameStateData::NORMAL_END);
    GameManager::instance().removeEventListener(GameSceneEvent::GAME_COMPLETE, *this, &GameScene::onComplete);
    _isPlaying = false;
    SoundManager::instance().playLoop("loop_game_cleared");
    if (const auto result = std::dynamic_pointer_cast<LevelResultContext>(event.resultContext)) {
        result->isFirstCleared = result->isCleared() && !_isClearedBeforePlaying;
    }
    const std::string type = PuzzleStageTypeInfo::isWeekly() ? "weeklyStage" : PuzzleStageTypeInfo::type;
    _manager.gotoMapScene(type, event.resultContext);
}

CommandPtr GameScene::_implHide(bool useTransition, const std::any&) {
    _isPlaying = false;
    setTouchable(false);
    if (!isVisible()) return nullptr;
    auto light = make<Shape>();
    light->setFill(0xFFFFFF);
    light->drawRectangle({0, 0, Param::CONTENT_W * 1.0, Param::CONTENT_H * 1.0});
    _flash = make<Sprite>();
    _flash->setAlpha(0);
    _flash->keep(std::move(light));
    addChild(*_flash);
    zoomAboutCentre(true);

    const auto zoomOut = tween::serial({tween::parallel({tween::to(*_flash, {tween::alpha(1)}, 0.5, easing::expoIn),
                                                         tween::to(*this, {tween::scale(FAR)}, 0.5, easing::expoIn)}),
                                        tween::wait(0.1)});
    return CommandUtil::serial(false, *this, {std::make_shared<PlayTweenCommand>(zoomOut, useTransition), [this] {
                                                  zoomAboutCentre(false);
                                                  setVisible(false);
                                                  _flash.reset();
                                                  GameManager::instance().disposeGame();
                                              }});
}
