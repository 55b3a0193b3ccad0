/*
 * Gathers the parts, motions and sounds of a celebration while a subclass sets it up, and starts
 * them together once the window is ready. place adds a part unseen and keeps it, comeIn queues a
 * delayed motion, and _onReady plays the queue as one parallel tween. _onLeave stops that tween
 * and shrinks the parts into the middle. Both rely on the plate and the rays that lightUp makes.
 */
#include "windows/CelebrationWindow.h"

#include <cmath>

#include "devkit/MathUtil.h"
#include "media/TextureManager.h"
#include "ui/ButtonEvent.h"
#include "ui/EmbedFontText.h"
#include "ui/LabelBalloonButton.h"
#include "ui/ShadowMultiLineText.h"
#include "ui/WindowManager.h"

namespace {

constexpr double LEAVE = 0.3, BUTTON_COMES = 2.2;

// Beyond its goal and back.
const Easing OVERSHOOT =
    easing::bezier({{{0.18, 0.82}, {0.35, 1.19}, {0.59, 1.18}}, {{0.74, 1.17}, {0.82, 1}, {1, 1}}});

}  // namespace

CelebrationWindow::CelebrationWindow(WindowManager& manager, std::string_view windowId)
    : BaseWindow(manager, windowId, WindowType::MODAL, {.hasCloseButton = false, .hasBase = false}), _cheers(manager) {}

void CelebrationWindow::lightUp(double prizeY) {
    setWindowSize(WindowSize::LARGE);
    _plate = make<DarkPlate>(*this);
    _rays = make<PrizeRays>();
    _rays->moveTo(localCenterX(), prizeY);
    _rays->setAlpha(0);
    addChild(*_rays);
    // The rays are not among _shown: they fade in without spinning, and _onLeave closes them
    // separately.
    comeIn(PRIZE_COMES, tween::to(*_rays, {tween::alpha(1)}, SPIN));
    add(TextureManager::instance().createImage("openskin_bg_circle", true), prizeY, PRIZE_COMES);
}

void CelebrationWindow::addText(const std::vector<std::string>& lines, double y, double seconds, TextLook look) {
    double size = look.size;  // the names of some areas are longer than others
    // The size found for one line is the start for the next, so that the whole text ends up with
    // one size.
    for (const std::string& line : lines) size = EmbedFontText::fittedSize(line, size, look.width);
    add(make<ShadowMultiLineText>(lines, size, look.width, look.lineHeight), y, seconds);
}

void CelebrationWindow::addOkButton(double y) {
    auto button = make<LabelBalloonButton>(WindowButtonType::MEDIUM, "window_common_button_label_ok");
    button->tapSoundId = SUBMIT_SOUND;
    button->setTouchable(true);
    button->addEventListener(ButtonEvent::TAP, *this, [this](const Event&) { requireClosing(false); });
    add(std::move(button), y, BUTTON_COMES);
}

void CelebrationWindow::place(Owned<DisplayObject> part, double y) {
    part->moveTo(localCenterX(), y);
    part->setAlpha(0);
    addChild(*part);
    _shown.push_back(std::move(part));
}

void CelebrationWindow::comeIn(double seconds, TweenPtr motion) {
    _motions.push_back(tween::delay(seconds, std::move(motion)));
}

void CelebrationWindow::sound(double seconds, std::function<void()> play) {
    _sounds.push_back({seconds, std::move(play)});
}

TweenPtr CelebrationWindow::spinIn(DisplayObject& part, double seconds) {
    // place has left the part at alpha 0, so it is made visible first, at the moment its delay is
    // over.
    return tween::serial(
        {tween::call(part, [&part] { part.setAlpha(1); }),
         tween::to(part, {tween::scale(1, 0), tween::rotation(0, 2 * MathUtil::PI)}, seconds, OVERSHOOT)});
}

void CelebrationWindow::_onReady(bool) {
    // A window closed before it was ready starts nothing, and _entrance stays null.
    if (isClosing()) return;
    _plate->show();
    _cheers.start();
    // These hang on the manager instead of the window, which is why they outlast it.
    for (Sound& one : std::exchange(_sounds, {})) tween::delayedCall(manager(), one.seconds, std::move(one.play));
    _entrance = tween::parallel(std::exchange(_motions, {}));
    _entrance->play();
}

// It runs once before the window is shown, too.
void CelebrationWindow::_onLeave(bool) {
    if (!_entrance) return;
    // Otherwise the entrance would go on moving the same parts against the leaving tween.
    _entrance->stop();
    _cheers.stop();
    tween::toAll(_shown, {tween::scale(0), tween::alpha(0), tween::y(localCenterY())}, LEAVE, easing::backIn)->play();
    _plate->hide();
    _rays->close();
}

void CelebrationWindow::_onDestroy() {
    // The parts must live until here, because the leaving tween still moves them.
    _shown.clear();
    _rays.reset();
    _plate.reset();
}
