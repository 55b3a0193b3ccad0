/*
 * Keeps the open windows in a stack and carries out each opening, closing or exchange as a command
 * list made by `display`. A push goes through `buildPush` and `enter`. A close takes the window
 * off the stack at once, hides it, then runs `leave` and `settle`. An exchange empties the stack
 * before it runs a push. The `when…` methods listen for CLOSE or MAP_FREE and ask again after
 * each, until their condition holds.
 */
#include "ui/WindowManager.h"

#include <algorithm>

#include "data/Param.h"
#include "devkit/CommandUtil.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "platform/window/TouchInput.h"
#include "ui/BaseWindow.h"
#include "ui/UndisturbedList.h"
#include "ui/WindowShowCommand.h"

namespace {

constexpr double FADE = 0.3;
constexpr std::uint32_t SHADE = 0x80000000;

Owned<Image> addBackdrop(Sprite& layer, const TexturePtr& texture) {
    auto image = make<Image>(texture);
    // The texture measures 1 by 1, so the scale is the size itself.
    image->setScaleX(Param::CONTENT_W);
    image->setScaleY(Param::CONTENT_H);
    image->setVisible(false);
    image->setAlpha(0);
    layer.addChildAt(*image, 0);
    return image;
}

bool isModal(const BaseWindow& window) {
    // NOFRAME counts as modal too, which decides both the layer and the backdrop.
    return window.windowType() == WindowType::MODAL || window.windowType() == WindowType::NOFRAME;
}

}  // namespace

WindowManager::WindowManager(Layers layers) : _layers(layers) {
    const TexturePtr shade = Texture::color(1, 1, SHADE);
    _menuBackground.image = addBackdrop(layers.menu, shade);
    _modalBackground.image = addBackdrop(layers.modal, shade);
}

WindowManager::~WindowManager() {
    for (auto& window : _windows) window->dispose();
}

int WindowManager::windowCount() const {
    return static_cast<int>(_windows.size());
}

BaseWindow* WindowManager::topWindow() const {
    return _windows.empty() ? nullptr : _windows.back().get();
}

bool WindowManager::requireClosingCurrentWindow() {
    if (_windows.empty() || _isWindowAnimating) return false;
    BaseWindow& top = *_windows.back();
    if (top.windowId() == WindowId::GAME_CONTINUE || top.windowId() == WindowId::ITEM_PURCHASE) return false;
    top.requireClosing(false);
    // True means that the window has been asked, not that it has gone.
    return true;
}

// Runs the function now or waits for one event and starts over. With a window still open it waits
// for CLOSE; with none open but the root view locked, it waits for MAP_FREE.
void WindowManager::whenAllClosed(Owner& owner, std::function<void()> function) {
    // While one leaves, its opener may still let another follow.
    const bool isClosed = _currentWindowId.empty() && !isAnyOnItsWay();
    if (isClosed && !IRootView::instance().isLocked()) return function();
    // Who has waited longer may open one again.
    hearFirst({isClosed ? MAP_FREE : CLOSE}, owner,
              [this, &owner, function = std::move(function)](const Event&) { whenAllClosed(owner, function); });
}

CommandPtr WindowManager::untilAllClosed() {
    return std::make_shared<WindowShowCommand>(
        *this, [this](const OnResult& areClosed) { whenAllClosed(*this, [areClosed] { areClosed(true); }); });
}

// A play may end without a window, so the last one that closes is no sign of it.
void WindowManager::whenMapIsFree(Owner& owner, std::function<void()> function) {
    // Two conditions have to hold together. After MAP_FREE the windows are checked again, since
    // one may have opened in the meantime.
    whenAllClosed(owner, [this, &owner, function = std::move(function)] {
        if (_isMapFree) return function();
        hearFirst({MAP_FREE}, owner, [this, &owner, function](const Event&) { whenMapIsFree(owner, function); });
    });
}

CommandPtr WindowManager::untilMapIsFree() {
    return std::make_shared<WindowShowCommand>(
        *this, [this](const OnResult& isFree) { whenMapIsFree(*this, [isFree] { isFree(true); }); });
}

void WindowManager::setMapFree(bool isFree) {
    // The new state is stored before the event goes out, so listeners that ask `isPlaying` get the
    // new answer. Setting true twice sends one event.
    if (std::exchange(_isMapFree, isFree) != isFree && isFree) dispatchEventWith(MAP_FREE);
}

