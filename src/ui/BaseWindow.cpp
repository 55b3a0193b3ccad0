/*
 * Takes a window from its building through show, stacking and hide to its disposal. Initialising
 * picks the box by the window's type, lets the subclass fill it and only then sets the pivot and
 * the panel. Show and hide are chains of commands timed by the panel's move, while the parts fly
 * beside it in tweens of their own. One flag, whether the window is in front, links these chains
 * with the calls that send it back or fetch it again. Another, whether it is still being built,
 * holds back an early wish to close.
 */
#include "ui/BaseWindow.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "data/Param.h"
#include "data/TrackerUtil.h"
#include "devkit/ArrayUtil.h"
#include "devkit/MathUtil.h"
#include "devkit/PlayTweenCommand.h"
#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"
#include "platform/drawing/NineSliceImage.h"
#include "ui/ImageBalloonButton.h"
#include "ui/WindowManager.h"

namespace {

constexpr double MOVE = 0.5, STACK_MOVE = 0.3;  // seconds
constexpr double PART_DELAY = 0.04;             // from one part to the next
constexpr double NEARLY_LANDED = 50;            // half of the way to the next button
constexpr Rectangle PANEL_CENTER{25, 90, 10, 10};
constexpr double NAVIGATION_MARGIN = 48, HEAD_Y = 38;

// Measures of the box. The last two place the buttons: how far down the bottom row is, and how far
// a left or right button stands from the center.
struct Size {
    std::string_view name;
    double width, height, buttonBottomY, buttonMarginX;
};
constexpr std::array SIZES = {
    Size{WindowSize::LARGE, 630, 842, 755, 137.5},
    Size{WindowSize::MEDIUM, 630, 638, 571, 137.5},
    Size{WindowSize::SMALL, 510, 638, 561, 117.5},
    Size{WindowSize::FULL, 640, 0, 755, 137.5},  // as high as the layout
};

struct Preset {
    std::string_view type, size;
    double centerY, titleY;
};
// The first row also serves a type that is not listed, so its place matters.
constexpr std::array PRESETS = {
    Preset{WindowType::MODAL, WindowSize::SMALL, 480, 77},
    Preset{WindowType::MENU_GAME, WindowSize::MEDIUM, 430, 37},
    Preset{WindowType::MENU, WindowSize::LARGE, 428, 77},
    Preset{WindowType::NOFRAME, WindowSize::FULL, 480, 77},
};

// Half a turn to a whole one, either way round.
double randomTurn() {
    // The first draw gives only the direction, the second the amount: 0.5 becomes a quarter of a
    // full circle, 1 a half.
    return (MathUtil::range(-1, 1) < 0 ? -1 : 1) * MathUtil::PI * MathUtil::range(0.5, 1);
}

double seconds(double duration, bool useTransition) {
    return useTransition ? duration : 0;
}

}  // namespace

BaseWindow::BaseWindow(WindowManager& manager, std::string_view windowId, std::string_view windowType)
    : BaseWindow(manager, windowId, windowType, {}) {}

BaseWindow::BaseWindow(WindowManager& manager, std::string_view windowId, std::string_view windowType, Frame frame)
    : _manager(manager), _windowId(windowId), _windowType(windowType), _frame(frame) {
    setVisible(false);
}

BaseWindow::~BaseWindow() = default;

// The name has to be one of SIZES. A subclass may call this in _onInit, since pivot, panel and
// navigation buttons are laid out after it.
void BaseWindow::setWindowSize(std::string_view name) {
    const Size& size = *std::ranges::find(SIZES, name, &Size::name);
    _width = size.width;
    _height = size.height > 0 ? size.height : Param::CONTENT_H;
    _buttonBottomY = size.buttonBottomY;
    _buttonMarginX = size.buttonMarginX;
}

void BaseWindow::loadAtlas(std::string_view name) {
    // The holder's name is unique to this window object, and disposal gives the atlas back under
    // the same name.
    TextureManager::instance().loadTextureAtlas(name, _atlasHolder);
    _atlases.emplace_back(name);
}

