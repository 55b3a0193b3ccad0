#include "platform/DisplayObject.h"

#include <cmath>
#include <numbers>

#include "platform/ColorMatrixFilter.h"
#include "platform/Painter.h"
#include "platform/Sprite.h"

DisplayObject::~DisplayObject() {
    removeFromParent();
}

void DisplayObject::dispose() {
    removeEventListeners();
}

void DisplayObject::onRelease() {
    removeFromParent();
    dispose();
}

void DisplayObject::place(double& field, double value) {
    if (field == value) return;
    field = value;
    _isMatrixStale = _isMoved = true;
}

void DisplayObject::setX(double x) {
    place(_x, x);
}

void DisplayObject::setY(double y) {
    place(_y, y);
}

void DisplayObject::moveTo(double x, double y) {
    place(_x, x);
    place(_y, y);
}

void DisplayObject::setPivot(double x, double y) {
    place(_pivotX, x);
    place(_pivotY, y);
}

void DisplayObject::setScaleX(double scale) {
    place(_scaleX, scale);
}

void DisplayObject::setScaleY(double scale) {
    place(_scaleY, scale);
}

void DisplayObject::setScale(double scale) {
    place(_scaleX, scale);
    place(_scaleY, scale);
}

void DisplayObject::setRotation(double angle) {
    place(_rotation, std::remainder(angle, 2 * std::numbers::pi));
}

void DisplayObject::setAlpha(double alpha) {
    if (_alpha == alpha) return;
    _alpha = alpha;
    _isMoved = true;
}

void DisplayObject::setVisible(bool visible) {
    _visible = visible;
}

double DisplayObject::width() const {
    return bounds().width * std::abs(_scaleX);
}

double DisplayObject::height() const {
    return bounds().height * std::abs(_scaleY);
}

void DisplayObject::setWidth(double width) {
    if (const double natural = bounds().width; natural > 0) setScaleX(width / natural);
}

void DisplayObject::setHeight(double height) {
    if (const double natural = bounds().height; natural > 0) setScaleY(height / natural);
}

Rectangle DisplayObject::boundsUnder(const Matrix& to) const {
    const Rectangle content = contentBounds(to);
    return _clip ? content.intersection(to.box(*_clip)) : content;
}

Rectangle DisplayObject::boundsIn(const DisplayObject& space) const {
    return boundsUnder(&space == this ? Matrix() : space.toTop().inverse() * toTop());
}

void DisplayObject::setClip(std::optional<Rectangle> clip) {
    _clip = clip;
    _isMoved = true;
}

void DisplayObject::setBlendMode(std::string_view mode) {
    _blendModeName = mode;
    _blendMode = blendModeNamed(mode);
    _isMoved = true;
}

void DisplayObject::setFilter(std::shared_ptr<ColorMatrixFilter> filter) {
    _filter = std::move(filter);
    _isMoved = true;
}

DisplayObject& DisplayObject::top() {
    return _parent ? _parent->top() : *this;
}

void DisplayObject::removeFromParent() {
    if (_parent) _parent->removeChild(*this);
}

const Matrix& DisplayObject::matrix() const {
    if (std::exchange(_isMatrixStale, false)) {
        const double cos = _rotation == 0 ? 1 : std::cos(_rotation), sin = _rotation == 0 ? 0 : std::sin(_rotation);
        _matrix = {cos * _scaleX, sin * _scaleX, -sin * _scaleY, cos * _scaleY, 0, 0};
        _matrix.tx = _x - _matrix.a * _pivotX - _matrix.c * _pivotY;
        _matrix.ty = _y - _matrix.b * _pivotX - _matrix.d * _pivotY;
    }
    return _matrix;
}

// The outermost parent's own place counts for nothing: its inside is the stage.
Matrix DisplayObject::toTop() const {
    Matrix result;
    for (const DisplayObject* object = this; object->_parent; object = object->_parent) result = object->matrix() * result;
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
    if (!_visible || !_touchable || (_clip && !_clip->contains(point))) return nullptr;
    return hitContent(point);
}

DisplayObject* DisplayObject::hitContent(Point point) {
    return contentBounds({}).contains(point) ? this : nullptr;
}

EventDispatcher* DisplayObject::bubbleParent() const {
    return _parent;
}

void DisplayObject::render(Painter& painter, const DrawState& parent) {
    if (!_visible || _alpha <= 0) return;
    if (_isMoved || _parentVersion != parent.version) updateState(parent);
    if (_filterWithParents) {
        _filterWithParents->setMatrix(_filter->matrix());
        _filterWithParents->concat(parent.filter->matrix());
    }
    draw(painter, _state);
}

void DisplayObject::updateState(const DrawState& parent) {
    _isMoved = false;
    _parentVersion = parent.version;
    _state.matrix = parent.matrix * matrix();
    _state.alpha = parent.alpha * _alpha;
    _state.blendMode = _blendMode == BlendMode::INHERIT ? parent.blendMode : _blendMode;
    _filterWithParents = _filter && parent.filter ? std::make_shared<ColorMatrixFilter>() : nullptr;
    _state.filter = _filterWithParents ? _filterWithParents.get() : _filter ? _filter.get() : parent.filter;
    _state.clip = parent.clip;
    if (_clip) {
        const Rectangle own = _state.matrix.box(*_clip);
        _state.clip = parent.clip ? own.intersection(*parent.clip) : own;
    }
    _state.version = DrawState::nextVersion();
}
