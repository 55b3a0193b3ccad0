/*
 * Scrolls and zooms a display object inside a viewport. Changes of the gesture move _target, where
 * the fingers want the content; update(), run by the frame loop, eases _rect and _scale towards it
 * and writes them to the content. A release turns dragging into drifting, which lasts until
 * hasSettled() lets endMotion() stop the loop and send SCROLL_END. Both directions share their
 * code through Axis, whose member pointers select x and width or y and height. start() has to come
 * first, since it makes the gesture and stores the options.
 */
#include "devkit/QztTouchScroll.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "devkit/MathUtil.h"
#include "platform/flow/Clock.h"
#include "platform/window/TouchInput.h"

namespace {

constexpr double STANDS_STILL = 0.1;  // units a frame
constexpr double SEEN_TO_MOVE = 1;    // slower, a tap is meant for what lies there

bool isNear(double a, double b) {
    return std::abs(a - b) < STANDS_STILL;
}

// Not std::clamp, whose limits may not be in the wrong order or NaN.
double limited(double value, double low, double high) {
    // A limit that is NaN fails its comparison and limits nothing. With low 2 and high 1, a value
    // of 1.5 gives 2 and a value of 3 gives 1.
    return value < low ? low : value > high ? high : value;
}

}  // namespace

QztTouchScroll::QztTouchScroll(DisplayObject& content, DisplayObject& hitArea, Rectangle contentRect,
                               Rectangle viewport, Sprite* scrollbarContainer)
    : _content(content), _hitArea(hitArea), _rect(contentRect), _viewport(viewport),
      _target{contentRect.x, contentRect.y, contentRect.width, contentRect.height} {
    // Without a container both bars stay unset, which is why each use of them checks first.
    if (!scrollbarContainer) return;
    _x.bar = scrollbarContainer->create<Scrollbar>(true);
    _y.bar = scrollbarContainer->create<Scrollbar>(false);
}

double QztTouchScroll::fitScale() const {
    // The larger ratio makes the content cover the viewport both ways: 1000 by 500 in 500 by 400
    // gives the larger of 0.5 and 0.8.
    return std::max(_viewport.width / _target.originalWidth, _viewport.height / _target.originalHeight);
}

void QztTouchScroll::start(const QztTouchScrollOptions& options) {
    // A second start while running changes nothing, not even the options.
    if (_isRunning || !_hitArea) return;
    _isRunning = true;
    _options = options;
    _minScale = options.minScale.value_or(fitScale());
    _x.isScrolling = options.direction != QztTouchScrollDirection::VERTICAL;
    _y.isScrolling = options.direction != QztTouchScrollDirection::HORIZONTAL;
    for (const Axis* axis : {&_x, &_y}) {
        if (axis->isScrolling && axis->bar) axis->bar->initWithColor();
    }

    _gesture = make<TransformGesture>(*_hitArea, isMultiTouchEnabled);
    _gesture->addEventListener(TransformGesture::BEGAN, *this, &QztTouchScroll::onGestureBegan);
    _gesture->addEventListener(TransformGesture::CHANGED, *this, &QztTouchScroll::onGestureChanged);
    _gesture->addEventListener(TransformGesture::ENDED, *this, &QztTouchScroll::onGestureEnded);
    _hitArea->addEventListener(TouchEvent::TOUCH, *this, &QztTouchScroll::onTouch);
}

void QztTouchScroll::stop(bool enforce) {
    if (!std::exchange(_isRunning, false)) return;
    _gesture.reset();
    if (_hitArea) _hitArea->removeEventListener(TouchEvent::TOUCH, *this, &QztTouchScroll::onTouch);
    // Without `enforce` the frame loop goes on, so a drift still runs out and ends itself in
    // update().
    if (enforce) endMotion();
}