void BaseWindow::_implInitialize(const std::any&) {
    _isBeingBuilt = true;
    TrackerUtil::sendWindowInitializeEvent(_windowId);
    const auto found = std::ranges::find(PRESETS, _windowType, &Preset::type);
    const Preset& preset = found == PRESETS.end() ? PRESETS.front() : *found;
    setWindowSize(preset.size);
    _center = {Param::CONTENT_W / 2.0, preset.centerY};
    _titleY = preset.titleY;
    if (preset.size != WindowSize::FULL) {
        const std::string_view panel = _frame.hasTitle ? "window_common_base" : "window_common_plain_base";
        // Added before _onInit, so that the parts come to lie above it.
        _panel = make<Sprite>();
        _panel->setTouchable(false);
        _panel->setVisible(_frame.hasBase);
        _base = &_panel->create<NineSliceImage>(TextureManager::instance().getTexture(panel), PANEL_CENTER);
        addChild(*_panel);
    }
    _onInit();

    moveTo(_center.x, _center.y + Param::lowering());
    // The pivot is the middle of the final box, so the window scales around its center when it
    // goes behind another.
    setPivot(localCenterX(), localCenterY());
    if (_panel) {
        _base->setSize(_width, _height);
        _base->setPivot(localCenterX(), localCenterY());
        _panel->moveTo(localCenterX(), localCenterY());
        if (_frame.hasTitle) {
            auto coins = TextureManager::instance().createImage("window_common_head_coins", true);
            // The panel's children count from its center: in a box 842 high, 38 from the top
            // becomes 38 - 421 = -383.
            coins->setY(HEAD_Y - localCenterY());
            _panel->keep(std::move(coins));
        }
    }
    if (_frame.hasCloseButton) addCloseButton();
    if (_frame.hasBackButton) addBackButton();
    // Called while the window still counts as being built, so a wish to close from here is kept
    // too. The command it returns is handed out by _implReady.
    _loadCommand = _onLoad();
    _isBeingBuilt = false;
}

void BaseWindow::addCloseButton() {
    _closeButton = &addImageBalloonButton(
        "window_common_close_button", _width - NAVIGATION_MARGIN, NAVIGATION_MARGIN, [this] { requireClosing(false); },
        CANCEL_SOUND);
}

void BaseWindow::addBackButton() {
    _backButton = &addImageBalloonButton(
        "window_common_back_button", NAVIGATION_MARGIN, NAVIGATION_MARGIN, [this] { _backButtonTapHandler(); },
        CANCEL_SOUND);
}

void BaseWindow::addNavigationButtonsLater(bool addClose, bool addBack) {
    if (addClose && !_closeButton) addCloseButton();
    if (addBack && !_backButton) addBackButton();
}

void BaseWindow::_implDispose() {
    // The base class clears this flag only after the hook, so just a window that was never
    // initialised turns back here.
    if (!isInitialized()) return;
    _onDestroy();
    for (const TweenPtr& motion : {_partsMotion, _frontMotion}) {
        if (motion) motion->stop();
    }
    // The flags can still be asked, because the base class interrupts its commands after this
    // hook.
    if (isShowing() || isHiding()) IRootView::instance().setNativeTouchable(true);  // a move that is cut short
    for (Part& part : _parts) part.entity->dispose();
    _parts.clear();
    _closeButton = _backButton = nullptr;
    _scenes.clear();
    _panel.reset();
    _loadCommand.reset();
    for (const std::string& atlas : _atlases) TextureManager::instance().disposeTextureAtlas(atlas, _atlasHolder);
    _atlases.clear();
}

void BaseWindow::requireClosing(bool isSubmitted, std::any result) {
    // The flag is set with the first call and stays, so a second answer is dropped.
    if (std::exchange(_isClosing, true) || isDisposed()) return;
    if (_leadsOn) _lock = IRootView::instance().lockTouches();
    if (_isBeingBuilt) {
        // The manager is not called in the middle of initialising. The answer waits here until
        // closeUnshown passes it on.
        _early = {isSubmitted, std::move(result)};
    } else {
        _manager.closeWindow(*this, isSubmitted, std::move(result));
    }
}

void BaseWindow::closeUnshown() {
    _manager.closeWindow(*this, _early.isSubmitted, std::move(_early.result));
}

void BaseWindow::_callResultFunc(bool isSubmitted, const std::any& result) {
    // Emptied before the call, so onResult is already free while the callback runs.
    std::exchange(onResult, {})(isSubmitted, result);
}

CommandPtr BaseWindow::_implReady(const std::any&) {
    return _loadCommand;
}

