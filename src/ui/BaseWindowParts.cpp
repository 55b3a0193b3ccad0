/*
 * Builds texts, images, background scenes and controls and puts them at positions given in the
 * window's coordinates. The helpers for texts, images and controls create one object, hand its
 * ownership to the window and return a reference, so that a subclass can go on changing the part.
 * Scenes take another path: placeScene puts them straight on _panel and keeps them in _scenes.
 * Buttons and controls get a listener that looks at the state of the window before it runs the
 * caller's handler.
 */
#include <cmath>

#include "media/TextureManager.h"
#include "ui/BaseWindow.h"
#include "ui/BitmapTextBalloonButton.h"
#include "ui/ButtonEvent.h"
#include "ui/CheckBox.h"
#include "ui/EmbedFontMultiLineText.h"
#include "ui/EmbedFontTextBalloonButton.h"
#include "ui/ImageBalloonButton.h"
#include "ui/LabelBalloonButton.h"
#include "ui/SlideSwitch.h"

// The parts that a subclass adds.

namespace {

constexpr std::string_view BUTTON_FONT = "buttonFont";
constexpr std::string_view LOW_SCENE = "window_common_scene";
constexpr double PANEL_RIM = 12, SCENE_FADE = 0.3;
constexpr double SKY = 30;  // of a scene may lie behind the content

}  // namespace

EmbedFontText& BaseWindow::addDeviceTextField(std::string_view text, double x, double y, double width, double height,
                                              double fontSize, unsigned color) {
    return addEntity(make<EmbedFontText>(text, width, height, true, fontSize, color), x, y);
}

void BaseWindow::tell(std::string_view text) {
    constexpr double BELOW_CENTER = 20, WIDTH = 400;
    addDeviceTextField(text, localCenterX(), localCenterY() + BELOW_CENTER, WIDTH);
}

EmbedFontMultiLineText& BaseWindow::addMulthLineDeviceTextField(const std::vector<std::string>& texts, double x,
                                                                double y, double width, double lineHeight,
                                                                double fontSize, unsigned color, HAlign hAlign,
                                                                bool pivotToCenter) {
    return addEntity(make<EmbedFontMultiLineText>(texts, width, lineHeight, fontSize, color, hAlign, pivotToCenter), x,
                     y);
}

Image& BaseWindow::addStaticImage(std::string_view textureName, double x, double y) {
    return addEntity(TextureManager::instance().createImage(textureName, true), x, y);
}

Image& BaseWindow::addStaticImageWithResize(std::string_view textureName, double x, double y, double width,
                                            double height) {
    auto image = TextureManager::instance().createImage(textureName, true);
    image->setWidth(width);
    image->setHeight(height);
    return addEntity(std::move(image), x, y);
}

// Tries the requested scene first and LOW_SCENE second, and takes the first that fits between
// contentBottom less SKY and the foot of the panel. With a _height of 600 and a contentBottom of
// 400, foot is 588 and room is 218: a scene 218 high still fits, one of 219 is passed over. If
// neither fits, nothing is added.
void BaseWindow::addScene(std::string_view textureName, double contentBottom) {
    const double foot = _height - PANEL_RIM, room = foot + SKY - contentBottom;
    for (const std::string_view name : {textureName, LOW_SCENE}) {
        const TexturePtr scene = TextureManager::instance().getTexture(name);
        const double height = scene->height();
        if (height > room) continue;
        // A scene that fits is placed only if it is taller than the last one in _scenes, but the
        // search ends either way. The y is that of its middle: foot 588 and height 200 give 488,
        // so its lower edge stands on foot.
        if (_scenes.empty() || _scenes.back()->height() < height) placeScene(scene, foot - height / 2);
        return;
    }
}

void BaseWindow::addSceneBelowHead(TexturePtr picture) {
    // Read before the move below, after which picture can no longer be relied on.
    const double height = picture->height();
    placeScene(std::move(picture), HEAD_BOTTOM + height / 2);
}

void BaseWindow::placeScene(TexturePtr picture, double y) {
    Owned<Image> scene = TextureManager::makeImage(std::move(picture), true);
    // Callers count y from the top of the window, the panel from its middle: with a localCenterY
    // of 300, a y of 488 becomes 188.
    scene->setY(y - localCenterY());
    // Only a scene that comes while the window is shown fades in; one added earlier has its full
    // alpha at once.
    if (isShown()) {
        scene->setAlpha(0);
        tween::to(*scene, {tween::alpha(1)}, SCENE_FADE)->play();
    }
    _panel->addChild(*scene);
    // The panel was given a reference only. The owner goes into _scenes, whose last element is the
    // one that addScene compares heights with.
    _scenes.push_back(std::move(scene));
}

