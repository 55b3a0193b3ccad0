/*
 * Keeps two texts on the player's star level up to date and slides the whole banner in and out at
 * the left. The texts are empty at first and are filled by updateStarLevel(), which runs at each
 * show and whenever SelfStatus reports a new star level.
 */
#include "map/StarLevelBanner.h"

#include "data/Param.h"
#include "data/SelfStatus.h"
#include "devkit/PlayTweenCommand.h"
#include "media/StringBuilder.h"
#include "media/TextureManager.h"

namespace {

constexpr double SHOWN = 10;

}  // namespace

StarLevelBanner::StarLevelBanner()
    : _background(TextureManager::instance().createImage("starlevel_info_bg")), _star("starlevel_info_star"),
      _level("starLevelUpFont", "", 0, 0, true), _missing("", 0, 0, true, 19, 0xFFFFFF) {
    // The background goes in first, so that the star and the texts lie over it.
    addChild(*_background);
    addChild(_star);
    _star.moveTo(71, 79);
    addChild(_level);
    _level.moveTo(71, 84);
    _level.setScale(0.5);
    addChild(_missing);
    _missing.moveTo(70, 138);
    SelfStatus::getInstance().addEventListener(SelfStatus::STAR_LEVEL_UPDATED, *this,
                                               &StarLevelBanner::updateStarLevel);
}

void StarLevelBanner::updateStarLevel() {
    const SelfStatus& player = SelfStatus::getInstance();
    _level.setText(StringBuilder::getStarLevelName(player.getStarLevel()));
    _missing.setText(StringBuilder::necessityStarsMessage(player.calcNecessityStarsToNextLevel()));
}

CommandPtr StarLevelBanner::_implShow(bool, const std::any&) {
    // Filled before the slide begins, so the banner doesn't come in with old or empty texts.
    updateStarLevel();
    return slideTo(SHOWN);
}

CommandPtr StarLevelBanner::_implHide(bool, const std::any&) {
    // Far enough to take the whole background over the edge: one 140 wide ends at x -150.
    return slideTo(-_background->width() - SHOWN);
}

// It always slides, also where the bars around it jump.
CommandPtr StarLevelBanner::slideTo(double x) {
    return std::make_shared<PlayTweenCommand>(
        tween::to(*this, {tween::x(x)}, Param::NAVIGATION_TRANSITION_TIME, Param::NAVIGATION_TRANSITION_EASING));
}