void QztTouchScroll::endMotion() {
    // The state is at rest before SCROLL_END goes out, so a listener may already start something
    // new.
    _isDragging = _isDrifting = false;
    for (Axis* axis : {&_x, &_y}) axis->isFitting = axis->wasOverAtRelease = false;
    setMoving(false);
    dispatchEventWith(SCROLL_END);
}

void QztTouchScroll::setMoving(bool moving) {
    // update() can get here through endMotion(), which stops the loop from inside its own step.
    // _frames is emptied before that.
    if (const TweenPtr frames = std::exchange(_frames, nullptr)) frames->stop();
    _speed = 0;
    if (!moving) return keepPlace();
    _frames = tween::repeat(0, tween::serial({tween::waitFrames(1), tween::call(*this, [this] { update(); })}));
    _frames->play();
}

// Where it stands now it also belongs, whatever finger pulled it elsewhere before.
void QztTouchScroll::keepPlace() {
    // Otherwise a later update without transition would jump to the old target.
    _target.x = _rect.x;
    _target.y = _rect.y;
}

Point QztTouchScroll::toParent(Point stage) const {
    // _rect and _target are in the coordinates of the content's parent; without a parent the stage
    // point is taken as it is.
    return _content && _content->parent() ? _content->parent()->fromStage(stage) : stage;
}

Point QztTouchScroll::locationInParent() const {
    return toParent(_gesture->location());
}

void QztTouchScroll::onGestureBegan() {
    if (!_content) return;
    _isDragging = true;
    _isDrifting = false;
    _touchCount = _touchCountBefore = _gesture->touchCount();
    _velocity = {};
    _touch = _touchBefore = locationInParent();
    _x.isFitting = _y.isFitting = false;
    // Starts from where the content really stands, since the gesture's movements are added to
    // this.
    _target.x = _rect.x = _content->x();
    _target.y = _rect.y = _content->y();
    _target.scale = _content->scaleX();
    for (const Axis* axis : {&_x, &_y}) {
        if (axis->isScrolling && axis->bar) axis->bar->show();
    }
    setMoving(true);
    dispatchEventWith(SCROLL_START);
    claimFingers();
}

// A finger that scrolls presses nothing on its way; one that moves across, such as over a slide switch, still does.
void QztTouchScroll::claimFingers() {
    const Point way = _gesture->way();
    // Only ways along which the content can move count. If that is just the vertical one, a way of
    // 30 across and 2 down counts as 2.
    const double scrolled = std::hypot(canMove(_x) ? way.x : 0, canMove(_y) ? way.y : 0);
    if (_gesture->touchCount() > 1 || scrolled > TouchInput::instance().slop) _gesture->claimFingers();
}

bool QztTouchScroll::canMove(const Axis& axis) const {
    // Content of 300 at scale 2 can move in a viewport of 500; at scale 1 it can't.
    return axis.isScrolling && _target.*axis.originalLength * _target.scale > _viewport.*axis.length;
}

void QztTouchScroll::onGestureChanged() {
    if (!_content) return;
    claimFingers();
    // Both counts are kept so that onGestureEnded() can tell whether the last change altered the
    // number of fingers.
    _touchCountBefore = std::exchange(_touchCount, _gesture->touchCount());
    _touch = locationInParent();

    const Point stage = _gesture->location();
    const Point movement = _gesture->movement();
    // Converts both ends of the movement, not the movement itself, so that the parent's own scale
    // counts: in a parent scaled by 2, 10 on the stage are 5 here.
    const Point before = toParent({stage.x - movement.x, stage.y - movement.y});
    _target.x += _touch.x - before.x;
    _target.y += _touch.y - before.y;

    // What lies under the fingers stays there.
    const double scale = limited(_target.scale * _gesture->scale(), _minScale, _options.maxScale);
    // A mere move leaves the scale alone, even one outside the limits.
    if (_gesture->scale() == 1) return;
    const Point under = _content->fromStage(stage);
    // A point of the content lies at x + under.x * scale. With under.x 100, going from scale 1 to
    // 1.5 would push it 50 on, so x goes back by 50.
    _target.x -= (scale - _target.scale) * under.x;
    _target.y -= (scale - _target.scale) * under.y;
    _target.scale = scale;
}