void WindowManager::whenNotPlaying(Owner& owner, std::function<void()> function) {
    // During a play this also waits for windows to close; outside one, open windows do not hold it
    // up.
    if (isPlaying()) return whenMapIsFree(owner, std::move(function));
    if (!IRootView::instance().isLocked()) return function();
    hearFirst({MAP_FREE}, owner, [this, &owner, function = std::move(function)](const Event&) {
        whenNotPlaying(owner, function);  // the start window may just have left
    });
}

bool WindowManager::answerIfOpen(std::string_view windowId, const OnResult& onResult) const {
    // `_coming` covers an exchange whose old windows are still leaving, so a second request then
    // does not build the same window again. A window further down the stack does not count.
    if (_currentWindowId != windowId && std::ranges::find(_coming, windowId) == _coming.end()) return false;
    onResult(false);
    return true;
}

CommandPtr WindowManager::display(const CommandItems& steps) {
    // The flag is raised when the list runs, not when it is built, because an exchange builds its
    // push well before that push starts.
    const auto list = CommandUtil::serial(false, *this, [this] { _isWindowAnimating = true; });
    list->add(steps);
    list->add({[this] { _isWindowAnimating = false; }});
    return list;
}

void WindowManager::_pushWindow(Owned<BaseWindow> window, OnResult onResult) {
    _pushWindow(std::move(window), std::move(onResult), {});
}

void WindowManager::_pushWindow(Owned<BaseWindow> window, OnResult onResult, Options options) {
    buildPush(std::move(window), std::move(onResult), options)->execute();
}

CommandPtr WindowManager::buildPush(Owned<BaseWindow> window, OnResult onResult, Options options) {
    _nextWindowId = window->windowId();
    // The step has to be copyable while a window has a single owner, so the owner itself is shared
    // and emptied by `enter`.
    const auto held = std::make_shared<Owned<BaseWindow>>(std::move(window));
    return display({[this, held, onResult = std::move(onResult), options](FunctionCommand& self) {
        if (options.dispatch && _windows.empty()) dispatchEventWith(OPEN);
        const Ref<BaseWindow> below = topWindow();
        if (below) below->gotoBack(options.useTransition);

        const Ref<BaseWindow> window = **held;
        enter(held, onResult, options);
        // The window may have closed or vanished while being built, and then there is nothing to
        // show.
        if (!window || window->isClosing()) return;
        self.then({window->getHide(false), window->getShow(options.useTransition), window->getReady(), [below] {
                       if (below && !below->isInFront()) below->flatten();
                   }});
    }});
}

// From here on the window belongs to the stack. It may refuse to be shown and ask to close while it is still being
// built.
void WindowManager::enter(const Held& held, const OnResult& onResult, Options options) {
    const Ref<BaseWindow> window = **held;
    _currentWindowId = window->windowId();
    // Pushed before `hasModal` is asked, so the window itself counts. A menu window opened over a
    // modal one also lands in the modal layer.
    _windows.push_back(std::move(*held));
    (hasModal() ? _layers.modal : _layers.menu).addChild(*window);  // above the others in any case
    window->autoHideWithInit = false;
    // Set before `initialize`, which may already lead to closing and so to an answer.
    window->onResult = onResult;
    window->initialize();
    TouchInput::instance().cancelCovered();
    if (!window) return;
    if (window->isClosing()) {
        window->closeUnshown();
    } else if (options.showBackground) {
        updateBackground(options.useTransition);
    }
}

void WindowManager::_popWindow(bool isSubmitted, std::any result) {
    if (BaseWindow* top = topWindow()) closeWindow(*top, isSubmitted, std::move(result));
}

void WindowManager::closeWindow(BaseWindow& window, bool isSubmitted, std::any result) {
    const auto found = std::ranges::find(_windows, &window, &Owned<BaseWindow>::get);
    // A window that has already left the stack is ignored, so a second close does nothing.
    if (found == _windows.end()) return;
    // Taken before the erase. In a stack of three, closing the middle one gives false, and it
    // hides without a transition.
    const bool wasInFront = found + 1 == _windows.end();
    const auto held = std::make_shared<Owned<BaseWindow>>(std::move(*found));
    _windows.erase(found);
    std::erase_if(_leaving, [](const auto& gone) { return !gone; });
    // Holds a `Ref`, not the owner: the entry turns empty once `leave` has destroyed the window,
    // and so stops delaying CLOSE.
    _leaving.emplace_back(window);
    TouchInput::instance().noteChange();
    updateBackground(true);
    display({window.getHide(wasInFront && window.isShown()),
             [this, held, isSubmitted, result = std::move(result)] {
                 leave(held, isSubmitted, result);
                 settle();
             }})
        ->execute();
}

