/*
 * Shows a card that flies in, lets the player rub it, and then replaces it with the prize, its
 * texts and a button. The order of events is open: the finger may finish before the card has
 * landed, so the field's callback and reveal both check, and whichever comes second calls
 * showPrize. _parts owns what add puts in, while _field, _finger and _title only point into it.
 * _field is null once the prize shows or the window leaves, and touches are ignored from then on.
 */
#include <sstream>
#include <utility>

#include "devkit/MathUtil.h"
#include "media/DailyScratchTextureManager.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "media/sound/VoiceUtil.h"
#include "platform/window/TouchEvent.h"
#include "ui/ButtonEvent.h"
#include "ui/LabelBalloonButton.h"
#include "ui/ShadowMultiLineText.h"
#include "ui/WindowManager.h"
#include "windows/DarkPlate.h"
#include "windows/IconMaker.h"
#include "windows/PrizeRays.h"
#include "windows/Scratch.h"

namespace {

constexpr double TITLE_Y = 241, CARD_Y = 487.9, FIELD_Y = 487, NAME_Y = 657, DESCRIPTION_Y = 708, DESCRIPTION_LINE = 30,
                 BUTTON_Y = 836;

std::string metalOf(int rare) {
    // Any value outside 3 to 5 falls to bronze, 0 included.
    return rare == 5 ? "gold" : rare == 3 || rare == 4 ? "silver" : "bronze";
}

// A hand that shows again and again how to rub.
class HintFinger : public Image {
public:
    HintFinger() : Image(TextureManager::instance().getTexture("window_scratch_finger")) {
        setPivot(width() / 2, height() / 2);
        setTouchable(false);
        setAlpha(0);
    }

    void startAnim() {
        constexpr double STEP = 0.33;
        // The place is captured once, here, so the ways below count from the resting place and do
        // not add up.
        const auto to = [this, place = Point{x(), y()}](double wayX, double wayY, double alpha) {
            return tween::to(*this, {tween::x(place.x + wayX), tween::y(place.y + wayY), tween::alpha(alpha)}, STEP);
        };
        const TweenPtr jump = tween::set(*this, {tween::x(x() - 13), tween::y(y() + 52.45)});
        // From a resting place of (320, 480) the unseen hand jumps to (307, 532.45), appears on
        // its way to (422.5, 520.7), rubs on to (307, 610.05) and (439, 626.55), and fades. With
        // the second of waiting a round takes 2.32 seconds.
        _rubbing = tween::repeat(0, tween::serial({tween::wait(1), jump, to(102.5, 40.7, 1), to(-13, 130.05, 1),
                                                   to(119, 146.55, 1), tween::to(*this, {tween::alpha(0)}, STEP)}));
        _rubbing->play();
    }

    void hide() {
        // There is no tween if the player touched before the hint began.
        if (_rubbing) _rubbing->stop();
        setVisible(false);
    }

private:
    TweenPtr _rubbing;
};

// Today's card. What it holds is decided and granted already; here the player rubs it free.
class DailyScratchMainWindow : public BaseWindow {
public:
    DailyScratchMainWindow(WindowManager& manager, std::shared_ptr<DailyScratchPlayContext> playResult)
        : BaseWindow(manager, WindowId::DAILY_SCRATCH_MAIN, WindowType::NOFRAME, {.hasCloseButton = false}),
          _playResult(std::move(playResult)) {}

protected:
    void _onInit() override {
        const std::string metal = metalOf(_playResult->rare);
        showTitle(add(TextureManager::instance().createImage("window_scratch_text_" + metal, true), TITLE_Y));
        DisplayObject& card = add(TextureManager::instance().createImage("window_scratch_bknd_" + metal, true), CARD_Y);
        addField();
        throwIn(card);
        // Listens on the top and not on the field, so that a stroke can begin beside the card and
        // move onto it.
        top().addEventListener(TouchEvent::TOUCH, *this, &DailyScratchMainWindow::touchHandler);
    }

    void _onLeave(bool useTransition) override {
        if (!useTransition) return;  // it runs once before the window is shown, too
        // Cleared first, so that touches during the leaving motion no longer reach the field.
        if (_field) std::exchange(_field, nullptr)->end();
        // Title, texts and button may still be waiting for their delayed tweens, which would bring
        // them back while they shrink.
        for (const auto& part : _parts) tween::stopAll(*part);
        tween::toAll(_parts, {tween::alpha(0), tween::scale(0)}, 0.3, easing::backIn)->play();
        if (_rays) _rays->close();
        if (_plate) _plate->hide();
    }

    void _onDestroy() override {
        // These point at parts that the next step destroys.
        _field = nullptr;
        _finger = nullptr;
        _parts.clear();
    }

private:
    template <class Part>
    Part& add(Owned<Part> part, double y) {
        Part& reference = *part;
        reference.moveTo(localCenterX(), y);
        reference.setAlpha(0);
        addChild(reference);
        // Moving the owner does not move the part, so the reference stays valid.
        _parts.push_back(std::move(part));
        return reference;
    }

    void showTitle(DisplayObject& title) {
        _title = &title;
        // The card lands after 0.5 seconds, so the title pops up shortly after it.
        tween::delay(0.6333, tween::serial({tween::set(title, {tween::alpha(1), tween::scale(0.7)}),
                                            tween::to(title, {tween::scale(1.1)}, 0.1667, easing::quadInOut),
                                            tween::to(title, {tween::scale(1)}, 0.1, easing::quadInOut)}))
            ->play();
    }