void QztTouchScroll::onGestureEnded() {
    if (!_isDragging || !_content) return;
    _isDragging = false;
    _isDrifting = true;
    // When the number of fingers has just changed, the last velocity is dropped and the drift
    // starts at 0.
    const double accel = _touchCount == _touchCountBefore ? _options.releaseAccel : 0;
    for (Axis* axis : {&_x, &_y}) {
        // Negative means that no crossing of an edge has been timed yet.
        axis->overSince = -1;
        axis->wasOverAtRelease = overshoot(*axis, _rect.*axis->position) != 0;
        axis->drift = _velocity.*axis->coordinate * accel;
    }
    if (_target.scale < fitScale()) fitIntoViewport();
}

void QztTouchScroll::fitIntoViewport() {
    const Point under = _content->fromStage(_gesture->location());
    // The limits win over the fitting scale, so a low maxScale can leave the content smaller than
    // the viewport.
    _target.scale = limited(fitScale(), _minScale, _options.maxScale);
    // Puts the point under the fingers in the middle, then closes gaps at the edges. With 500
    // shown of 800 at scale 1, point 600 asks for -350 and gets -300; point 100 asks for 150 and
    // gets 0.
    const auto placed = [this](double start, double length, double center, double shown) {
        const double position = start + length / 2 - center * _target.scale;
        return std::min(start, std::max(position, start + length - shown));
    };
    _target.x = placed(_viewport.x, _viewport.width, under.x, _target.width());
    _target.y = placed(_viewport.y, _viewport.height, under.y, _target.height());
    _x.isFitting = _y.isFitting = true;
}

void QztTouchScroll::onTouch(const TouchEvent& event) {
    if (!_hitArea) return;
    if (event.touch(*_hitArea, TouchPhase::ENDED) || event.touch(*_hitArea, TouchPhase::CANCELLED)) springBack();
    const Touch* const touch = event.touch(*_hitArea, TouchPhase::BEGAN);
    if (!touch) return;
    // Has to be read before setMoving() below, which sets _speed to 0.
    if (_speed > SEEN_TO_MOVE) TouchInput::instance().claim(touch->id, *_hitArea);
    const bool wasDrifting = std::exchange(_isDrifting, false);
    _x.isFitting = _y.isFitting = false;
    if (!wasDrifting) return;
    // Remembered until the finger lifts, when springBack() decides whether the content has to
    // return from beyond an edge.
    _isCaught = true;
    setMoving(false);
    dispatchEventWith(SCROLL_END);
}

// A finger that has only stopped it beyond an edge leaves it there.
void QztTouchScroll::springBack() {
    // The mark is cleared even when a drag or a drift has taken over, which then sees to the edges
    // itself.
    if (!std::exchange(_isCaught, false) || _isDragging || _isDrifting) return;
    for (Axis* axis : {&_x, &_y}) {
        axis->wasOverAtRelease = axis->isScrolling && overshoot(*axis, _rect.*axis->position) != 0;
        axis->drift = 0;
        // One axis beyond its edge is enough to start the loop again; with none, the content stays
        // at rest.
        _isDrifting = _isDrifting || axis->wasOverAtRelease;
    }
    if (_isDrifting) setMoving(true);
}

// How far a position lies past the start edge, or as a negative number past the end edge.
double QztTouchScroll::overshoot(const Axis& axis, double position) const {
    const double start = _viewport.*axis.position;
    const double beyondEnd = position + _rect.*axis.length - (start + _viewport.*axis.length);
    // With a viewport from 0 to 500 and a length of 800, position 20 gives 20, -320 gives -20, and
    // all from -300 to 0 gives 0.
    return position > start ? position - start : beyondEnd < 0 ? beyondEnd : 0;
}

