/*
 * Cuts an owner's callbacks off through a flag shared with its handles, and puts off freeing its
 * memory. ReleaseLater releases an object at once and parks it in a static list, which
 * freeReleased() empties.
 */
#include "platform/flow/Owner.h"

#include <vector>

namespace {

using Released = std::vector<std::unique_ptr<Owner>>;

bool hasEnded = false;  // the program; what goes away now is freed at once

Released& released() {
    struct List {
        Released objects;
        // Runs before the member objects is destroyed, so what its elements let go of no longer
        // reaches the list.
        ~List() { hasEnded = true; }
    };
    static List list;
    return list.objects;
}

}  // namespace

Owner::~Owner() {
    if (_alive) *_alive = false;
}

void Owner::release() {
    if (_released) return;
    _released = true;
    if (_alive) *_alive = false;
    onRelease();
}

std::shared_ptr<bool> Owner::aliveFlag() const {
    if (!_alive) _alive = std::make_shared<bool>(!_released);
    return _alive;
}

void ReleaseLater::operator()(Owner* object) const {
    std::unique_ptr<Owner> owned(object);
    owned->release();
    if (!hasEnded) released().push_back(std::move(owned));
}

void freeReleased() {
    // Destructors may let go of further objects.
    while (!released().empty()) {
        Released objects = std::exchange(released(), {});
        objects.clear();
    }
}