    // From the right and a little too far.
    void throwIn(DisplayObject& card) {
        // Starts at 1011.5, runs past its goal to 285.5 and swings back to 318.5. Then, 0.05 +
        // 0.2833 + 0.1667 = 0.5 seconds after the start, reveal runs.
        card.setX(1011.5);
        card.setRotation(-0.45111 * MathUtil::PI);
        tween::delay(0.05,
                     tween::serial({tween::set(card, {tween::alpha(1)}),
                                    tween::to(card, {tween::x(285.5), tween::rotation(0.054114 * MathUtil::PI)}, 0.2833,
                                              easing::quadInOut),
                                    tween::to(card, {tween::x(318.5), tween::rotation(0)}, 0.1667, easing::quadInOut),
                                    tween::call(*this, [this] { reveal(); })}))
            ->play();
    }

    void addField() {
        const IconMaker icons(*_playResult, true);
        // Kept for showPrize, because the icon maker ends with this method.
        _prize = icons.iconTexture();
        const auto onComplete = [this] {
            if (_field->isHeard) showPrize();  // else the finger was quicker than the card
        };
        // The callback reads _field, which is set only after add returns, so it must not be called
        // while the Scratch is being built.
        _field = &add(make<Scratch>(icons.iconBitmapData(), icons.coverBitmapData(), onComplete), FIELD_Y);
        _finger = &add(make<HintFinger>(), FIELD_Y - 7);
    }

    void reveal() {
        _field->setAlpha(1);
        _field->isHeard = true;
        // The field was rubbed free during the flight, when its callback did nothing, so the prize
        // is shown from here.
        if (_field->isFree()) return showPrize();
        // Whoever has begun to rub needs no hint.
        if (!_field->hasStart()) _finger->startAnim();
    }

    // A finger may begin anywhere.
    void touchHandler(const TouchEvent& event) {
        const Touch* touch = event.touch(top());
        if (!touch || !_field) return;
        // Touches come in from the top, so their place is converted to the field's own
        // coordinates.
        const Point place = touch->locationIn(*_field);
        if (touch->phase == TouchPhase::BEGAN) {
            _field->onMouseDown(place);
            _finger->hide();
        } else if (touch->phase == TouchPhase::MOVED) {
            _field->onMouseMove(place);
        } else if (touch->phase != TouchPhase::STATIONARY) {
            // Any remaining phase, not just a regular end, lifts the finger, so that no stroke
            // stays open.
            _field->onMouseUp();
        }
    }

    void showPrize() {
        // Hidden and forgotten but not destroyed: _parts still owns it, and this may be running
        // inside its own callback.
        _field->setVisible(false);
        _field = nullptr;
        _title->setVisible(false);

        _plate = make<DarkPlate>(*this);
        _plate->show();
        _rays = make<PrizeRays>(_playResult->rare);
        _rays->moveTo(localCenterX(), FIELD_Y);
        // Before the prize, so that the rays lie behind it.
        addChild(*_rays);
        // add makes parts unseen, but the prize has to stand at once where the field has just
        // vanished.
        add(TextureManager::makeImage(_prize, true), FIELD_Y).setAlpha(1);

        addText(_playResult->itemSetName + "ゲット！", NAME_Y, 36, 0);
        std::istringstream description(_playResult->itemSetDesc);
        double y = DESCRIPTION_Y;
        // The lines stand at 708, 738 and so on, and share index 1, so that they pop up together.
        for (std::string line; std::getline(description, line); y += DESCRIPTION_LINE) addText(line, y, 24, 1);

        auto button = make<LabelBalloonButton>(WindowButtonType::MEDIUM, "window_common_button_label_ok");
        button->tapSoundId = SUBMIT_SOUND;
        button->setTouchable(true);
        button->addEventListener(ButtonEvent::TAP, *this, [this](const Event&) { requireClosing(true); });
        const int prizes = static_cast<int>(_playResult->items.size());
        // The button waits longer for larger prizes: one or two items give index 3, so 1.1
        // seconds, and four give index 5, so 1.5 seconds.
        pop(add(std::move(button), BUTTON_Y), prizes == 1 ? 3 : prizes + 1);

        SoundManager::instance().playOneshot("scratch_item");
        tween::delayedCall(*this, 1.5, [rare = _playResult->rare] { VoiceUtil::scratchItemVoice(rare); });
    }

    void addText(const std::string& text, double y, double size, int index) {
        pop(add(make<ShadowMultiLineText>(std::vector{text}, size, windowWidth(), 1.2, 0), y), index);
    }

    static void pop(DisplayObject& part, int index) {
        // Index 0 starts after 0.5 seconds and index 1 after 0.7. The part stays at alpha 0 until
        // then.
        tween::delay(0.5 + 0.2 * index, tween::serial({tween::set(part, {tween::alpha(1), tween::scale(0.5)}),
                                                       tween::to(part, {tween::scale(1.1)}, 0.1667),
                                                       tween::to(part, {tween::scale(1)}, 0.0333)}))
            ->play();
    }

    std::shared_ptr<DailyScratchPlayContext> _playResult;
    std::vector<Owned<DisplayObject>> _parts;
    DisplayObject* _title = nullptr;
    Scratch* _field = nullptr;  // until the prize shows
    HintFinger* _finger = nullptr;
    TexturePtr _prize;
    Owned<PrizeRays> _rays;
    Owned<DarkPlate> _plate;
    // The window has its own hold, so it does not depend on its opener keeping the pictures.
    const SharedPictures::Hold _pictures = DailyScratchTextureManager::instance().hold();
};

}  // namespace

void WindowManager::showDailyScratchMainWindow(std::shared_ptr<DailyScratchPlayContext> playResult, OnResult onResult,
                                               Stopwatch*) {
    push<DailyScratchMainWindow>(std::move(onResult), std::move(playResult));
}
