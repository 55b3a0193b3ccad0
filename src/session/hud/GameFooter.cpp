/*
 * Lays out the bottom band and keeps its numbers in step with the play. _initialized places the
 * fixed parts in the shared layer, then readyGame picks turns or seconds and money or conditions
 * for the stage, and later updates follow that choice. The presence of _conditionBar marks a stage
 * with conditions, so several methods test it. Motions of the counter and its gain or loss label
 * are held in one slot each, and a new one stops the one before.
 */
#include "session/hud/GameFooter.h"

#include <string>

#include "data/Param.h"
#include "devkit/TweenUtil.h"
#include "platform/data/Random.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/screen/IEffectManager.h"
#include "puzzle/screen/IGameSound.h"
#include "session/hud/HudParts.h"

namespace {

constexpr Point SCORE_PLACE{169, 810};
// Serves as both pivot and position of the counter, so it grows around this point without
// shifting, and a shake ends here.
constexpr Point COUNTER_REST{45, 24};  // in its holder

// What stands on the plate: the units of the money, 億 pale or in full, or conditions.
enum Plate { PALE, HEADING, LIT, EMPTY };

// Stops the earlier motion first, since two at once would pull at the same property. The slot is
// null before its first use.
void restart(TweenPtr& running, TweenPtr motion) {
    if (running) running->stop();
    running = std::move(motion);
    running->play();
}

void sparkle() {
    IEffectManager::instance().fire(GameSubTextureID::EFFECT_PARTICLE_STAR, {55, 896}, 10,
                                    {.layer = GameGlobal::bgBase, .blendMode = "add"});
}

}  // namespace

void GameFooter::_initialized() {
    moveTo(0, BASE_Y);
    _scoreBase = &hudParts::addClip(_layer, GameSubTextureID::FOOTER_SCORE_BASE, SCORE_PLACE);
    _scoreText.moveTo(SCORE_PLACE.x, SCORE_PLACE.y);
    _layer.addChild(_scoreText);
    _gaugeBar.initialize();
    _gaugeBar.moveTo(167, 919);
    _layer.addChild(_gaugeBar);
    addPicture(_clockFace, "footer_clock", {72, 857});
    _turnSubText = &hudParts::addClip(_layer, GameSubTextureID::PARTS_TURN_TXT, {86, 909});
    addPicture(_footerText, "footer_txt0", {39, 861});

    for (TextField* text : {&_turnText, &_turnUpText}) {
        text->setHAlign(HAlign::RIGHT);
        // With the pivot equal to the position, the counter's box starts at the holder's origin.
        text->setPivot(COUNTER_REST.x, COUNTER_REST.y);
    }
    _turnText.moveTo(COUNTER_REST.x, COUNTER_REST.y);
    _turnTextBase.addChild(_turnText);
    placeCounter(0);
    _layer.addChild(_turnTextBase);
    _turnUpText.setX(69);
    _turnUpText.setVisible(false);
    _layer.addChild(_turnUpText);
}

void GameFooter::addPicture(Image& image, std::string_view id, Point place) {
    image.setTexture(hudParts::picture(id));
    image.readjustSize();
    image.moveTo(place.x, place.y);
    _layer.addChild(image);
}

void GameFooter::readyGame() {
    updateInfo();
    _clockFace.setVisible(!isTurnStage());
    _turnSubText->setCurrentFrame(isTurnStage() ? 0 : 1);
    if (!isTurnStage()) {
        updateSecond(PuzzleStageTypeInfo::isWeeklyNormal() ? GameGlobal::timer.counter
                                                           : static_cast<int>(GameGlobal::timer.lifeCount()));
    }
    // Has to come before lightUnits below: once the bar exists, that call leaves the plate's
    // HEADING or EMPTY frame alone.
    if (PuzzleClearConditionInfo::enabled()) {
        // Beside the heading is room for three counters.
        _scoreBase->setCurrentFrame(PuzzleClearConditionInfo::getAllConditions().size() <= 3 ? HEADING : EMPTY);
        _scoreText.setVisible(false);
        _conditionBar = make<ConditionBar>();
        _conditionBar->moveTo(SCORE_PLACE.x, SCORE_PLACE.y);
        _layer.addChild(*_conditionBar);
        _conditionBar->initialize();
    }
    const auto total = static_cast<double>(PuzzleScoreInfo::totalScore());
    _scoreText.setScore(total);
    lightUnits(total);
    // The gauge needs its target and a cleared bar before it gets a score. A play that starts with
    // money then fills the bar from empty; at 0 the call is left out, which keeps the bar's left
    // end hidden.
    _gaugeBar.setTargetScore(PuzzlePlayInfo::stageData->targetScore);
    _gaugeBar.initScore();
    _gaugeBar.readyGame();
    if (total > 0) _gaugeBar.updateScore(total);
    _footerText.setVisible(!PuzzleStageTypeInfo::isWeekly());
}

bool GameFooter::isTurnStage() const {
    return !PuzzlePlayInfo::stageData->isTimed();
}

void GameFooter::updateInfo() {
    // Turns and seconds share one text field, so on a timed stage this must not write over the
    // seconds.
    if (isTurnStage()) _turnText.setText(std::to_string(GameGlobal::turnLogic.currentTurnNum));
}

