/*
 * Works out an object's matrix, opacity and style under its parent, and does so anew only when the
 * object has changed or the parent's version differs from the one last seen. `render` checks this,
 * placeUnder joins own and inherited values and calls `place`, and `draw` uses the result. Objects
 * without a clip, blend mode or filter have no Extras and pass on the parent's style pointer as it
 * is.
 */
#include <utility>

#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/DisplayObject.h"
#include "platform/drawing/Painter.h"
#include "platform/drawing/Turn.h"

inline Matrix DisplayObject::freshMatrix() const {
    const auto [sin, cos] = Turn(_rotation);
    const double a = cos * _scaleX, b = sin * _scaleX, c = -sin * _scaleY, d = cos * _scaleY;
    // The offset makes the pivot land on x, y: with a pivot of 10, a scale of 2 and x at 100 it is
    // 80, and 80 + 2 * 10 is 100 again.
    return {a, b, c, d, _x - a * _pivotX - c * _pivotY, _y - b * _pivotX - d * _pivotY};
}

const Matrix& DisplayObject::matrix() const {
    if (std::exchange(_isMatrixStale, false)) _matrix = freshMatrix();
    return _matrix;
}

DisplayObject::Extras& DisplayObject::extras() {
    _isMoved = true;
    if (!_extras) _extras = std::make_unique<Extras>();
    return *_extras;
}

void DisplayObject::setClip(std::optional<Rectangle> clip) {
    // Clearing a clip that was never set neither creates Extras nor causes a new placing.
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

void DisplayObject::render(Painter& painter, const DrawState& parent) {
    if (_isMoved || _parentVersion != parent.version) {
        // Checking here is enough, since hiding or fading sets _isMoved. The early return leaves
        // that flag set, so the object is placed once it shows again.
        if (!_visible || _alpha <= 0) return;
        placeUnder(parent);
    }
    if (!painter.keeps(_single)) draw(painter);
}

void DisplayObject::drawAlone(Painter& painter, const DrawState& state) {
    place({state.matrix, state.alpha, _extras ? styleUnder(state, state.matrix) : state.style});
    draw(painter);
    markChanged();  // its next place is another one
}

void DisplayObject::placeUnder(const DrawState& parent) {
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
    place({whole, parent.alpha * _alpha, _extras ? styleUnder(parent, whole) : parent.style});
    // Filters inside each other are joined for each drawing, since either may have changed.
    _isMoved = _extras && _extras->filterAbove;
    if (_isMoved) joinFilters();
}

const DrawStyle* DisplayObject::styleUnder(const DrawState& parent, const Matrix& matrix) {
    DrawStyle& style = _extras->style;
    // Starts from all that the parent hands down, then puts its own settings over it. Clips are
    // cut against each other in the outer coordinates: 0 to 100 inside 50 to 200 leaves 50 to 100.
    style = *parent.style;
    if (_extras->blendMode != BlendMode::INHERIT) style.blendMode = _extras->blendMode;
    if (_extras->clip) {
        const Rectangle own = matrix.box(*_extras->clip);
        style.clip = style.clip ? own.intersection(*style.clip) : own;
    }
    // Has to be read before style.filter is replaced below.
    _extras->filterAbove = _extras->filter ? style.filter : nullptr;
    if (_extras->filterAbove && !_extras->bothFilters) _extras->bothFilters = std::make_shared<ColorMatrixFilter>();
    if (_extras->filter) style.filter = _extras->filterAbove ? _extras->bothFilters.get() : _extras->filter.get();
    return &style;
}

void DisplayObject::joinFilters() {
    // The own filter comes first and the outer one after it. They are joined in a separate filter
    // because either may sit on other objects too.
    _extras->bothFilters->setMatrix(_extras->filter->matrix());
    _extras->bothFilters->concat(_extras->filterAbove->matrix());
}
