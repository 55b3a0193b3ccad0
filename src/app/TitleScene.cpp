#include "app/TitleScene.h"

#include <algorithm>
#include <cmath>

#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "assets/FileUtil.h"
#include "data/LevelContext.h"
#include "data/Param.h"
#include "data/tables/DBInitializer.h"
#include "devkit/CommandUtil.h"
#include "media/EmbedFontAsset.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"
#include "media/texts/SystemDialogs.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view ATLAS = "Title", PROGRESS_COMMENT = "読み込み中";
constexpr int LOADINGBAR_MAX_WIDTH = 409, LEAST_WIDTH = 20, DOTS = 3;
constexpr double DOT_SECONDS = 0.3;
constexpr double CENTRE_X = 320, PLAY_BUTTON_Y = 838, MESSAGE_Y = 842, PROGRESS_Y = 878, BAR_Y = 912;
constexpr double WITHOUT_LINK = 30;   // the play button stands lower where there is no button to link an account
constexpr double SLANT = 6.28 * 3.14159265 / 180;
constexpr unsigned TEXT_COLOR = 0x4B2410;

}  // namespace

void TitleScene::_implInitialize(const std::any&) {
    TextureManager& textures = TextureManager::instance();
    textures.loadTextureAtlas(ATLAS);
    _art.moveTo(0, Param::lowering());
    addChild(_art);

    _picture = textures.createImage("title_art");
    _art.addChild(*_picture);
    _barBox = textures.createImage("title_bar_box", true);
    _barBox->moveTo(CENTRE_X, BAR_Y);
    _art.addChild(*_barBox);
    _bar = textures.createImage("title_bar");
    _bar->moveTo(CENTRE_X - LOADINGBAR_MAX_WIDTH / 2.0, BAR_Y - _bar->height() / 2);
    _art.addChild(*_bar);
    _bar->setVisible(false);

    _message = addText(MESSAGE_Y, 24);
    _progress = addText(PROGRESS_Y, 22);

    _playButton.simpleSetup("title_start_button", CENTRE_X, PLAY_BUTTON_Y + WITHOUT_LINK, &_art, true, "effect_submit_0");
    _playButton.addEventListener(ButtonEvent::TAP, *this, &TitleScene::onPlay);
    _playButton.setVisible(false);
}

Owned<TextField> TitleScene::addText(double y, double size) {
    auto text = make<TextField>(Param::CONTENT_W, size * 1.4, "", EmbedFontAsset::DF_ROUNDED_BOLD, size, TEXT_COLOR);
    text->setTouchable(false);
    text->moveTo(0, y - size * 0.7);
    _art.addChild(*text);
    return text;
}

void TitleScene::showLoadingInfo(std::string_view text, int steps, bool isCountFixed) {
    if (!_barBox) return;
    if (!std::exchange(_isLoading, true)) {
        RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &TitleScene::moveBar);
        tween::delayedCall(*this, DOT_SECONDS, [this] { moveDots(); });
        _bar->setVisible(true);
    }
    if (!isCountFixed) {
        ++_shownMessages;
        _barGoal = LOADINGBAR_MAX_WIDTH * std::min(_shownMessages, steps) / std::max(steps, 1);
    }
    _message->setText(text);
}

// A twentieth of what is left in each frame, so that it eases toward its goal.
void TitleScene::moveBar() {
    _barWidth = std::max<double>(_barWidth + (_barGoal - _barWidth) * 0.05, LEAST_WIDTH);
    _bar->setWidth(_barWidth);
    const int percent = static_cast<int>(std::floor(_barWidth / LOADINGBAR_MAX_WIDTH * 100 + 0.5));
    _progress->setText(std::string(PROGRESS_COMMENT) + _dots + std::to_string(percent) + "％");
}

void TitleScene::moveDots() {
    if (!_isLoading) return;
    _dotPhase = (_dotPhase + 1) % (DOTS + 1);
    _dots = std::string(static_cast<std::size_t>(_dotPhase), '.') + std::string(static_cast<std::size_t>(DOTS - _dotPhase + 1), ' ');
    tween::delayedCall(*this, DOT_SECONDS, [this] { moveDots(); });
}

