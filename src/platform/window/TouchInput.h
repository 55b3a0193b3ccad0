#pragma once

#include "platform/window/TouchEvent.h"

// Brings fingers to the objects under them. The mouse is one finger. Positions are unscaled stage pixels.
class TouchInput : public EventDispatcher {
public:
    static inline const EventType ANYWHERE{"anywhere"};  // a finger came down, whatever takes it and whatever is locked

    static TouchInput& instance();

    // A touch that hits nothing counts as one on the root. While the root is not touchable, nobody hears a touch.
    void setRoot(DisplayObject& root) { _root = root; }

    // Takes touches first, but only where something of it can be seen; what it takes reaches nothing below.
    void setNativeLayer(DisplayObject& layer) { _nativeLayer = layer; }
    void setDialogLayer(DisplayObject& layer) { _dialogLayer = layer; }  // the part of it that nothing covers

    void began(int finger, Point stage);
    void moved(int finger, Point stage);
    void ended(int finger, Point stage);

    // From now on the finger is this object's: what lies inside lets go of it.
    void claim(int finger, const DisplayObject& object);

    // Whoever covers everything calls it, so that nothing below is pressed by a finger that was already down.
    void cancelCovered();
    void cancelAll();  // when their ends will never be heard of

    // What comes above the game, or goes, tells it. The second of two quick clicks at one place was meant for what the
    // first one hit, so it reaches nothing then.
    void noteChange() { _hasChanged = true; }

    void beginFrame();  // by the run loop, before it looks for input
    // When the touches of this frame came at the earliest, in milliseconds since the start. The system only tells when it
    // was asked for them, which a late frame does late.
    std::int64_t earliest() const { return _frameBefore; }

    // How far a finger may stray before it drags. In a wide window, which shows the layout smaller, it is less.
    static constexpr double SLOP = 20;
    double slop = SLOP;

    static constexpr int DOUBLE_CLICK_MS = 500;  // so far apart the two clicks may begin

private:
    DisplayObject* nativeHit(Point stage) const;
    void report(int finger, Point stage, TouchPhase phase);
    TouchEvent change(Touch& touch, Point stage, TouchPhase phase);
    void end(Touch& touch, Point stage, TouchPhase phase);
    void cancelEach(const std::function<bool(const Touch&)>& isOver);
    bool isSecondClick(Point stage) const;

    Ref<DisplayObject> _root;
    Ref<DisplayObject> _nativeLayer, _dialogLayer;
    std::vector<Touch> _touches;  // in the order in which they began
    std::int64_t _frame = 0, _frameBefore = 0;
    std::int64_t _lastBegan = -DOUBLE_CLICK_MS;
    Point _lastPlace;
    bool _hasChanged = false;  // since then
};
