/*
 * Keeps a list of children from the bottom up and, apart from it, those that the container owns.
 * The first list holds plain pointers and decides order, drawing and touch; the second only keeps
 * objects alive. A child's parent pointer and its place in the list are changed together. For
 * drawing, place stores the state that draw then hands to the children, so it has to come first.
 */
#include "platform/drawing/Sprite.h"

#include <algorithm>

Sprite::~Sprite() {
    for (DisplayObject* child : _children) child->_parent = nullptr;
}

void Sprite::dispose() {
    disposeChildren();
    DisplayObject::dispose();
}

void Sprite::disposeChildren() {
    // A child may take others off while it is disposed.
    while (!_children.empty()) {
        // Looked up anew each time and taken off before its disposal, so the loop moves on
        // whatever the child does to the list. Owned children are let go of only after the loop.
        DisplayObject& child = *_children.back();
        detach(child);
        child.dispose();
    }
    _owned.clear();
}

void Sprite::addChild(DisplayObject& child) {
    addChildAt(child, childCount());
}

void Sprite::addChildAt(DisplayObject& child, int index) {
    child.removeFromParent();
    // Limited only after the child was taken out, since the list may have become shorter. Moving A
    // to the top of A, B, C asks for 3, gets 2 and gives B, C, A.
    index = std::clamp(index, 0, childCount());
    _children.insert(_children.begin() + index, &child);
    child._parent = this;
}

void Sprite::removeChild(DisplayObject& child) {
    if (child._parent == this) detach(child);
}

// The child must be in the list, as the search result is used unchecked; the callers make sure of
// it.
void Sprite::detach(DisplayObject& child) {
    child._parent = nullptr;
    // From the top, since most of those that go came last.
    const auto found = std::find(_children.rbegin(), _children.rend(), &child);
    // The base of a reverse iterator lies one past its element, so it takes the next one's base to
    // erase the right child.
    _children.erase(std::next(found).base());
}

// Owned children stay owned here and live on without a parent.
void Sprite::removeChildren() {
    for (DisplayObject* child : _children) child->_parent = nullptr;
    _children.clear();
}

void Sprite::setChildIndex(DisplayObject& child, int index) {
    if (child._parent == this) addChildAt(child, index);
}

int Sprite::childIndex(const DisplayObject& child) const {
    const auto found = std::find(_children.begin(), _children.end(), &child);
    return found == _children.end() ? -1 : static_cast<int>(found - _children.begin());
}

bool Sprite::contains(const DisplayObject& object) const {
    for (const DisplayObject* inner = &object; inner; inner = inner->parent()) {
        if (inner == this) return true;
    }
    return false;
}

// Listeners may change the tree meanwhile.
void Sprite::broadcastEventWith(EventType type) {
    // The objects are gathered before the first event. One that is gone by its turn is skipped,
    // and one added meanwhile gets nothing.
    std::vector<Ref<DisplayObject>> inside;
    collect(inside);
    for (const auto& object : inside) {
        if (object) object->dispatchEventWith(type);
    }
}

void Sprite::collect(std::vector<Ref<DisplayObject>>& inside) {
    for (DisplayObject* child : _children) {
        inside.emplace_back(*child);
        if (auto* const container = dynamic_cast<Sprite*>(child)) container->collect(inside);
    }
}

void Sprite::keep(Owned<DisplayObject> child) {
    // Added first, because the pointer is empty once it has been moved.
    addChild(*child);
    _owned.push_back(std::move(child));
}

void Sprite::releaseChild(DisplayObject& child) {
    removeChild(child);
    // This may destroy the child, so an owned one can't be used by the caller afterwards.
    std::erase_if(_owned, [&](const Owned<DisplayObject>& owned) { return owned.get() == &child; });
}

Rectangle Sprite::contentBounds(const Matrix& to) const {
    Rectangle box;
    for (const DisplayObject* child : _children) box = box.unionWith(child->boundsUnder(to * child->matrix()));
    return box;
}

DisplayObject* Sprite::hitContent(Point point) {
    // From the top, so that the child seen in front gets the touch. A flat matrix has no inverse
    // to bring the point into the child's own units.
    for (auto child = _children.rbegin(); child != _children.rend(); ++child) {
        const Matrix& matrix = (*child)->matrix();
        if (matrix.isFlat() || !takesFinger(**child)) continue;
        if (DisplayObject* hit = (*child)->hitTest(matrix.inverse() * point)) return hit;
    }
    return nullptr;
}

void Sprite::place(const DrawState& state) {
    _state = state;
    // The stored copy is a state of its own, so it doesn't keep the parent's version.
    _state.version = DrawState::nextVersion();
}

void Sprite::draw(Painter& painter) {
    for (DisplayObject* child : _children) child->render(painter, _state);
}
