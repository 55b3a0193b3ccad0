#pragma once

#include <vector>

#include "platform/drawing/DisplayObject.h"

// A container. Its children are drawn from the bottom up.
class Sprite : public DisplayObject {
public:
    Sprite() = default;
    ~Sprite() override;

    void dispose() override;  // disposes its children too

    void addChild(DisplayObject& child);               // on top, also when it was already there
    void addChildAt(DisplayObject& child, int index);  // counted from the bottom
    void removeChild(DisplayObject& child);
    void removeChildren();
    void setChildIndex(DisplayObject& child, int index);
    int childIndex(const DisplayObject& child) const;  // −1 when it is none
    int childCount() const { return static_cast<int>(_children.size()); }
    DisplayObject& childAt(int index) const { return *_children.at(static_cast<std::size_t>(index)); }
    bool contains(const DisplayObject& object) const;  // itself, or inside at any depth

    // A child that nobody else needs to own: made here, on top, and let go of by `release` or with this container.
    template <class T, class... Arguments>
    T& create(Arguments&&... arguments) {
        Owned<T> child = make<T>(std::forward<Arguments>(arguments)...);
        T& reference = *child;
        keep(std::move(child));
        return reference;
    }
    void keep(Owned<DisplayObject> child);    // takes it over and adds it on top
    void releaseChild(DisplayObject& child);  // lets go of one that it owns

    // To every object inside, at any depth, hidden ones too.
    void broadcastEventWith(EventType type);

    // Tells that nothing inside is going to change until it is unflattened. What does not change costs next to nothing
    // to draw anyway, so the group is drawn live.
    void flatten() {}
    void unflatten() {}

protected:
    void disposeChildren();
    Rectangle contentBounds(const Matrix& to) const override;
    DisplayObject* hitContent(Point point) override;
    virtual bool takesFinger(const DisplayObject& /*child*/) const { return true; }
    void place(const DrawState& state) override;
    void draw(Painter& painter) override;
    const DrawState& state() const { return _state; }  // in which its children are drawn

private:
    void detach(DisplayObject& child);
    void collect(std::vector<Ref<DisplayObject>>& inside);

    DrawState _state;  // as it was last drawn
    std::vector<DisplayObject*> _children;
    std::vector<Owned<DisplayObject>> _owned;
};
