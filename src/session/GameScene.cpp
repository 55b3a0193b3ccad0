/*
 * Takes a play from its setup to its result. _implShow chains the loading cover, the background,
 * skin, music and atlases, the building of the play, the zoom and the wait for open windows, and
 * then startPlay. The end arrives as a GAME_COMPLETE event, on which onComplete leaves for the
 * map; _implHide then fades to white and releases the play. The GameStateData made at the start is
 * shared by the steps that follow, so they agree on stage and skin.
 */
#include "session/GameScene.h"

#include <algorithm>

#include "api/LevelAPI.h"
#include "assets/LoadGameAssetCommand.h"
#include "assets/PreloadSkinAssetCommand.h"
#include "assets/PreloadSkinAssetUtil.h"
#include "data/DeviceInfo.h"
#include "data/LevelResultContext.h"
#include "data/Param.h"
#include "data/SkinIDUtil.h"
#include "data/tables/EndedPlay.h"
#include "devkit/PlayTweenCommand.h"
#include "media/sound/BgmUtil.h"
#include "media/sound/ExternalSoundManager.h"
#include "media/sound/SoundManager.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleVoiceInfo.h"
#include "puzzle/rules/cycle/StateSaveTask.h"
#include "session/GameAssetManager.h"
#include "session/GameManager.h"
#include "session/PlayStart.h"
#include "ui/FramesGateway.h"
#include "ui/IRootView.h"

namespace {

// FAR is the scale at the distant end of both zooms: the scene comes in from 20 to 1 and leaves
// from 1 to 20.
constexpr double CENTER_X = 320, FAR = 20;

// An event's course may be dressed like an area.
CommandPtr loadArea(const GameStateData& start, LoadGameAssetData::Part part) {
    // Only a special stage is asked for a dress of its own. When there is none, the area follows
    // from the map, the stage type and the extra mode of the play.
    const PuzzleSpecialStageInfo& event = start.specialStageInfo;
    const auto dress = start.stageType == GameStageType::SPECIAL_STAGE
                           ? PreloadSkinAssetUtil::getLoadGameAssetData2(event.eventID, event.courseID)
                           : std::nullopt;
    LoadGameAssetData area = dress.value_or(LoadGameAssetData{start.mapId, start.stageType, start.extraStageMode});
    area.part = part;
    return std::make_shared<LoadGameAssetCommand>(area);
}

CommandPtr loadSkin(const std::string& id) {
    // The default skin needs no loading, so its step in the chain is null.
    if (id == SkinIDUtil::DEFAULT_SKIN_ID) return nullptr;
    return std::make_shared<PreloadSkinAssetCommand>(
        id, PreloadSkinAssetCommand::Options{.isSetAsset = true, .isFromGame = true});
}

Owned<Image> makeWhiteScreen() {
    // A single white pixel, stretched over the whole content.
    auto white = make<Image>(Texture::color(1, 1, 0xFFFFFFFF));
    white->setScaleX(Param::CONTENT_W);
    white->setScaleY(Param::CONTENT_H);
    return white;
}

}  // namespace

CommandPtr GameScene::_implReady(const std::any&) {
    // The gateway gets a question and not a value, so it sees the current state each time it asks.
    FramesGateway::instance().initialize(_manager.windowManager(), [this] { return _isPlaying; });
    // Weak devices have them only while a play needs them.
    if (!DeviceInfo::isLowSpecAndroid) GameAssetManager::instance().initializeGameTexture();
    GameManager::instance().initializeCommonEffect();
    return nullptr;
}

// Pivot and position move to the same point, so nothing shifts at scale 1 while any scaling
// spreads from the centre. At scale 20 a point at x = 330 lands at 320 + 10 * 20 = 520. Zooming
// done, both go back to 0.
void GameScene::zoomAboutCenter(bool isZoomed) {
    const double x = isZoomed ? CENTER_X : 0, y = isZoomed ? Param::CONTENT_H / 2.0 : 0;
    setPivot(x, y);
    moveTo(x, y);
}

CommandPtr GameScene::_implShow(bool useTransition, const std::any& arguments) {
    const PlaySetup setup = argument<PlaySetup>(arguments).value_or(PlaySetup());
    // Decided once, before anything loads. This can take a saved tutorial out of PuzzleRetryInfo,
    // so it mustn't be called again for the same play.
    const auto start = playStart::of(setup);

    ExternalSoundManager::instance().setWaveByte({});  // what an earlier play has left
    const auto zoomIn = tween::to(*this, {tween::scale(1, FAR)}, 0.7, easing::quartOut);
    // Nobody waits for music that isn't heard, since the skin has its own or the program brings it.
    const auto loadMusic = [start](FunctionCommand& self) {
        // Asked when the step runs and not when the chain is made: the skin has had its turn by
        // then, and the answer depends on it.
        if (!BgmUtil::lacksMusic(start->stageType, start->mapId, start->skinId)) return;
        self.then(loadArea(*start, LoadGameAssetData::Part::MUSIC));
    };
    // A skin that doesn't come leaves the background of the area.
    return CommandUtil::serial(
        false, *this,
        {[this] { addLoading(); }, 0.1, loadArea(*start, LoadGameAssetData::Part::BACKGROUND), loadSkin(start->skinId),
         loadMusic, GameAssetManager::instance().initializeGameTexture(false, true),
         [this, start] { buildPlay(*start); }, std::make_shared<PlayTweenCommand>(zoomIn, useTransition),
         [this, setup] { _manager.windowManager().whenAllClosed(*this, [this, setup] { startPlay(setup); }); }});
}

