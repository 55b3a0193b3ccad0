/*
 * Shows and hides the coin by scaling it between 0 and 1. Both directions share _display, and a
 * new change stops the tween before it, so the last request wins.
 */
#include "map/RankingCoinButton.h"

#include "media/DisplayObjectUtil.h"

namespace {

constexpr Point PLACE{44, 147};
constexpr Rectangle TOUCH_AREA{-85, -99, 132, 146};  // nearly the whole card

}  // namespace

void RankingCoinButton::_implInitialize() {
    setTexture(TextureManager::instance().getTexture("ranking_article_coin_button"));
    DisplayObjectUtil::moveToPixel(*this, PLACE.x, PLACE.y);
    setHitArea(TOUCH_AREA);
    tapSoundId = "effect_submit_0";
}

void RankingCoinButton::_implShow(bool useTransition) {
    setVisible(true);
    setTouchable(true);
    scaleTo(1, useTransition ? 0.5 : 0, easing::elasticOut);
}

void RankingCoinButton::_implHide(bool useTransition) {
    setTouchable(false);
    scaleTo(0, useTransition ? 0.3 : 0, easing::quartOut);
    // Set on the tween that scaleTo has just stored: the button stays visible until it has shrunk
    // to nothing.
    _display->onComplete(*this, [this] { setVisible(false); });
}

void RankingCoinButton::scaleTo(double scale, double seconds, const Easing& easing) {
    stop();
    _display = tween::to(*this, {tween::scale(scale)}, seconds, easing);
    _display->play();
}