// Its opener hears of it before the window is gone: what the two share, such as an atlas, stays.
void WindowManager::leave(const Held& held, bool isSubmitted, const std::any& result) {
    const Owned<BaseWindow> window = std::move(*held);
    window->_callResultFunc(isSubmitted, result);
    window->dispose();
}

void WindowManager::settle() {
    if (_windows.empty()) {
        _currentWindowId.clear();
        // A result function may have begun an exchange, and then the stack is empty only for a
        // moment.
        if (!isAnyOnItsWay()) dispatchEventWith(CLOSE);
    } else if (!wait) {
        BaseWindow& top = *_windows.back();
        _currentWindowId = top.windowId();
        top.unflatten();
        top.gotoFront();
    }
    // `wait` holds for one close and is cleared even if the stack was empty.
    wait = false;
}

void WindowManager::_exchangeWindow(Owned<BaseWindow> window, OnResult onResult) {
    _exchangeWindow(std::move(window), std::move(onResult), {});
}

void WindowManager::_exchangeWindow(Owned<BaseWindow> window, OnResult onResult, Options options) {
    Options inner = options;
    // The stack is empty when the push runs, which would otherwise announce OPEN in the middle of
    // an exchange.
    inner.dispatch = false;
    const std::string id = _coming.emplace_back(window->windowId());
    // Takes off one entry, so two exchanges to the same id each remove one.
    const auto comes = [this, id] { _coming.erase(std::ranges::find(_coming, id)); };
    const CommandPtr push = buildPush(std::move(window), std::move(onResult), inner);
    display({[this, comes, push, options](FunctionCommand& self) {
        // What result functions open from here on stays, under the new window.
        std::vector<Owned<BaseWindow>> old = std::exchange(_windows, {});
        if (old.empty()) {
            if (options.dispatch) dispatchEventWith(OPEN);
            self.then(comes, push);
            return;
        }
        const auto top = std::make_shared<Owned<BaseWindow>>(std::move(old.back()));
        old.pop_back();
        // With A, B and C from the bottom up, C is set aside, B and then A leave at once, and C is
        // hidden before it leaves.
        for (; !old.empty(); old.pop_back()) {
            leave(std::make_shared<Owned<BaseWindow>>(std::move(old.back())), false, {});
        }
        // The menu lies above, and what it opened now would stand below the new window.
        const CommandItems change{(*top)->getHide(options.useTransition), [this, top] { leave(top, false, {}); }};
        // The id stays in `_coming` until the old top has left, so that `settle` sends no CLOSE in
        // between.
        self.then(std::make_shared<UndisturbedList>(*this, change), comes, push);
    }})->execute();
}

bool WindowManager::isAnyOnItsWay() const {
    return !_coming.empty() || std::ranges::any_of(_leaving, [](const auto& window) { return !!window; });
}

bool WindowManager::hasModal() const {
    return std::ranges::any_of(_windows, [](const auto& window) { return isModal(*window); });
}

void WindowManager::updateBackground(bool useTransition) {
    // At most one backdrop is wanted at a time: a modal window over a menu fades the menu's out
    // and its own in.
    _menuBackground.show(!_windows.empty() && !hasModal(), useTransition);
    _modalBackground.show(hasModal(), useTransition);
}

void WindowManager::Backdrop::show(bool willShow, bool useTransition) {
    // An unchanged wish returns early and lets a running fade go on.
    if (std::exchange(isShown, willShow) == willShow) return;
    if (fade) fade->stop();
    if (willShow) image->setVisible(true);
    fade = tween::to(*image, {tween::alpha(willShow ? 1 : 0)}, useTransition ? FADE : 0);
    // Hidden only at the end, or the shade would vanish without fading.
    if (!willShow) fade->onComplete(*image, [image = image.get()] { image->setVisible(false); });
    fade->play();
}
