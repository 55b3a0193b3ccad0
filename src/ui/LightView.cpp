/*
 * Runs the life cycle of a view: flags turn repeated calls into no-ops, and the hooks of the
 * subclass do the work. Disposing clears the initialised flag, and initialising clears the
 * disposed one.
 */
#include "ui/LightView.h"

#include <utility>

template <class Base>
void LightView<Base>::initialize() {
    // The flag is set before the hooks run, so a hook that calls initialize() again returns at
    // once.
    if (std::exchange(_initialized, true)) return;
    _disposed = false;
    _implInitialize();
    drawFirstLook();
    if (autoHideWithInit) hide(false);
}

template <class Base>
void LightView<Base>::dispose() {
    if (std::exchange(_disposed, true)) return;
    _initialized = false;
    _implDispose();
    this->removeFromParent();
    Base::dispose();
}

template <class Base>
void LightView<Base>::show(bool useTransition) {
    if (std::exchange(_shown, true)) return;
    // show() and hide() clear each other's flag, so that they can alternate.
    _hidden = false;
    _implShow(useTransition);
}

template <class Base>
void LightView<Base>::hide(bool useTransition) {
    if (std::exchange(_hidden, true)) return;
    _shown = false;
    _implHide(useTransition);
}

template <class Base>
void LightView<Base>::setSelected(bool selected, bool useTransition) {
    if (std::exchange(_selected, selected) == selected) return;
    _implSelectEffect(selected, useTransition);
    selected ? _implSelect() : _implUnselect();
    // Comes last, so listeners find the new look and state in place.
    reportChange();
}

template <class Base>
void LightView<Base>::setRotation(double angle) {
    _rotationSum = angle;
    Base::setRotation(angle);
}

// The bodies are in this source file, so a further Base needs its own line here or it won't link.
template class LightView<Sprite>;
template class LightView<Image>;