void QztTouchScroll::drag(Axis& axis, double easing) {
    const double target = _target.*axis.targetPosition;
    // Takes back part of the way past an edge, which feels like a pull: 100 too far with a
    // dragOverRatio of 0.5 aims at 50.
    const double goal = target - overshoot(axis, target) * _options.dragOverRatio;
    double& position = _rect.*axis.position;
    position += (goal - position) * easing;
}

void QztTouchScroll::drift(Axis& axis, bool useTransition) {
    double& position = _rect.*axis.position;
    position += axis.drift;
    const double over = overshoot(axis, position);
    double friction = _options.releaseFriction;
    if (axis.isFitting) {
        // Heads for the place that fitIntoViewport() chose, so the edges are not looked at here.
        position += (_target.*axis.targetPosition - position) * (useTransition ? _options.dragOverEasing : 1);
    } else if (over != 0) {
        double easing = _options.dragOverEasing;
        // Released beyond the edge, it returns with steady easing and another friction. Drifting
        // over it later, it is drawn back gently at first.
        if (axis.wasOverAtRelease) {
            friction = _options.dragOverFriction;
        } else {
            const std::int64_t now = Clock::instance().sinceStart();
            if (axis.overSince < 0) axis.overSince = now;
            // Grows from 0 to 1 with the time since the crossing: with a releaseOverDuration of
            // 0.5, a difference of 250 gives 0.5.
            easing = std::min(1.0, static_cast<double>(now - axis.overSince) / (_options.releaseOverDuration * 1000));
        }
        // Reckons with the target scale, so that during a zoom it heads for where the edge will be
        // in the end.
        const double end =
            _viewport.*axis.position + _viewport.*axis.length - _target.scale * _target.*axis.originalLength;
        const double edge = over > 0 ? _viewport.*axis.position : end;
        position += (edge - position) * (useTransition ? easing : 1);
    }
    axis.drift = useTransition ? axis.drift * friction : 0;
}

void QztTouchScroll::update(bool useTransition) {
    const Rectangle before = _rect;
    const double zoomEasing = _isDragging ? _options.transformDragEasing : _options.transformReleaseEasing;
    // Without transition the factor is 1, which reaches the target in this one call.
    _scale += (_target.scale - _scale) * (useTransition ? zoomEasing : 1);
    // The size comes before the positions, since overshoot() measures with it.
    _rect.width = _target.originalWidth * _scale;
    _rect.height = _target.originalHeight * _scale;

    // The way of the touch since the last update, which becomes the drift on release. _touchBefore
    // may only move up after this.
    if (_isDragging) _velocity = {_touch.x - _touchBefore.x, _touch.y - _touchBefore.y};
    for (Axis* axis : {&_x, &_y}) {
        if (_isDragging && axis->isScrolling) {
            drag(*axis, useTransition ? _options.dragEasing : 1);
        } else if (_isDrifting && axis->isScrolling) {
            drift(*axis, useTransition);
        } else if (!_isDragging && !_isDrifting && !useTransition) {
            _rect.*axis->position = _target.*axis->targetPosition;
        }
    }
    _touchBefore = _touch;
    for (const Axis* axis : {&_x, &_y}) updateScrollbar(*axis);

    const bool hasEnded = _isDrifting && hasSettled(before);
    if (hasEnded) {
        // Easing only comes near its target, so the last step sets the exact size before the edges
        // are checked.
        _rect.width = _target.width();
        _rect.height = _target.height();
    }
    for (Axis* axis : {&_x, &_y}) {
        if (!axis->isScrolling) continue;
        if (hasEnded) clampIntoViewport(*axis);
        // Content whose unscaled length is below the viewport's is held at the start edge, during
        // a drag too.
        if (_target.*axis->originalLength < _viewport.*axis->length) _rect.*axis->position = _viewport.*axis->position;
    }
    writeContent(before);
    // Outside the loop there is no speed, so a jump by a direct call doesn't make the next touch a
    // claimed one.
    _speed = _frames ? std::hypot(_rect.x - before.x, _rect.y - before.y) : 0;
    if (before.x != _rect.x || before.y != _rect.y) dispatchEventWith(SCROLL_UPDATE);
    // Comes last, since it takes the final _rect over as the target and its SCROLL_END should
    // follow the last SCROLL_UPDATE.
    if (hasEnded) endMotion();
}

