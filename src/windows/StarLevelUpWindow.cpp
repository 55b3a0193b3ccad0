/*
 * Celebrates a new star level: a star and its number fly in, meet and pulse twice, while texts,
 * voices and a sound follow at staggered times. _onInit() builds the image, hands the tween from
 * show() to comeIn() and then gives the image itself to place(). The window is pushed only if
 * answerIfOpen() has not already dealt with the request.
 */
#include "devkit/MathUtil.h"
#include "media/StringBuilder.h"
#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"
#include "platform/drawing/GlowingText.h"
#include "ui/StarLevelStar.h"
#include "ui/WindowManager.h"
#include "windows/CelebrationWindow.h"

namespace {

// Beyond its goal and back.
const Easing OVERSHOOT_ONCE = easing::bezier({0.52, 1.33}, {0.83, 1.33});

// The star of the new level with its number, which fly in from two corners and meet.
class StarLevelUpImage : public Sprite {
public:
    explicit StarLevelUpImage(int starLevel)
        : _star("window_starlevelup_star"),
          _number(NUMBER.x, NUMBER.y, StringBuilder::getStarLevelName(starLevel), "starLevelUpFont") {
        addChild(_star);
        addChild(_number);
        // Half the box, (150, 50), so that the number turns and grows about its middle and lands
        // centered on the star.
        _number.setPivot(NUMBER.x / 2, NUMBER.y / 2);
        _number.setY(10);
        _star.startBright();
    }

    TweenPtr show() {
        // The light is made of many copies, which would be seen long before the number.
        _number.light().setAlpha(0);
        // The fourth power holds the light back: halfway through the 0.5 seconds its alpha is only
        // 1/16.
        const TweenPtr light = tween::to(_number.light(), {tween::alpha(1)}, 0.5, easing::quartIn);
        return tween::serial({tween::call(*this, [this] { setAlpha(1); }),
                              tween::parallel({meet(_star, 0, -1), meet(_number, 10, 1), light}), pulse(), pulse()});
    }

private:
    static constexpr Point NUMBER{300, 100};  // its box

    // Side -1 starts 400 to the left and half a turn one way, side 1 mirrors it. Both start 400
    // below their goal and at four times their size.
    static TweenPtr meet(DisplayObject& object, double y, int side) {
        const auto scatter = [&object, y, side] {
            object.setAlpha(0);
            object.moveTo(400 * side, y + 400);
            object.setScale(4);
            object.setRotation(-MathUtil::PI * side);
        };
        // The scattering is a step of the tween, so it happens when the flight begins and not when
        // the tween is built. Height has a tween of its own because only it overshoots.
        return tween::serial(
            {tween::call(object, scatter),
             tween::parallel(
                 {tween::to(object, {tween::alpha(1), tween::rotation(0), tween::x(0), tween::scale(1)}, 0.5),
                  tween::to(object, {tween::y(y)}, 0.5, OVERSHOOT_ONCE)})});
    }

    TweenPtr pulse() {
        return tween::serial({tween::to(*this, {tween::scale(1.07)}, 0.05), tween::to(*this, {tween::scale(1)}, 0.05)});
    }

    StarLevelStar _star;
    GlowingText _number;
};

// The player has reached a higher rank.
class StarLevelUpWindow : public CelebrationWindow {
public:
    StarLevelUpWindow(WindowManager& manager, int starLevel)
        : CelebrationWindow(manager, WindowId::STAR_LEVEL_UP), _starLevel(starLevel) {}

protected:
    void _onInit() override {
        lightUp();
        addText(StringBuilder::starLevelUpCongratulation(), titleY() + 20, 0.6, {.size = 56});
        auto star = make<StarLevelUpImage>(_starLevel);
        // The tween is taken from the star before the next line moves the pointer away.
        comeIn(PRIZE_COMES, star->show());
        place(std::move(star), PRIZE_Y);
        addText(StringBuilder::starLevelUpMessage(_starLevel), localCenterY() + 150, 1.8, {.lineHeight = 1});
        addText(StringBuilder::lifeRecoveryMessage(), localCenterY() + 250, 2, {.size = 24});
        addOkButton(buttonBottomY() + 20);
        comeIn(1.2, tween::call(*this, [] { VoiceUtil::playOtherVoice(3, 2, 0.5); }));
        comeIn(1.4, tween::call(*this, [] { SoundManager::instance().playOneshot("effect_level_up"); }));
        comeIn(2.1, tween::call(*this, [] { VoiceUtil::scratchItemVoice(5); }));
    }

    // Nobody is cheered any more who has closed it.
    void _onLeave(bool useTransition) override {
        CelebrationWindow::_onLeave(useTransition);
        _cheers.end();
    }

private:
    int _starLevel;
};

}  // namespace

void WindowManager::showStarLevelUpWindow(int starLevel, OnResult onResult) {
    if (!answerIfOpen(WindowId::STAR_LEVEL_UP, onResult)) push<StarLevelUpWindow>(std::move(onResult), starLevel);
}