// One tick more than two full seconds reads 3 when counting down and 2 when counting up. Exact
// multiples read the same both ways.
void GameFooter::updateSecond(int counter) {
    // What is left is rounded up, what has passed down.
    const int seconds = (counter + (PuzzleStageTypeInfo::isWeeklyNormal() ? 0 : Param::FPS - 1)) / Param::FPS;
    _turnText.setText(std::to_string(seconds));
    placeCounter(seconds);
}

// Three digits are smaller, and end where two do.
void GameFooter::placeCounter(int number) {
    const bool isLong = number >= 100;
    // The field is 120 wide and right-aligned, so two digits end at -36 + 120 = 84 and three at
    // -16 + 0.84 * 120 = 84.8. The change comes between 99 and 100.
    _turnTextBase.setScale(isLong ? 0.84 : 1);
    _turnTextBase.moveTo(isLong ? -16 : -36, isLong ? 889 : 884);
}

void GameFooter::updateScore(std::int64_t totalScore, bool bonus) {
    const auto total = static_cast<double>(totalScore);
    _scoreText.startMotion(total, 0.4);
    lightUnits(total);
    _gaugeBar.updateScore(total);
    if (bonus && Param::GAME_DOUBLE_PERSON_EFFECT_LAYER) {
        // The flash goes to whichever stands on the plate, as the money text is hidden behind
        // conditions. The cast gives both branches one common type.
        TweenUtil::brightnessAuto(_conditionBar ? static_cast<DisplayObject&>(*_conditionBar) : _scoreText, 0.4, 0.07);
    }
}

// The plate says 億 in full only when something stands before it.
void GameFooter::lightUnits(double score) {
    constexpr double HUNDRED_MILLIONS = 10'000;  // in units of 10,000 yen
    // 9,999 is still PALE and 10,000 is LIT. With conditions the frame was chosen in readyGame and
    // stays.
    if (!_conditionBar) _scoreBase->setCurrentFrame(score < HUNDRED_MILLIONS ? PALE : LIT);
}

void GameFooter::updateCondition() {
    if (_conditionBar) _conditionBar->update();
}

void GameFooter::onFinishGame() {
    if (_conditionBar) _conditionBar->onFinishGame();
}

void GameFooter::continueGame() {
    tween::delayedCall(*this, 0.2, sparkle);
}

void GameFooter::recoverMotion(int sum) {
    // The counter shows its new number before it pops or shakes.
    updateInfo();
    // An earlier gain faded this label out, or was stopped halfway through fading.
    _turnUpText.setAlpha(1);
    _turnUpText.setVisible(true);
    if (sum > 0) {
        sparkle();
        IGameSound::instance().playOneshot("game_energyGet");
        popCounter();
        showGain(sum);
    } else {
        IGameSound::instance().playOneshot("game_energyDamage");
        shakeCounter();
        showLoss(sum);
    }
}

void GameFooter::popCounter() {
    // A pop that was cut short may have left the text enlarged.
    _turnText.setScale(1);
    restart(_scaleTween, tween::serial({tween::to(_turnText, {tween::scale(1.5)}, 0.2, easing::quartOut),
                                        tween::to(_turnText, {tween::scale(1)}, 0.2, easing::cubicIn)}));
}

void GameFooter::shakeCounter() {
    Random& random = Random::instance();
    std::vector<TweenPtr> jolts;
    // The jolts alternate right and left by up to 8, each held for 0.03 seconds. They are measured
    // from COUNTER_REST and not from the current place, so shakes that interrupt one another don't
    // make the counter wander.
    for (const int side : {1, -1, 1, -1}) {
        jolts.push_back(tween::set(_turnText, {tween::x(COUNTER_REST.x + side * random.between(0, 8)),
                                               tween::y(COUNTER_REST.y + random.between(-5, 5))}));
        jolts.push_back(tween::wait(0.03));
    }
    jolts.push_back(tween::to(_turnText, {tween::x(COUNTER_REST.x), tween::y(COUNTER_REST.y)}, 0.03));
    restart(_turnDownTextTween, tween::serial(std::move(jolts)));
}

void GameFooter::showGain(int sum) {
    // Taken from the holder, which stands at 884 or 889 depending on the digits, so the label
    // comes to rest level with the counter.
    const double rest = _turnTextBase.y();
    _turnUpText.setText("+" + std::to_string(sum), "turnPieceFont1");
    _turnUpText.setY(rest + 30);
    restart(_turnUpTextTween,
            tween::serial({tween::to(_turnUpText, {tween::y(rest)}, 0.4, easing::cubicOut), tween::wait(0.3),
                           tween::to(_turnUpText, {tween::y(rest - 10), tween::alpha(0)}, 0.2),
                           tween::call(*this, [this] { _turnUpText.setVisible(false); })}));
}

// The mirror of showGain: the label drops from 30 above and bounces, then vanishes without a fade.
// The minus sign comes from the number itself.
void GameFooter::showLoss(int sum) {
    const double rest = _turnTextBase.y();
    _turnUpText.setText(std::to_string(sum), "turnPieceFont2");
    _turnUpText.setY(rest - 30);
    restart(_turnUpTextTween,
            tween::serial({tween::to(_turnUpText, {tween::y(rest)}, 0.4, easing::bounceOut), tween::wait(0.3),
                           tween::call(*this, [this] { _turnUpText.setVisible(false); })}));
}

void GameFooter::_disposed() {
    for (const TweenPtr& motion : {_turnUpTextTween, _turnDownTextTween, _scaleTween}) {
        // The motions touch members of this footer and must end with it. Those that were never
        // started are null.
        if (motion) motion->stop();
    }
}