void QztTouchScroll::clampIntoViewport(Axis& axis) {
    const double start = _viewport.*axis.position;
    double& position = _rect.*axis.position;
    // The start edge is applied last and so wins when the content is shorter than the viewport.
    position = std::min(start, std::max(position, start + _viewport.*axis.length - _rect.*axis.length));
}

bool QztTouchScroll::hasSettled(const Rectangle& before) const {
    for (const Axis* axis : {&_x, &_y}) {
        // The drift alone is not enough: content on its way back from an edge can move with hardly
        // any drift left.
        const bool isStill = isNear(axis->drift, 0) && isNear(_rect.*axis->position, before.*axis->position);
        if (axis->isScrolling && !isStill) return false;
    }
    return isNear(_rect.width, _target.width()) && isNear(_rect.height, _target.height());
}

void QztTouchScroll::writeContent(const Rectangle& before) {
    if (!_content) return;
    // Writes only what changed on an axis that scrolls, so the other axis keeps what was set from
    // outside.
    if (_x.isScrolling && _rect.x != before.x) _content->setX(_rect.x);
    if (_y.isScrolling && _rect.y != before.y) _content->setY(_rect.y);
    // What has become empty keeps its scale.
    const bool isWider = _rect.width != before.width && _target.originalWidth > 0;
    const bool isHigher = _rect.height != before.height && _target.originalHeight > 0;
    if (_x.isScrolling && isWider) _content->setScaleX(_rect.width / _target.originalWidth);
    if (_y.isScrolling && isHigher) _content->setScaleY(_rect.height / _target.originalHeight);
}

void QztTouchScroll::updateScrollbar(const Axis& axis) {
    if (!axis.isScrolling || !axis.bar || !axis.bar->isInitialized()) return;
    const double start = _viewport.*axis.position, length = _viewport.*axis.length, position = _rect.*axis.position;
    const double last = start + length - _rect.*axis.length;
    // As a share of the viewport: 50 too far in 500 is 0.1, which with a scrollbarScaleSpeed of
    // 0.2 gives the bar 0.5 below.
    const double over = std::abs(overshoot(axis, position)) / length;
    // Runs from 0 at the start to 1 at the end: with 500 shown of 800, last is -300, and position
    // -150 gives 0.5. Content that fits gives 0, which also avoids a division by zero.
    axis.bar->update(_viewport, _rect, last < start ? MathUtil::map(position, last, start, 1, 0) : 0,
                     MathUtil::map(over, 0, _options.scrollbarScaleSpeed, 1, 0), _options.direction);
}

void QztTouchScroll::setTargetRect(double x, double y, double scale) {
    // Moves nothing by itself; the next update() works towards these values.
    _target.x = x;
    _target.y = y;
    _target.scale = scale;
}

void QztTouchScroll::updateContentWidth(double width, bool useTransition) {
    updateLength(_x, width, useTransition);
}

void QztTouchScroll::updateContentHeight(double height, bool useTransition) {
    updateLength(_y, height, useTransition);
}

// Content that has become shorter leaves no gap at its end.
void QztTouchScroll::updateLength(const Axis& axis, double length, bool useTransition) {
    _target.*axis.originalLength = length;
    const double start = _viewport.*axis.position;
    double& position = _target.*axis.targetPosition;
    // When 800 shrink to 600 in a viewport of 500, a target of -300 becomes -100. Content shorter
    // than the viewport goes to the start.
    position = std::min(start, std::max(position, start + _viewport.*axis.length - length * _target.scale));
    update(useTransition);
}
