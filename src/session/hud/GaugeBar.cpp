/*
 * Turns a total into a bar length and a number of stars, and animates the bar toward it. The owner
 * gives the target and clears the bar with setTargetScore and initScore before the first
 * updateScore. levelOf does the arithmetic without touching state; updateScore compares its stars
 * with _scoreLevel, which only initScore lowers again.
 */
#include "session/hud/GaugeBar.h"

#include <algorithm>
#include <cmath>

#include "media/StringBuilder.h"
#include "platform/data/Numbers.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "session/GameManager.h"
#include "session/hud/HudParts.h"

namespace {

constexpr double START_X = 16;  // of the bar, in the picture behind it
constexpr std::array<double, 3> STAR_POSITIONS{244, 340, 438};
// Matches the third star's position; the bar never grows past it.
constexpr int FULL_LENGTH = 438;
constexpr double DELAY = 0.3;  // the bar follows the counted number

}  // namespace

void GaugeBar::_initialized() {
    _bar.moveTo(START_X, 8);
    addStrip(_bar, "gauge_on_center_4x18.png");
    // Both strips are children of _bar, so one width tween stretches the bar and its highlight
    // together.
    _highlight = &addStrip(_bar, "gauge_on_center_lighten_4x18.png");
    _leftCap.moveTo(9, 8);
    _leftCap.create<Image>(hudParts::picture("gauge_on_left.png"));
    _leftHighlight = &_leftCap.create<Image>(hudParts::picture("gauge_on_left_lighten.png"));
    _glint = &_leftCap.create<Image>(hudParts::picture("score_bar_light"));
    _glint->moveTo(3, 2);
    for (Image* highlight : {_highlight, _leftHighlight}) highlight->setAlpha(0);
    addChild(_bar);
    addChild(_leftCap);

    _balloon.setTexture(hudParts::picture("score_balloon"));
    _balloon.readjustSize();
    // Placed in the container and not in the bar, so the band's base height has to be added.
    _balloon.moveTo(302, _baseY + 88);
    _container.addChild(_balloon);
    _targetText.moveTo(307, _baseY + 86);
    _container.addChild(_targetText);

    for (std::size_t i = 0; i < _stars.size(); ++i) {
        _stars[i].moveTo(START_X + STAR_POSITIONS[i], 16);
        addChild(_stars[i]);
        _stars[i].initialize();
    }
    _shutterIcon.moveTo(100, 10);
    addChild(_shutterIcon);
    _shutterIcon.initialize();
}

// The strips are stretched to the length of the bar.
Image& GaugeBar::addStrip(Sprite& bar, std::string_view id) {
    // Starts one pixel in and takes 2 by 16, so the edge of the picture is not stretched along.
    return bar.create<Image>(Texture::region(hudParts::picture(id), {1, 1, 2, 16}));
}

std::string GaugeBar::targetText(double targetScore) {
    if (targetScore <= 0) return "0円";
    // Amounts are in units of 10,000 yen. 20,000 is a whole number of 億 and gets only 円, while
    // 25,000 has a rest and gets 万円.
    const bool isWhole = std::fmod(targetScore, 10000) == 0;
    return StringBuilder::getScoreString(targetScore, false, false, false) + (isWhole ? "円" : "万円");
}

void GaugeBar::setTargetScore(double targetScore) {
    _targetScore = targetScore;
    _targetText.setText(targetText(targetScore));
}

void GaugeBar::initScore() {
    _scoreLevel = 0;
    _bar.setWidth(0);
    // The ends stay hidden until updateScore shows them, so an empty bar has no stub at its left.
    _leftCap.setVisible(false);
    _glint->setVisible(false);
}

void GaugeBar::readyGame() {
    for (GaugeStar& star : _stars) star.initAchieve();
    const LevelVo& stage = *PuzzlePlayInfo::stageData;
    // Without a target the place on the gauge would be infinitely far away.
    const bool isShown = GameManager::existShutterByLevelVo(stage) &&
                         !PuzzleScoreInfo::hasReached(stage.shutterScore) && stage.targetScore > 0;
    _shutterIcon.setVisible(isShown);
    if (isShown) {
        _shutterIcon.initAchieve();
        // A shutter at half the target stands at 16 + 244 * 0.5 = 138.
        _shutterIcon.setX(START_X + STAR_POSITIONS[0] * stage.shutterScore / stage.targetScore);
    }
}

void GaugeBar::onStartGame() {
    if (_shutterIcon.isVisible()) _shutterIcon.onStartGame();
}

GaugeBar::Level GaugeBar::levelOf(double totalScore, double targetScore) {
    struct Segment {
        double from;  // in targets
        double start, length;
        double targets;
    };
    // The first target fills 240, and each further half target about 100 more. With a target of
    // 1,000, a total of 500 gives 120; 1,200 gives one star and 240 + 100 * 200 / 500 = 280.
    static constexpr std::array<Segment, 3> SEGMENTS{{{0, 0, 240, 1}, {1, 240, 100, 0.5}, {1.5, 340, 98, 0.5}}};
    // Also catches a target of 0 with a total of 0 or more, ahead of the division below.
    if (totalScore >= 2 * targetScore) return {FULL_LENGTH, 3};
    int stars = totalScore >= 1.5 * targetScore ? 2 : totalScore >= targetScore ? 1 : 0;
    const Segment& segment = SEGMENTS[static_cast<std::size_t>(stars)];
    const double part = (totalScore - segment.from * targetScore) / (segment.targets * targetScore);
    return {std::min(toInt(segment.start + segment.length * part), FULL_LENGTH), stars};
}

void GaugeBar::updateScore(double totalScore) {
    const Level level = levelOf(totalScore, _targetScore);
    if (level.stars > _scoreLevel) {
        _scoreLevel = level.stars;
        // Starts at the first star, so a jump from 0 to 2 lights both. Stars lit earlier are
        // called again.
        for (int i = 0; i < level.stars; ++i) _stars[static_cast<std::size_t>(i)].achieve();
    }
    tween::delay(DELAY, tween::to(_bar, {tween::width(level.length)}, 0.4, easing::sineOut))->play();
    // Runs after this method has returned, so the length is captured by value. Once the glint is
    // on it stays on, even for a short length.
    const auto showEnds = [this, length = level.length] {
        _leftCap.setVisible(true);
        _glint->setVisible(_glint->isVisible() || length > 5);
    };
    tween::delay(DELAY, tween::call(*this, showEnds))->play();
    blink(*_highlight);
    blink(*_leftHighlight);
}

void GaugeBar::blink(DisplayObject& highlight) {
    // Captures by reference, which holds because it is used only while the series is built.
    const auto show = [&](double alpha) { return tween::set(highlight, {tween::alpha(alpha)}); };
    // Two flashes of 0.15 seconds, starting together with the bar's growth and ending at alpha 0,
    // the resting state set in _initialized.
    tween::serial({tween::wait(DELAY), show(1), tween::wait(0.15), show(0), tween::wait(0.15), show(1),
                   tween::wait(0.15), show(0)})
        ->play();
}
