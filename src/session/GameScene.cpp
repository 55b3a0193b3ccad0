#include "session/GameScene.h"

#include <algorithm>
#include <cmath>

#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "assets/LoadGameAssetCommand.h"
#include "data/DeviceInfo.h"
#include "data/LevelContext.h"
#include "data/LevelResultContext.h"
#include "data/Param.h"
#include "data/SpecialStageLevelContext.h"
#include "devkit/PlayTweenCommand.h"
#include "media/TextureManager.h"
#include "media/sound/BgmUtil.h"
#include "media/sound/SoundManager.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleSkinInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/rules/cycle/StateSaveTask.h"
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

Owned<Image> makeWhiteScreen() {
    auto white = make<Image>(Texture::color(1, 1, 0xFFFFFFFF));
    white->setScaleX(Param::CONTENT_W);
    white->setScaleY(Param::CONTENT_H);
    return white;
}

}  // namespace

CommandPtr GameScene::_implReady(const std::any&) {
    FramesGateway::instance().initialize(_manager.windowManager(), [this] { return _isPlaying; });
    // Weak devices have them only while a play needs them.
    if (!DeviceInfo::isLowSpecAndroid) GameAssetManager::instance().initializeGameTexture();
    GameManager::instance().initializeCommonEffect();
    return nullptr;
}

void GameScene::zoomAboutCentre(bool isZoomed) {
    const double x = isZoomed ? CENTRE_X : 0, y = isZoomed ? Param::CONTENT_H / 2.0 : 0;
    setPivot(x, y);
    moveTo(x, y);
}

CommandPtr GameScene::_implShow(bool useTransition, const std::any& arguments) {
    PlaySetup request = std::any_cast<PlaySetup>(arguments);
    PuzzleStageTypeInfo::mapId = request.level ? request.level->backgroundID : 0;
    resumeSaved(request);
    const std::string skin = StatusAPI::getInstance().getSkinID(request.stageType);
    const LoadGameAssetData assets{PuzzleStageTypeInfo::mapId, request.stageType, Param::extraStageMode};

    const auto zoomIn = tween::to(*this, {tween::scale(1, FAR)}, 0.7, easing::quartOut);
    return CommandUtil::serial(false, *this, {[this] { addLoading(); }, 0.1,
                                              std::make_shared<LoadGameAssetCommand>(assets),
                                              [skin] { PuzzleSkinInfo::readyGame(skin); },
                                              GameAssetManager::instance().initializeGameTexture(false, true),
                                              [this, request] { buildPlay(request); },
                                              std::make_shared<PlayTweenCommand>(zoomIn, useTransition),
                                              [this] { startPlay(); }});
}

// Nothing but white until the play stands, and a word about it when that takes long.
void GameScene::addLoading() {
    setScale(1);
    setVisible(true);
    auto message = TextureManager::instance().createImage("title_loading", true);
    message->moveTo(CENTRE_X, std::trunc(Param::CONTENT_H / 2.0));
    message->setAlpha(0);
    tween::delay(0.5, tween::to(*message, {tween::alpha(1)}, 0.3))->play();
    _loading = make<Sprite>();
    _loading->keep(makeWhiteScreen());
    _loading->keep(std::move(message));
    addChild(*_loading);
}

// An interrupted play decides for itself what it is.
void GameScene::resumeSaved(PlaySetup& request) const {
    if (!PuzzleRetryInfo::enabled()) return;
    const GameStateData& saved = *PuzzleRetryInfo::gameStateData;
    request.stageType = saved.stageType;
    Param::extraStageMode = saved.extraStageMode;
    PuzzleStageTypeInfo::mapId = saved.mapId;
    if (!request.level && request.stageType == GameStageType::NORMAL_STAGE) {
        request.level = LevelAPI::getInstance().getLevel(static_cast<int>(saved.levelVo->level));
    }
}

void GameScene::buildPlay(const PlaySetup& request) {
    GameManager& manager = GameManager::instance();
    manager.initialize(*this);

    const auto level = std::dynamic_pointer_cast<LevelContext>(request.level);
    const int levelId = level ? std::min(level->levelID, LevelDao::getItemNum() - 1) : 0;
    _isClearedBeforePlaying = wasCleared(request.level.get());
    manager.readyGame(request.stageType, levelId, request.items, request.level.get());
    if (level) LevelAPI::getInstance().gameStart(levelId, request.stageType == GameStageType::NORMAL_STAGE);

    BgmUtil::playGameBgm(request.stageType, PuzzleStageTypeInfo::mapId, PuzzleSkinInfo::skinId);
    _loading.reset();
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
    const std::string_view type = PuzzleStageTypeInfo::isWeekly() ? GameStageType::WEEKLY_STAGE : PuzzleStageTypeInfo::type;
    _manager.gotoMapScene({std::string(type), event.resultContext});
}

CommandPtr GameScene::_implHide(bool useTransition, const std::any&) {
    _isPlaying = false;
    setTouchable(false);
    if (!isVisible()) return nullptr;
    _flash = makeWhiteScreen();
    _flash->setAlpha(0);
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
