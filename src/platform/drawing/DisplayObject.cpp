/*
 * Keeps an object's place, scale, turn and visibility, and answers where it lies and what is hit.
 * Setters only store a number and set flags; the matrix and vertices are computed later, when they
 * are needed. Coordinates are converted by way of the outermost parent, which all objects of one
 * tree share. The tween functions at the end pair a getter with its setter, so motions pass
 * through the same checks and flags.
 */
#include "platform/drawing/DisplayObject.h"

#include <cmath>

#include "platform/drawing/Sprite.h"
#include "platform/drawing/Turn.h"

DisplayObject::~DisplayObject() {
    // The derived parts are already gone here, so the parent must forget the object before its
    // memory goes too.
    removeFromParent();
}

void DisplayObject::dispose() {
    removeEventListeners();
}

void DisplayObject::onRelease() {
    removeFromParent();
    dispose();
}

void DisplayObject::change(double& field, double value) {
    // Writing the same value again, as code run in every frame may do, causes no new matrix and no
    // new vertices.
    if (field == value) return;
    field = value;
    _isMatrixStale = _isMoved = true;
}

void DisplayObject::setX(double x) {
    change(_x, x);
}

void DisplayObject::setY(double y) {
    change(_y, y);
}

void DisplayObject::moveTo(double x, double y) {
    change(_x, x);
    change(_y, y);
}

void DisplayObject::setPivot(double x, double y) {
    change(_pivotX, x);
    change(_pivotY, y);
}

void DisplayObject::setScaleX(double scale) {
    change(_scaleX, scale);
}

void DisplayObject::setScaleY(double scale) {
    change(_scaleY, scale);
}

void DisplayObject::setScale(double scale) {
    change(_scaleX, scale);
    change(_scaleY, scale);
}

void DisplayObject::setRotation(double angle) {
    change(_rotation, Turn::normal(angle));
}

void DisplayObject::setAlpha(double alpha) {
    if (_alpha == alpha) return;
    _alpha = alpha;
    // Opacity is not part of the matrix, so that stays valid and only the vertices are due.
    _isMoved = true;
}

void DisplayObject::setVisible(bool visible) {
    if (_visible == visible) return;
    _visible = visible;
    _isMoved = true;
}

double DisplayObject::width() const {
    // The bounds are in own coordinates and so without scale. A mirrored object still has a
    // positive width: 50 at a scale of -2 gives 100.
    return bounds().width * std::abs(_scaleX);
}

double DisplayObject::height() const {
    return bounds().height * std::abs(_scaleY);
}

void DisplayObject::setWidth(double width) {
    // An object that shows nothing has no width to scale from and keeps its scale. The new scale
    // takes the sign of the given width, whatever the old one was.
    if (const double natural = bounds().width; natural > 0) setScaleX(width / natural);
}

void DisplayObject::setHeight(double height) {
    if (const double natural = bounds().height; natural > 0) setScaleY(height / natural);
}

Rectangle DisplayObject::boundsUnder(const Matrix& to) const {
    const Rectangle content = contentBounds(to);
    // The clip goes through the same change of coordinates as the content, so the two boxes can be
    // cut against each other.
    return _extras && _extras->clip ? content.intersection(to.box(*_extras->clip)) : content;
}

Rectangle DisplayObject::boundsIn(const DisplayObject& space) const {
    // Up to the shared top and down again into the other space, so both objects must hang in the
    // same tree. For the object itself the two ways cancel out, and no inverse is needed.
    return boundsUnder(&space == this ? Matrix() : space.toTop().inverse() * toTop());
}

DisplayObject& DisplayObject::top() {
    return _parent ? _parent->top() : *this;
}

void DisplayObject::removeFromParent() {
    if (_parent) _parent->removeChild(*this);
}

// The outermost parent's own place counts for nothing: its inside is the stage.
Matrix DisplayObject::toTop() const {
    Matrix result;
    for (const DisplayObject* object = this; object->_parent; object = object->_parent) {
        // The parent's matrix goes on the left because a point passes through the inner one first.
        // Without scale or turn, an object at 10 in a sprite at 5 on the stage has its origin at
        // 15.
        result = object->matrix() * result;
    }
    return result;
}

Point DisplayObject::toStage(Point point) const {
    return toTop() * point;
}

Point DisplayObject::fromStage(Point point) const {
    return toTop().inverse() * point;
}

Point DisplayObject::convertTo(const DisplayObject& other, Point point) const {
    return other.fromStage(toStage(point));
}

DisplayObject* DisplayObject::hitTest(Point point) {
    // The point is already in own coordinates, as is the clip, so they compare directly.
    if (!_visible || !_touchable || (_extras && _extras->clip && !_extras->clip->contains(point))) return nullptr;
    return hitContent(point);
}

DisplayObject* DisplayObject::hitContent(Point point) {
    return contentBounds({}).contains(point) ? this : nullptr;
}

EventDispatcher* DisplayObject::bubbleParent() const {
    return _parent;
}

TweenValue tween::x(double end, Start start) {
    return toValue<&DisplayObject::x, &DisplayObject::setX>(end, start);
}

TweenValue tween::y(double end, Start start) {
    return toValue<&DisplayObject::y, &DisplayObject::setY>(end, start);
}

TweenValue tween::scaleX(double end, Start start) {
    return toValue<&DisplayObject::scaleX, &DisplayObject::setScaleX>(end, start);
}

TweenValue tween::scaleY(double end, Start start) {
    return toValue<&DisplayObject::scaleY, &DisplayObject::setScaleY>(end, start);
}

TweenValue tween::scale(double end, Start start) {
    // Reads the x scale but writes both, so a different y scale is lost with the first write.
    return toValue<&DisplayObject::scaleX, &DisplayObject::setScale>(end, start);
}

TweenValue tween::alpha(double end, Start start) {
    return toValue<&DisplayObject::alpha, &DisplayObject::setAlpha>(end, start);
}

TweenValue tween::rotation(double end, Start start) {
    return toValue<&DisplayObject::rotation, &DisplayObject::setRotation>(end, start);
}

TweenValue tween::width(double end, Start start) {
    // Goes by way of setWidth, so it moves the scale and does nothing while the object is empty.
    return toValue<&DisplayObject::width, &DisplayObject::setWidth>(end, start);
}

TweenValue tween::height(double end, Start start) {
    return toValue<&DisplayObject::height, &DisplayObject::setHeight>(end, start);
}

std::vector<TweenValue> tween::curve(Point bend, Point end) {
    TweenValue across = x(end.x), down = y(end.y);
    across.bend = bend.x;
    down.bend = bend.y;
    return {across, down};
}