// Touches are off from the first step to the last. The drop takes 0.5 seconds, also as a mere wait
// where there is no panel, and is left out without a base. The parts' flight is only started here,
// not waited for, so _onReady can come before _showedParts.
CommandPtr BaseWindow::_implShow(bool useTransition, const std::any&) {
    const auto open = [this, useTransition] {
        IRootView& root = IRootView::instance();
        root.setNativeTouchable(false);
        _isInFront = true;
        setVisible(true);
        if (_windowType == WindowType::MENU_GAME) {
            root.showHeader(useTransition);
            if (_windowId.find("specialStage") == std::string::npos) {
                root.showRanking(_implRequireLevelId(), useTransition);
            }
            root.hideFooter(useTransition);
        }
        flyAllIn(useTransition);
    };
    CommandPtr drop;
    if (_frame.hasBase) {
        // The panel is built in its resting place. By default it is the hide without transition at
        // the end of initialising that takes it above the screen, from where it falls.
        const TweenPtr motion =
            _panel ? tween::to(*_panel, {tween::y(localCenterY())}, MOVE, easing::backOut) : tween::wait(MOVE);
        drop = std::make_shared<PlayTweenCommand>(motion, useTransition);
    }
    const auto beReady = [this, useTransition] {
        showNavigation(true);
        setTouchable(_isInFront);  // another may have come over it
        _onReady(useTransition);
        IRootView::instance().setNativeTouchable(true);
    };
    return CommandUtil::serial(false, *this, open, drop, beReady);
}

CommandPtr BaseWindow::_implHide(bool useTransition, const std::any&) {
    const auto leave = [this, useTransition] {
        IRootView::instance().setNativeTouchable(false);
        _isInFront = false;
        setTouchable(false);
        _onLeave(useTransition);
        if (_windowType == WindowType::MENU_GAME) IRootView::instance().hideRanking(useTransition);
        showNavigation(false);
        flyAllOut(useTransition);
    };
    // In the window's own box. For a large menu it is -(428 + 421) = -849, which puts the panel's
    // center at 428 - 849 - 421 = -842 on the screen, before the lowering, and its lower edge at
    // -421.
    const double above = -(_center.y + localCenterY());
    const TweenPtr rise = _panel ? tween::to(*_panel, {tween::y(above)}, MOVE, easing::quartOut) : tween::wait(MOVE);
    const auto beGone = [this] {
        setVisible(false);
        IRootView::instance().setNativeTouchable(true);
    };
    return CommandUtil::serial(false, *this, leave, std::make_shared<PlayTweenCommand>(rise, useTransition), beGone);
}

void BaseWindow::showNavigation(bool isShown) {
    for (ImageBalloonButton* button : {_closeButton, _backButton}) {
        if (button) isShown ? button->show() : button->hide();
    }
}

void BaseWindow::gotoBack(bool useTransition) {
    // A window that is already behind, or not shown yet, is left as it is.
    if (!std::exchange(_isInFront, false)) return;
    setTouchable(false);
    _onBack(useTransition);
}

void BaseWindow::gotoFront(bool useTransition) {
    if (std::exchange(_isInFront, true)) return;
    setTouchable(true);
    _onFront(useTransition);
}

void BaseWindow::_onBack(bool useTransition) {
    moveWindow(0.8, 0, useTransition);
}

void BaseWindow::_onFront(bool useTransition) {
    setVisible(true);
    moveWindow(1, 1, useTransition);
}

void BaseWindow::moveWindow(double scale, double alpha, bool useTransition) {
    // The earlier move must not go on: its end would hide a window that is just coming back.
    if (_frontMotion) _frontMotion->stop();
    _frontMotion = tween::to(*this, {tween::scale(scale), tween::alpha(alpha)}, seconds(STACK_MOVE, useTransition),
                             easing::quartOut);
    if (alpha == 0) _frontMotion->onComplete(*this, [this] { setVisible(false); });
    _frontMotion->play();
}

