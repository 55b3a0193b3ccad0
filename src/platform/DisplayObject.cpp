/*
 * Places an object in the display tree, measures it, finds what a point hits and draws it. The
 * setters only leave marks: _isMatrixStale asks for a new matrix, _isMoved for a new placement at
 * the next render(). The parent's version is compared too, so an object that stands still under an
 * unchanged parent is drawn from its last placement. Clip, blend mode and filter sit in extras
 * that are made when first needed.
 */
#include "platform/DisplayObject.h"

#include <cmath>

#include "platform/ColorMatrixFilter.h"
#include "platform/Painter.h"
#include "platform/Sprite.h"
#include "platform/Turn.h"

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

void DisplayObject::change(double& field, double value) {
    // An equal value leaves both marks alone, so setting the same place again costs no new matrix.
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
    // The alpha is no part of the matrix, so only the placement is redone.
    _isMoved = true;
}

void DisplayObject::setVisible(bool visible) {
    _visible = visible;
}

// Measured along the object's own axes, without its rotation: a content 100 wide at a scale of −2
// gives 200.
double DisplayObject::width() const {
    return bounds().width * std::abs(_scaleX);
}

double DisplayObject::height() const {
    return bounds().height * std::abs(_scaleY);
}

void DisplayObject::setWidth(double width) {
    // A width of 50 over a content of 100 sets the scale to 0.5. Empty content keeps its scale,
    // since there is nothing to divide by. A positive width also ends a mirroring, as the quotient
    // is positive.
    if (const double natural = bounds().width; natural > 0) setScaleX(width / natural);
}

void DisplayObject::setHeight(double height) {
    if (const double natural = bounds().height; natural > 0) setScaleY(height / natural);
}

Rectangle DisplayObject::boundsUnder(const Matrix& to) const {
    const Rectangle content = contentBounds(to);
    return _extras && _extras->clip ? content.intersection(to.box(*_extras->clip)) : content;
}

Rectangle DisplayObject::boundsIn(const DisplayObject& space) const {
    // Goes up to the top and down again into the other space, so both objects have to be under the
    // same top.
    return boundsUnder(&space == this ? Matrix() : space.toTop().inverse() * toTop());
}

DisplayObject::Extras& DisplayObject::extras() {
    // Marks the object as moved at each call, so this is for changes; code that only reads goes to
    // _extras.
    _isMoved = true;
    if (!_extras) _extras = std::make_unique<Extras>();
    return *_extras;
}

void DisplayObject::setClip(std::optional<Rectangle> clip) {
    // Clearing a clip that was never set makes no extras.
    if (clip || _extras) extras().clip = clip;
}

void DisplayObject::setBlendMode(std::string_view mode) {
    if (mode == (_extras ? std::string_view(_extras->blendModeName) : "")) return;
    extras().blendModeName = mode;
    extras().blendMode = blendModeNamed(mode);
}

void DisplayObject::setFilter(std::shared_ptr<ColorMatrixFilter> filter) {
    if (filter || _extras) extras().filter = std::move(filter);
}

DisplayObject& DisplayObject::top() {
    return _parent ? _parent->top() : *this;
}

void DisplayObject::removeFromParent() {
    if (_parent) _parent->removeChild(*this);
}

inline Matrix DisplayObject::freshMatrix() const {
    const auto [sin, cos] = Turn(_rotation);
    const double a = cos * _scaleX, b = sin * _scaleX, c = -sin * _scaleY, d = cos * _scaleY;
    // The shift puts the pivot at (x, y). With x 100, pivot 10, scale 2 and no rotation it is 100
    // − 2 · 10 = 80, and the pivot lands at 2 · 10 + 80 = 100.
    return {a, b, c, d, _x - a * _pivotX - c * _pivotY, _y - b * _pivotX - d * _pivotY};
}

const Matrix& DisplayObject::matrix() const {
    if (std::exchange(_isMatrixStale, false)) _matrix = freshMatrix();
    return _matrix;
}

// The outermost parent's own place counts for nothing: its inside is the stage.
Matrix DisplayObject::toTop() const {
    Matrix result;
    // Each parent is multiplied from the left, so the object's own matrix is applied first.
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
    // The point is in the object's own coordinates, as the clip is. What is hidden, untouchable or
    // clipped away here is not searched any further.
    if (!_visible || !_touchable || (_extras && _extras->clip && !_extras->clip->contains(point))) return nullptr;
    return hitContent(point);
}

DisplayObject* DisplayObject::hitContent(Point point) {
    return contentBounds({}).contains(point) ? this : nullptr;
}

EventDispatcher* DisplayObject::bubbleParent() const {
    return _parent;
}

void DisplayObject::render(Painter& painter, const DrawState& parent) {
    // Leaves before the marks are cleared, so changes made while the object is hidden are caught
    // up when it shows again.
    if (!_visible || _alpha <= 0) return;
    if (_isMoved || _parentVersion != parent.version) placeUnder(parent);
    // Done at each drawing, not only after a move, because a filter can change without any mark on
    // this object.
    if (_extras && _extras->filterAbove) joinFilters();
    draw(painter);
}

void DisplayObject::placeUnder(const DrawState& parent) {
    _isMoved = false;
    _parentVersion = parent.version;
    // Used from where it was computed: reading back what was just written would cost more than all the rest.
    Matrix own;
    if (std::exchange(_isMatrixStale, false)) {
        own = freshMatrix();
        _matrix = own;
    } else {
        own = _matrix;
    }
    const Matrix whole = parent.matrix * own;
    // Alphas multiply down the tree: 0.5 under 0.5 gives 0.25. Without extras the parent's style
    // is passed on by its pointer, with no copy.
    place({whole, parent.alpha * _alpha, _extras ? styleUnder(parent, whole) : parent.style});
}

const DrawStyle* DisplayObject::styleUnder(const DrawState& parent, const Matrix& matrix) {
    DrawStyle& style = _extras->style;
    // Starts from the parent's style each time, so a clip or filter taken away leaves no trace.
    // The result points into the extras and stays valid as long as they do.
    style = *parent.style;
    if (_extras->blendMode != BlendMode::INHERIT) style.blendMode = _extras->blendMode;
    if (_extras->clip) {
        const Rectangle own = matrix.box(*_extras->clip);
        // A clip can only narrow the one above it.
        style.clip = style.clip ? own.intersection(*style.clip) : own;
    }
    // Has to be read while style.filter is still the parent's. It is set only when there is a
    // filter here and one above; the style then points to the joint filter, which joinFilters()
    // fills before drawing.
    _extras->filterAbove = _extras->filter ? style.filter : nullptr;
    if (_extras->filterAbove && !_extras->bothFilters) _extras->bothFilters = std::make_shared<ColorMatrixFilter>();
    if (_extras->filter) style.filter = _extras->filterAbove ? _extras->bothFilters.get() : _extras->filter.get();
    return &style;
}

// Either may have changed since the last drawing.
void DisplayObject::joinFilters() {
    _extras->bothFilters->setMatrix(_extras->filter->matrix());
    _extras->bothFilters->concat(_extras->filterAbove->matrix());
}