BitmapText& BaseWindow::addBitmapText(std::string_view fontName, std::string_view text, double x, double y,
                                      double width, double height) {
    return addEntity(make<BitmapText>(fontName, text, width, height, true), x, y);
}

template <class Button>
Button& BaseWindow::addButton(Owned<Button> button, double x, double y, Handler onTap, std::string_view tapSoundId) {
    // Taken before the owner is moved into addPart; the button itself stays where it is, so the
    // reference can be returned.
    Button& reference = *button;
    reference.setTouchable(true);
    reference.tapSoundId = tapSoundId;
    // Two fingers may hold two buttons: the first that closes the window, or opens another, has the last word.
    reference.addEventListener(ButtonEvent::TAP, *this, [this, onTap = std::move(onTap)](const Event&) {
        // Checked at the time of the tap, not when the button is added. An empty onTap is allowed
        // and makes a tap do nothing here.
        if (!_isClosing && _isInFront && onTap) onTap();
    });
    addPart(std::move(button), x, y, {}, false);
    return reference;
}

ImageBalloonButton& BaseWindow::addImageBalloonButton(std::string_view textureName, double x, double y, Handler onTap,
                                                      std::string_view tapSoundId) {
    auto button = make<ImageBalloonButton>();
    button->simpleSetup(textureName, x, y);
    // Read back after simpleSetup and before the call below: the order in which arguments are
    // evaluated is not fixed, so button could already be empty if x() and y() were called among
    // them.
    const Point place{button->x(), button->y()};  // on whole pixels
    return addButton(std::move(button), place.x, place.y, std::move(onTap), tapSoundId);
}

LabelBalloonButton& BaseWindow::addLabelBalloonButton(std::string_view baseTextureName,
                                                      std::string_view labelTextureName, double x, double y,
                                                      Handler onTap, std::string_view tapSoundId) {
    // The fraction is dropped toward zero: 10.7 becomes 10 and -10.7 becomes -10.
    return addButton(make<LabelBalloonButton>(baseTextureName, labelTextureName), std::trunc(x), std::trunc(y),
                     std::move(onTap), tapSoundId);
}

BitmapTextBalloonButton& BaseWindow::addBitmapTextBalloonButton(std::string_view baseTextureName, std::string_view text,
                                                                double x, double y, Handler onTap,
                                                                std::string_view tapSoundId) {
    return addButton(make<BitmapTextBalloonButton>(baseTextureName, BUTTON_FONT, text), std::trunc(x), std::trunc(y),
                     std::move(onTap), tapSoundId);
}

EmbedFontTextBalloonButton& BaseWindow::addEmbedTextBalloonButton(std::string_view baseTextureName,
                                                                  std::string_view text, double x, double y,
                                                                  Handler onTap, std::string_view tapSoundId) {
    auto& button = addButton(make<EmbedFontTextBalloonButton>(baseTextureName, text), std::trunc(x), std::trunc(y),
                             std::move(onTap), tapSoundId);
    button.setTextColor(0xFFFFFF);
    return button;
}

// Both types are deduced, Control from the owner and Event from the parameter of the handler.
// Unlike addButton, this does not ask whether the window is in front, only whether it is closing.
template <class Event, class Control>
Control& BaseWindow::addControl(Owned<Control> control, double x, double y,
                                std::function<void(const Event&)> onConfirm) {
    control->setTouchable(true);
    // Inside the template, Event means the parameter, so the general class needs the leading
    // colons.
    control->addEventListener(Event::CONFIRM, *this, [this, onConfirm = std::move(onConfirm)](const ::Event& event) {
        // The cast to a reference throws std::bad_cast if an event of another class is sent under
        // this type.
        if (!_isClosing && onConfirm) onConfirm(dynamic_cast<const Event&>(event));
    });
    return addEntity(std::move(control), x, y);
}

// The handler has to pass the event for the box to change; with an empty one, or while the window
// is closing, a tap leaves the state as it was.
CheckBox& BaseWindow::addCheckBox(double x, double y, bool isOn, std::function<void(const CheckBoxEvent&)> onConfirm) {
    return addControl(make<CheckBox>(isOn), x, y, std::move(onConfirm));
}

SlideSwitch& BaseWindow::addSlideSwitch(double x, double y, bool isOn,
                                        std::function<void(const SlideSwitchEvent&)> onConfirm) {
    return addControl(make<SlideSwitch>(isOn), x, y, std::move(onConfirm));
}
