#pragma once

#include <cstdint>
#include <optional>

#include "devkit/QztTouchScrollOptions.h"
#include "devkit/Region.h"
#include "devkit/Scrollbar.h"
#include "platform/motion/Tween.h"
#include "platform/window/TransformGesture.h"

// Makes an object scrollable, and if wanted zoomable, by touch: it follows the finger, drifts on when let go of, and
// springs back from beyond its edges. Positions are those of the object's parent.
class QztTouchScroll : public EventDispatcher {
public:
    static inline const EventType SCROLL_START{"scrollStart"};
    static inline const EventType SCROLL_UPDATE{"scrollUpdate"};
    static inline const EventType SCROLL_END{"scrollEnd"};

    // The viewport is where the content is seen; touches count on the hit area. Without a container there are no bars.
    QztTouchScroll(DisplayObject& content, DisplayObject& hitArea, Rectangle contentRect, Rectangle viewport,
                   Sprite* scrollbarContainer = nullptr);

    void start(const QztTouchScrollOptions& options = {});
    void stop(bool enforce = false);  // enforced, a drift ends at once
    void update(bool useTransition = true);

    void setTargetRect(double x, double y, double scale);
    void updateContentWidth(double width, bool useTransition = true);
    void updateContentHeight(double height, bool useTransition = true);

    double contentWidth() const { return _target.originalWidth; }
    double contentHeight() const { return _target.originalHeight; }
    double minScale() const { return _minScale; }
    double maxScale() const { return _options.maxScale; }
    double scrollY() const { return _rect.y - _viewport.y; }

    bool isMultiTouchEnabled = true;  // otherwise it follows only the first finger; counts from the next start on

private:
    // One direction of everything that exists twice.
    struct Axis {
        double Point::* coordinate;
        double Rectangle::* position;
        double Rectangle::* length;
        double Region::* targetPosition;
        double Region::* originalLength;

        bool isScrolling = true;
        bool isFitting = false;         // on its way back into the viewport after a pinch
        bool wasOverAtRelease = false;  // dragged past an edge
        double drift = 0;               // in each frame
        std::int64_t overSince = -1;    // when a drift ran past an edge
        Ref<Scrollbar> bar = {};
    };

    void onGestureBegan();
    void onGestureChanged();
    void onGestureEnded();
    void onTouch(const TouchEvent& event);
    void springBack();

    void claimFingers();
    bool canMove(const Axis& axis) const;
    Point locationInParent() const;
    Point toParent(Point stage) const;
    double fitScale() const;
    double overshoot(const Axis& axis, double position) const;
    void drag(Axis& axis, double easing);
    void drift(Axis& axis, bool useTransition);
    void fitIntoViewport();
    void clampIntoViewport(Axis& axis);
    bool hasSettled(const Rectangle& before) const;
    void writeContent(const Rectangle& before);
    void updateScrollbar(const Axis& axis);
    void endMotion();
    void setMoving(bool moving);
    void keepPlace();
    void updateLength(const Axis& axis, double length, bool useTransition);

    Ref<DisplayObject> _content, _hitArea;
    Rectangle _rect;  // where the content is shown now
    Rectangle _viewport;
    Region _target;  // where it should be
    double _scale = 1;
    double _minScale = 0;
    QztTouchScrollOptions _options;

    Axis _x{&Point::x, &Rectangle::x, &Rectangle::width, &Region::x, &Region::originalWidth};
    Axis _y{&Point::y, &Rectangle::y, &Rectangle::height, &Region::y, &Region::originalHeight};
    bool _isRunning = false, _isDragging = false, _isDrifting = false;
    bool _isCaught = false;  // by a finger, while it drifted
    Point _touch, _touchBefore, _velocity;
    double _speed = 0;  // units in the last frame
    int _touchCount = 0, _touchCountBefore = 0;

    Owned<TransformGesture> _gesture;
    TweenPtr _frames;  // calls `update` in every frame while anything moves
};
