#include "data/Param.h"
#include "devkit/MathUtil.h"
#include "media/StringBuilder.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/view/effects/SpotLight.h"
#include "session/effects/EffectUser.h"
#include "ui/ShadowMultiLineText.h"
#include "ui/StarLevelStar.h"
#include "ui/WindowManager.h"

namespace {

// Beyond its goal and back.
const Easing OVERSHOOT = easing::bezier({{{0.18, 0.82}, {0.35, 1.19}, {0.59, 1.18}}, {{0.74, 1.17}, {0.82, 1}, {1, 1}}});
const Easing OVERSHOOT_ONCE = easing::bezier({0.52, 1.33}, {0.83, 1.33});

// The star of the new level with its number, which fly in from two corners and meet.
class StarLevelUpImage : public Sprite {
public:
    explicit StarLevelUpImage(int starLevel)
        : _star("window_starlevelup_star"), _number("starLevelUpFont", StringBuilder::getStarLevelName(starLevel), 0, 0, true) {
        addChild(_star);
        addChild(_number);
        _number.setY(10);
        _star.startBright();
    }

    TweenPtr show() {
        return tween::serial({tween::call(*this, [this] { setAlpha(1); }), tween::parallel({meet(_star, 0, -1), meet(_number, 10, 1)}),
                              pulse(), pulse()});
    }

private:
    static TweenPtr meet(DisplayObject& object, double y, int side) {
        const auto scatter = [&object, y, side] {
            object.setAlpha(0);
            object.moveTo(400 * side, y + 400);
            object.setScale(4);
            object.setRotation(-MathUtil::PI * side);
        };
        return tween::serial({tween::call(object, scatter),
                              tween::parallel({tween::to(object, {tween::alpha(1), tween::rotation(0), tween::x(0), tween::scale(1)}, 0.5),
                                               tween::to(object, {tween::y(y)}, 0.5, OVERSHOOT_ONCE)})});
    }

    TweenPtr pulse() {
        return tween::serial({tween::to(*this, {tween::scale(1.07)}, 0.05), tween::to(*this, {tween::scale(1)}, 0.05)});
    }

    StarLevelStar _star;
    BitmapText _number;
};

// The player has reached a higher rank.
class StarLevelUpWindow : public BaseWindow {
public:
    StarLevelUpWindow(WindowManager& manager, int starLevel)
        : BaseWindow(manager, WindowId::STAR_LEVEL_UP, WindowType::MODAL, {.hasCloseButton = false, .hasBase = false}), _starLevel(starLevel) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        const double x = localCenterX();
        for (Sprite* ring : {&_whiteRays, &_goldenRays}) {
            ring->moveTo(x, CIRCLE_Y);
            ring->setAlpha(0);
            ring->setTouchable(false);
            addChild(*ring);
        }
        SpotLight::addRing(_whiteRays, 0, 0.4625, 0.6, 1.25, 0xFFFFFF);
        SpotLight::addRing(_goldenRays, 0.6, 0.60125, 0.75, 1.3, 0xFEE814);

        _circle = TextureManager::instance().createImage("openskin_bg_circle", true);
        _button = make<LabelBalloonButton>(WindowButtonType::MEDIUM, "window_common_button_label_ok");
        _button->tapSoundId = SUBMIT_SOUND;
        _button->setTouchable(true);
        _button->addEventListener(ButtonEvent::TAP, *this, [this](const Event&) { requireClosing(false); });
        add(*_circle, CIRCLE_Y);
        add(_congratulation, titleY() + 20);
        add(_image, CIRCLE_Y);
        add(_message, localCenterY() + 150);
        add(_note, localCenterY() + 250);
        add(*_button, buttonBottomY() + 20);
    }

    void _onReady(bool) override {
        SoundManager::instance().playOneshot("game_clap02");
        if (isClosing()) return;
        const auto turn = [this] {
            _whiteRays.setRotation(_whiteRays.rotation() + 3 * SpotLight::TURN);
            _goldenRays.setRotation(_goldenRays.rotation() - 3 * SpotLight::TURN);
        };
        RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, [turn](const Event&) { turn(); });
        const auto at = [this](double seconds, std::function<void()> step) { return tween::delay(seconds, tween::call(*this, std::move(step))); };
        _entrance = tween::parallel({
            at(0.5, [this] { EffectUser::instance().simpleFireWorks(manager().addedEffectContainer(), 3, 0.2); }),
            tween::delay(0.6, zoomIn(_congratulation)),
            at(1.0, [this] { sparkle(); }),
            tween::delay(1.2, _image.show()),
            tween::delay(1.2, zoomIn(*_circle)),
            tween::delay(1.2, tween::to(_whiteRays, {tween::alpha(1)}, 0.5)),
            tween::delay(1.2, tween::to(_goldenRays, {tween::alpha(1)}, 0.5)),
            at(1.2, [] { VoiceUtil::playOtherVoice(3, 2, 0.5); }),
            at(1.4, [] { SoundManager::instance().playOneshot("effect_level_up"); }),
            tween::delay(1.8, zoomIn(_message)),
            tween::delay(2.0, zoomIn(_note)),
            at(2.1, [] { VoiceUtil::scratchItemVoice(5); }),
            tween::delay(2.2, zoomIn(*_button)),
        });
        _entrance->play();
    }

    void _onLeave(bool) override {
        if (!_entrance) return;
        _entrance->stop();
        if (_sparkles) _sparkles->stop();
        for (DisplayObject* part : _shown) {
            tween::to(*part, {tween::scale(0), tween::alpha(0), tween::y(localCenterY())}, 0.3, easing::backIn)->play();
        }
        for (Sprite* ring : {&_whiteRays, &_goldenRays}) tween::to(*ring, {tween::alpha(0)}, 0.2)->play();
    }

private:
    static constexpr double CIRCLE_Y = 350;

    void add(DisplayObject& part, double y) {
        part.moveTo(localCenterX(), y);
        part.setAlpha(0);
        addChild(part);
        _shown.push_back(&part);
    }

    static TweenPtr zoomIn(DisplayObject& part) {
        const auto appear = [&part] {
            part.setAlpha(1);
            part.setScale(0);
            part.setRotation(2 * MathUtil::PI);
        };
        return tween::serial({tween::call(part, appear), tween::to(part, {tween::scale(1), tween::rotation(0)}, 0.5, OVERSHOOT)});
    }

    void sparkle() {
        EffectUser::instance().autoDiamondEffect(manager().addedEffectContainer(), {315, Param::CONTENT_H / 2.0 - 120}, 135, 25, 6, 0.3);
        _sparkles = tween::wait(2);
        _sparkles->onComplete(*this, [this] { sparkle(); });
        _sparkles->play();
    }

    int _starLevel;
    Sprite _whiteRays, _goldenRays;
    Owned<Image> _circle;
    ShadowMultiLineText _congratulation{StringBuilder::starLevelUpCongratulation(), 56, 600};
    StarLevelUpImage _image{_starLevel};
    ShadowMultiLineText _message{StringBuilder::starLevelUpMessage(_starLevel), 36, 600, TextColor::WHITE, TextColor::SHADOW, 1};
    ShadowMultiLineText _note{StringBuilder::lifeRecoveryMessage(), 24, 600};
    Owned<LabelBalloonButton> _button;
    std::vector<DisplayObject*> _shown;
    TweenPtr _entrance, _sparkles;
};

}  // namespace

void WindowManager::showStarLevelUpWindow(int starLevel, OnResult onResult) {
    if (!isOpen(WindowId::STAR_LEVEL_UP, onResult)) push<StarLevelUpWindow>(std::move(onResult), starLevel);
}