void GameScene::addLoading() {
    // The last _implHide has left the scene at scale FAR.
    setScale(1);
    setVisible(true);
    _loading = make<WhiteScreen>();
    addChild(*_loading);
}

void GameScene::buildPlay(const GameStateData& start) {
    // Any other skin says itself whether it brings voices.
    if (start.skinId == SkinIDUtil::DEFAULT_SKIN_ID) PuzzleVoiceInfo::existSkinVoice = false;
    IRootView& root = IRootView::instance();
    root.setPattern(GameGlobal::tiledTexture);
    root.hideHeader();
    root.forceHideBannerArea();
    root.hideFooter();
    root.hideRanking();

    GameManager& manager = GameManager::instance();
    // initialize comes first, since readyGame works on the screen and the cut-in that it makes.
    manager.initialize(*this);
    manager.readyGame(start);
    // Remembered for onComplete, which can tell a first clear only by comparing with the state
    // before the play.
    _isClearedBeforePlaying = start.isCleared;
    const bool isNormal = start.stageType == GameStageType::NORMAL_STAGE;
    if (isNormal || PuzzleRetryInfo::enabled()) {
        LevelAPI::getInstance().gameStart(static_cast<int>(start.levelVo->level), isNormal);
    }
    BgmUtil::playGameBgm(start.stageType, start.mapId, start.skinId);
    // The cover goes once the play stands beneath it. The pivot is then centred for the zoom that
    // follows as the next step.
    _loading.reset();
    zoomAboutCenter(true);
}

void GameScene::startPlay(const PlaySetup& setup) {
    zoomAboutCenter(false);
    setTouchable(true);
    _isPlaying = true;
    // Registered before the start, so that no end of the play can be missed. onComplete takes it
    // off again; otherwise each further play would add another.
    GameManager::instance().addEventListener(GameSceneEvent::GAME_COMPLETE, *this, &GameScene::onComplete);
    GameManager::instance().startGame();
    playStart::pay(setup);  // it has been saved by now, so that a sudden end costs nothing without a play
}

void GameScene::onComplete(const GameSceneEvent& event) {
    StateSaveTask::end([&event] {
        if (!PuzzleStageTypeInfo::isNormal()) EndedPlay::keep(*event.resultContext);
    });
    GameManager::instance().removeEventListener(GameSceneEvent::GAME_COMPLETE, *this, &GameScene::onComplete);
    _isPlaying = false;
    SoundManager::instance().playLoop("loop_game_cleared");
    // The cast gives null for a result of another kind, such as the weekly one, which is then
    // passed on unchanged. The flag is set before gotoMapScene hands the same object over.
    if (const auto result = std::dynamic_pointer_cast<LevelResultContext>(event.resultContext)) {
        result->isFirstCleared = result->isCleared() && !_isClearedBeforePlaying;
    }
    // A weekly stage can have one of several modes as its type; the map is given the common weekly
    // type instead.
    const std::string_view type =
        PuzzleStageTypeInfo::isWeekly() ? GameStageType::WEEKLY_STAGE : PuzzleStageTypeInfo::type;
    _manager.gotoMapScene({std::string(type), event.resultContext});
}

CommandPtr GameScene::_implHide(bool useTransition, const std::any&) {
    _isPlaying = false;
    setTouchable(false);
    // A scene that isn't shown has no zoom to run and no play to release.
    if (!isVisible()) return nullptr;
    _flash = makeWhiteScreen();
    _flash->setAlpha(0);
    addChild(*_flash);
    zoomAboutCenter(true);

    const auto zoomOut = tween::serial({tween::parallel({tween::to(*_flash, {tween::alpha(1)}, 0.5, easing::expoIn),
                                                         tween::to(*this, {tween::scale(FAR)}, 0.5, easing::expoIn)}),
                                        tween::wait(0.1)});
    // The play stays on the screen until the white covers it. Only then is the scene hidden and
    // the play disposed of, and the pivot is put back for the next showing.
    return CommandUtil::serial(false, *this, std::make_shared<PlayTweenCommand>(zoomOut, useTransition), [this] {
        zoomAboutCenter(false);
        setVisible(false);
        _flash.reset();
        IRootView::instance().setPattern(nullptr);
        GameManager::instance().disposeGame();
    });
}
