/*
 * Runs the lesson panel. _initialized() stacks one clip of pages per level on the same spot, all
 * hidden, and changeText() picks the level's clip, its page, the mascot's face and the voice.
 * changeText() has to come before show(), which takes the panel's x from the level last set.
 */
#include "session/messages/TutorialWindow.h"

#include <array>

#include "media/sound/VoiceUtil.h"
#include "puzzle/model/GameSubTextureID.h"
#include "session/hud/HudParts.h"

namespace {

// Half of the 190 high frame is 95, so at -300 its lower edge is at -205, above the screen.
constexpr double HIDDEN_Y = -300;
constexpr double WIDTH = 534, HEIGHT = 190;
constexpr double CENTER_X = 320, BESIDE_SETTINGS = 360;  // which the first lesson goes without
constexpr std::array<std::string_view, 5> TEXTS{
    GameSubTextureID::TUTORIAL_TEXT_LEVEL01, GameSubTextureID::TUTORIAL_TEXT_LEVEL02,
    GameSubTextureID::TUTORIAL_TEXT_LEVEL03, GameSubTextureID::TUTORIAL_TEXT_LEVEL04,
    GameSubTextureID::TUTORIAL_TEXT_LEVEL05};
// The face of the mascot on each page.
constexpr std::array<std::array<int, 4>, TEXTS.size()> FACES{{{0, 0, 0, 2}, {3, 1}, {3}, {0}, {0, 1}}};

}  // namespace

void TutorialWindow::_initialized() {
    _frame.setSize(WIDTH, HEIGHT);
    _frame.moveTo(-WIDTH / 2, -HEIGHT / 2);
    addChild(_frame);
    _person = &hudParts::addClip(*this, GameSubTextureID::TUTORIAL_PERSON, {40, -104});
    for (const std::string_view id : TEXTS) {
        _textSet.push_back(&hudParts::addClip(*this, id, {-220, -45}));
        _textSet.back()->setVisible(false);
    }
}

void TutorialWindow::show() {
    TemporarySprite::show();
    moveTo(_isFirstLesson ? CENTER_X : BESIDE_SETTINGS, HIDDEN_Y);
    tween::to(*this, {tween::y(115)}, 0.8, easing::backOut(1.3))->play();
}

void TutorialWindow::hide() {
    tween::to(*this, {tween::y(HIDDEN_Y)}, 0.6, easing::backIn(1.3))
        ->onComplete(*this, [this] { TemporarySprite::hide(); })
        ->play();
}

void TutorialWindow::changeText(int level, int index, bool fade) {
    const auto lesson = static_cast<std::size_t>(level);
    _isFirstLesson = level == 0;
    FrameClip& text = *_textSet.at(lesson);
    for (FrameClip* other : _textSet) other->setVisible(other == &text);
    // With a fade the page is swapped while the text is invisible; face and voice change at once,
    // without waiting for it.
    if (fade) {
        tween::serial({tween::to(text, {tween::alpha(0)}, 0.2, easing::sineOut),
                       tween::call(text, [&text, index] { showPage(text, index); }),
                       tween::to(text, {tween::alpha(1)}, 0.2)})
            ->play();
    } else {
        showPage(text, index);
    }
    // Level 1, page 1 takes face 1. Unlisted pages up to 3 are filled with 0, and at() throws
    // beyond that.
    _person->setCurrentFrame(FACES.at(lesson).at(static_cast<std::size_t>(index)));
    speak(level, index);
}

void TutorialWindow::showPage(FrameClip& text, int index) {
    text.setCurrentFrame(index);
    // Pages may differ in size, so the clip is fitted to the new one.
    text.readjustSize();
}

void TutorialWindow::speak(int level, int index) {
    // The old voice fades out under the new one. When tutorialVoice() gives none, the page stays
    // silent.
    if (_currentSound) _currentSound->fadeOut(0.3);
    _currentSound = VoiceUtil::tutorialVoice(level, index);
    if (_currentSound) _currentSound->setVolume(1);
}