// Building it takes the part above the screen at once, so far that nothing of it is seen. Whether it is visible is its
// owner's choice alone.
TweenPtr BaseWindow::flyIn(Part& part, double delay, bool useTransition) const {
    DisplayObject& entity = *part.entity;
    entity.setY(part.y - 2 * Param::CONTENT_H);
    // After the delay the part jumps to one layout height above its place, takes a random turn,
    // and straightens as it falls. The place is copied, so the tween doesn't depend on the part's
    // address in the vector.
    const auto appear = [&entity, y = part.y - Param::CONTENT_H, turn = randomTurn()] {
        entity.setY(y);
        entity.setRotation(turn);
    };
    const TweenPtr fall =
        tween::to(entity, {tween::y(part.y), tween::rotation(0)}, seconds(MOVE, useTransition), easing::backOut);
    return tween::delay(delay, tween::serial({tween::call(entity, appear), fall}));
}

TweenPtr BaseWindow::flyOut(Part& part, bool useTransition) const {
    // All parts rise by the same distance. In a large menu that is 428 + 421 + 100 = 949, so one
    // on the box's lower edge, at 842, ends at -107, which is 100 above the screen before the
    // lowering.
    const double above = part.y - (_center.y + localCenterY() + 100);
    return tween::to(*part.entity, {tween::y(above), tween::rotation(randomTurn())}, seconds(MOVE, useTransition),
                     easing::quartOut);
}

// It is meant for what rests there, not for what flies past.
bool BaseWindow::takesFinger(const DisplayObject& child) const {
    // Children that are no parts are not held back. A part that rests at 755 takes touches between
    // 705 and 805.
    const auto part = std::ranges::find(_parts, &child, [](const Part& one) { return one.entity.get(); });
    return part == _parts.end() || std::abs(child.y() - part->y) <= NEARLY_LANDED;
}

void BaseWindow::flyAllIn(bool useTransition) {
    if (_partsMotion) _partsMotion->stop();
    std::vector<TweenPtr> motions;
    std::vector<std::size_t> order(_parts.size());
    for (std::size_t i = 0; i < order.size(); ++i) order[i] = i;
    // Shuffled, so the parts don't land in the order they were added. With 20 of them the last
    // starts after 19 * 0.04 = 0.76 seconds and lands at 1.26.
    order = ArrayUtil::shuffle(std::move(order));
    for (std::size_t i = 0; i < order.size(); ++i) {
        Part& part = _parts[order[i]];
        // A part may still be in a flight of its own, and two tweens would pull at the same
        // position.
        if (part.motion) part.motion->stop();
        motions.push_back(flyIn(part, useTransition ? PART_DELAY * static_cast<double>(i) : 0, useTransition));
    }
    _partsMotion = tween::parallel(std::move(motions));
    _partsMotion->onComplete(*this, [this] { _showedParts(); });
    _partsMotion->play();
}

void BaseWindow::flyAllOut(bool useTransition) {
    if (_partsMotion) _partsMotion->stop();
    std::vector<TweenPtr> motions;
    for (Part& part : _parts) {
        if (part.motion) part.motion->stop();
        motions.push_back(flyOut(part, useTransition));
    }
    _partsMotion = tween::parallel(std::move(motions));
    _partsMotion->play();
}

void BaseWindow::addPart(Owned<DisplayObject> entity, double x, double y, Entrance entrance, bool isFitted) {
    DisplayObject& object = *entity;
    if (isFitted) {
        x = DisplayObjectUtil::pixelFit(x, object.pivotX());
        y = DisplayObjectUtil::pixelFit(y, object.pivotY());
    }
    object.moveTo(x, y);
    addChild(object);
    Part& part = _parts.emplace_back(Part{std::move(entity), x, y});
    // Shown counts from the start of the show, so a part added during it flies by itself. One
    // without transition is put in its place even before.
    if (!isShown() && entrance.useTransition) return;  // it comes in with all others
    part.motion = flyIn(part, entrance.delay, entrance.useTransition);
    part.motion->play();
}

void BaseWindow::removeEntity(DisplayObject& entity, bool useTransition) {
    const auto isIt = [&entity](const Part& part) { return part.entity.get() == &entity; };
    const auto found = std::ranges::find_if(_parts, isIt);
    if (found == _parts.end()) return;
    if (found->motion) found->motion->stop();
    // The part stays in the list until it has flown out, as the list owns it. At the end it is
    // looked up again by its address, for its index may have changed by then.
    found->motion = flyOut(*found, useTransition);
    const TweenPtr motion = found->motion;  // the part goes while it runs
    motion->onComplete(*this, [this, isIt] { std::erase_if(_parts, isIt); });
    motion->play();
}