void TitleScene::hideLoadingInfo() {
    _isLoading = false;
    RunLoop::instance().removeEventListener(RunLoop::ENTER_FRAME, *this, &TitleScene::moveBar);
    _barBox.reset();
    _bar.reset();
    _message.reset();
    _progress.reset();
}

void TitleScene::enablePlayButton(bool useTransition) {
    VoiceUtil::titleVoice();
    if (!std::exchange(_isPlayButtonEnabled, true)) showButtons(useTransition);
}

void TitleScene::disablePlayButton() {
    if (!std::exchange(_isPlayButtonEnabled, false)) return;
    for (const TweenPtr& motion : {_appearance, _breath}) {
        if (motion) motion->stop();
    }
    _playButton.setVisible(false);
}

void TitleScene::showButtons(bool useTransition) {
    _playButton.setVisible(true);
    _playButton.setScale(0);
    _playButton.setRotation(SLANT);
    _appearance = tween::to(_playButton, {tween::scale(1), tween::rotation(0)}, useTransition ? 1.5 : 0, easing::elasticOut);
    _appearance->onComplete(*this, [this] { breathe(); });
    _appearance->play();
}

void TitleScene::breathe() {
    _breath = tween::repeat(0, tween::serial({tween::wait(0.5),
                                              tween::to(_playButton, {tween::scale(0.9)}, 0.2, easing::sineOut),
                                              tween::to(_playButton, {tween::scale(1.1)}, 1, easing::elasticOut),
                                              tween::to(_playButton, {tween::scale(1)}, 1.2, easing::sineOut),
                                              tween::wait(0.5)}));
    _breath->play();
}

CommandPtr TitleScene::_implShow(bool useTransition, const std::any&) {
    return CommandUtil::serial(false, *this, {[this, useTransition] {
                                   setVisible(true);
                                   IRootView& root = IRootView::instance();
                                   root.hideHeader(useTransition);
                                   root.hideFooter(useTransition);
                                   root.hideRanking(useTransition);
                                   setTouchable(true);
                                   if (_isPlayButtonEnabled) enablePlayButton();
                               }});
}

CommandPtr TitleScene::_implHide(bool, const std::any&) {
    return CommandUtil::serial(false, *this, {[this] {
                                   setTouchable(false);
                                   setVisible(false);
                               }});
}

void TitleScene::onPlay() {
    if (_breath) _breath->stop();
    _playButton.setTouchable(false);
    _playButton.setVisible(false);
    if (PuzzleRetryInfo::enabled()) {
        askToResume();
    } else {
        leave();
    }
}

void TitleScene::askToResume() {
    _art.setVisible(false);
    const bool isWeekly = GameStageType::isWeekly(PuzzleRetryInfo::gameStateData->stageType);
    _manager.windowManager().showMessageReceivedRequestWindow(
        StringBuilder::restartMessage(isWeekly), {*this, [this, isWeekly](bool isSubmitted) {
            if (!isSubmitted) {
                if (!isWeekly) LifeAPI::getInstance().decrementLife();
                dropSavedPlay();
            }
            leave();
        }});
}

void TitleScene::dropSavedPlay() {
    PuzzleRetryInfo::gameStateData = nullptr;
    FileUtil::deleteCache(PuzzleRetryInfo::FILE_NAME);
}

// The game scene finds out for itself what an interrupted play is.
void TitleScene::leave() {
    if (PuzzleRetryInfo::enabled()) {
        _manager.gotoGameScene({});
    } else if (DBInitializer::isFirstPlay()) {
        _manager.gotoGameScene({.level = LevelAPI::getInstance().getLevel(0)});
    } else {
        _manager.gotoMapScene({}, false);
    }
    TextureManager::instance().disposeTextureAtlas(ATLAS);  // nobody comes back to the title
}
