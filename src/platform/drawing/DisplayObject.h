#pragma once

#include <memory>
#include <optional>
#include <string>

#include "platform/drawing/DrawState.h"
#include "platform/flow/EventDispatcher.h"
#include "platform/motion/Tween.h"

class ColorMatrixFilter;
class Painter;
class Sprite;

// Anything that can be seen. x runs right, y down, angles are radians and turn clockwise; an object is scaled first,
// then turned, both about its pivot. A parent does not own its children: a member or an Owned pointer of the object
// that made them does. An object that goes away leaves its parent.
class DisplayObject : public EventDispatcher {
public:
    DisplayObject() = default;
    ~DisplayObject() override;

    // Frees what it shows and drops its listeners; it can be filled and shown again. Harmless when done twice.
    virtual void dispose();

    double x() const { return _x; }
    double y() const { return _y; }
    double pivotX() const { return _pivotX; }
    double pivotY() const { return _pivotY; }
    double scaleX() const { return _scaleX; }
    double scaleY() const { return _scaleY; }
    double rotation() const { return _rotation; }  // within −π to π
    double alpha() const { return _alpha; }
    bool isVisible() const { return _visible; }
    bool isTouchable() const { return _touchable; }

    void setX(double x);
    void setY(double y);
    void moveTo(double x, double y);
    void setPivot(double x, double y);
    void setPivotX(double x) { setPivot(x, _pivotY); }
    void setPivotY(double y) { setPivot(_pivotX, y); }
    void setScaleX(double scale);
    void setScaleY(double scale);
    void setScale(double scale);  // both axes
    virtual void setRotation(double angle);
    void setAlpha(double alpha);
    void setVisible(bool visible);
    virtual void setTouchable(bool touchable) { _touchable = touchable; }

    // Natural size times scale; writing sets the scale. The object's own turn does not count.
    double width() const;
    double height() const;
    void setWidth(double width);
    void setHeight(double height);

    // The box around what it shows, in its own coordinates; a clip cuts it.
    Rectangle bounds() const { return boundsUnder({}); }
    Rectangle boundsIn(const DisplayObject& space) const;

    // Cuts drawing, touches and the measured box; in the object's own coordinates.
    void setClip(std::optional<Rectangle> clip);
    std::optional<Rectangle> clip() const { return _extras ? _extras->clip : std::nullopt; }

    // "normal", "add", "multiply", "screen" …; empty takes the nearest mode above.
    void setBlendMode(std::string_view mode);
    std::string blendMode() const { return _extras ? _extras->blendModeName : ""; }
    void setFilter(std::shared_ptr<ColorMatrixFilter> filter);  // one may sit on several objects
    std::shared_ptr<ColorMatrixFilter> filter() const { return _extras ? _extras->filter : nullptr; }

    Sprite* parent() const { return _parent; }
    DisplayObject& top();  // the outermost parent, or itself
    void removeFromParent();

    Point toStage(Point point) const;    // own coordinates to those of the outermost parent
    Point fromStage(Point point) const;  // and back
    Point convertTo(const DisplayObject& other, Point point) const;

    // Own coordinates to those of the parent.
    const Matrix& matrix() const;

    // What is hit at a point in own coordinates; null when nothing is. Hidden and untouchable objects, and what is cut
    // off, take no touch.
    DisplayObject* hitTest(Point point);

    // Draws the object and what is in it, as its parent stands.
    void render(Painter& painter, const DrawState& parent);

    // The same as it stands by itself, without its own place, scale, turn and opacity.
    void drawAlone(Painter& painter, const DrawState& state);

protected:
    void onRelease() override;
    EventDispatcher* bubbleParent() const override;

    // The box around what it shows after the given change of coordinates.
    virtual Rectangle contentBounds(const Matrix& to) const = 0;
    // A class may bring its own test, which stands for the object and everything in it.
    virtual DisplayObject* hitContent(Point point);

    // Computes its vertices anew: called before a drawing when it or a parent has changed.
    virtual void place(const DrawState& state) = 0;
    virtual void draw(Painter& painter) = 0;

    void markChanged() { _isMoved = true; }  // it is to be drawn in another way than before

private:
    friend class Sprite;

    // What few objects have.
    struct Extras {
        std::optional<Rectangle> clip;
        std::string blendModeName;
        BlendMode blendMode = BlendMode::INHERIT;
        std::shared_ptr<ColorMatrixFilter> filter;

        DrawStyle style;                                 // with what the parents add
        const ColorMatrixFilter* filterAbove = nullptr;  // only where filters lie inside each other
        std::shared_ptr<ColorMatrixFilter> bothFilters;
    };

    Rectangle boundsUnder(const Matrix& to) const;
    Matrix toTop() const;
    Matrix freshMatrix() const;
    void change(double& field, double value);
    Extras& extras();
    // Kept out of the way of the many objects that stand still.
    [[gnu::noinline]] void placeUnder(const DrawState& parent);
    const DrawStyle* styleUnder(const DrawState& parent, const Matrix& matrix);
    [[gnu::noinline]] void joinFilters();

    double _x = 0, _y = 0, _pivotX = 0, _pivotY = 0, _scaleX = 1, _scaleY = 1, _rotation = 0;
    Sprite* _parent = nullptr;
    mutable Matrix _matrix;

    // What each drawing reads lies together in one line of the processor's cache.
    alignas(64) std::unique_ptr<Extras> _extras;
    double _alpha = 1;
    std::uint64_t _parentVersion = 0;
    bool _visible = true, _touchable = true;
    mutable bool _isMatrixStale = false;
    bool _isMoved = true;

protected:
    SinglePicture _single;
};

// The numbers of a display object that motions move: `tween::to(piece, {tween::x(100), tween::alpha(0)}, 0.3)`.
namespace tween {

using Start = std::optional<double>;
TweenValue x(double end, Start start = {});
TweenValue y(double end, Start start = {});
TweenValue scaleX(double end, Start start = {});
TweenValue scaleY(double end, Start start = {});
TweenValue scale(double end, Start start = {});
TweenValue alpha(double end, Start start = {});
TweenValue rotation(double end, Start start = {});
TweenValue width(double end, Start start = {});
TweenValue height(double end, Start start = {});
std::vector<TweenValue> curve(Point bend, Point end);  // to a place, drawn toward another on the way

}  // namespace tween
