#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// The life of the small views that are made in numbers: rows of lists, badges, stars, buttons. `Base` is what a view
// shows itself as: `Sprite` or `Image`. Everything happens within the call, and a repeated request does nothing. A new
// view is untouchable. Constructors don't reach overridden hooks, so `initialize` is a call of its own.
template <class Base>
class LightView : public Base {
public:
    void initialize();
    void dispose() override;

    void show(bool useTransition = true);
    void hide(bool useTransition = true);
    bool isInitialzied() const { return _initialized; }
    bool isDisposed() const { return _disposed; }
    bool isShown() const { return _shown; }
    bool isHidden() const { return _hidden; }

    void select(bool useTransition = true) { setSelected(true, useTransition); }
    void unselect(bool useTransition = true) { setSelected(false, useTransition); }
    void toggleSelected(bool useTransition = true) { setSelected(!_selected, useTransition); }
    void setSelected(bool selected, bool useTransition = true);
    bool isSelected() const { return _selected; }

    void setRotation(double angle) override;
    double rotationSum() const { return _rotationSum; }  // as it was set, beyond a full turn too

    bool autoHideWithInit;

protected:
    template <class... Arguments>
    explicit LightView(bool autoHideWithInit, Arguments&&... arguments)
        : Base(std::forward<Arguments>(arguments)...), autoHideWithInit(autoHideWithInit) {
        Base::setTouchable(false);
    }

    virtual void _implInitialize() {}
    virtual void _implDispose() {}
    virtual void _implShow(bool /*useTransition*/) {}
    virtual void _implHide(bool /*useTransition*/) {}
    virtual void _implSelect() {}
    virtual void _implUnselect() {}
    virtual void _implSelectEffect(bool /*isSelected*/, bool /*useTransition*/ = true) {}

    virtual void drawFirstLook() { _implSelectEffect(_selected, false); }
    virtual void reportChange() {}  // of the selection

private:
    bool _initialized = false, _disposed = false, _shown = false, _hidden = false, _selected = false;
    double _rotationSum = 0;
};

extern template class LightView<Sprite>;
extern template class LightView<Image>;
