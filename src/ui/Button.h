#pragma once

#include <optional>
#include <string>

#include "platform/Image.h"
#include "platform/Sprite.h"
#include "ui/ButtonEvent.h"

// The touches and the life that all buttons have in common. `Base` is what a button shows itself as: `Sprite` or
// `Image`. A new button is untouchable. Constructors don't reach overridden hooks, so `initialize` is a call of its
// own.
template <class Base>
class Button : public Base {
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

    // A touch in progress is neither ended nor cancelled by it.
    void setTouchable(bool touchable) override;
    bool isTouched() const { return _touched; }

    void setRotation(double angle) override;
    double rotationSum() const { return _rotationSum; }  // as it was set, beyond a full turn too

    // In the button's own coordinates: instead of the content of a sprite, besides the picture of an image.
    void setHitArea(std::optional<Rectangle> area) { _hitArea = area; }

    // Sound effects; an empty id is silent.
    std::string touchSoundId, tapSoundId, cancelSoundId;

protected:
    template <class... Arguments>
    explicit Button(bool autoHideWithInit, Arguments&&... arguments)
        : Base(std::forward<Arguments>(arguments)...), _autoHideWithInit(autoHideWithInit) {
        Base::setTouchable(false);
    }

    DisplayObject* hitContent(Point point) override;

    virtual void _implInitialize() {}
    virtual void _implDispose() {}
    virtual void _implShow([[maybe_unused]] bool useTransition) {}
    virtual void _implHide([[maybe_unused]] bool useTransition) {}
    virtual void _implSelect() {}
    virtual void _implUnselect() {}
    virtual void _implTouch() {}
    virtual void _implCancel() {}
    virtual void _implTap() {}
    virtual void _implTouchEffect([[maybe_unused]] bool isTouched, [[maybe_unused]] bool useTransition = true) {}
    virtual void _implTouchableEffect([[maybe_unused]] bool isTouchable, [[maybe_unused]] bool useTransition = true) {}
    virtual void _implSelectEffect([[maybe_unused]] bool isSelected, [[maybe_unused]] bool useTransition = true) {}

private:
    void onTouch(const TouchEvent& event);
    void letGo(const std::string& soundId);
    double slop() const;

    bool _autoHideWithInit;
    bool _initialized = false, _disposed = false, _shown = false, _hidden = false;
    bool _selected = false, _touched = false;
    Point _touchBegan;  // on the stage
    std::optional<Rectangle> _hitArea;
    double _rotationSum = 0;
};

extern template class Button<Sprite>;
extern template class Button<Image>;
