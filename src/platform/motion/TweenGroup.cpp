/*
 * Passes what is asked of a group on to its steps: reset, halt and the questions about callbacks
 * and owners reach all of them, and for stopping an object's motions there are two ways, one for
 * series and one for branches, from which the derived groups choose.
 */
#include "platform/motion/TweenGroup.h"

#include <algorithm>

TweenGroup::TweenGroup(std::vector<TweenPtr> steps) : _steps(std::move(steps)) {
    // The other methods call each step without a test, so no null may stay in the list.
    std::erase(_steps, nullptr);
}

void TweenGroup::reset() {
    Tween::reset();
    for (const TweenPtr& step : _steps) step->reset();
}

void TweenGroup::halt() {
    Tween::halt();
    for (const TweenPtr& step : _steps) step->halt();
}

bool TweenGroup::isCalling() const {
    return Tween::isCalling() || std::ranges::any_of(_steps, [](const TweenPtr& step) { return step->isCalling(); });
}

void TweenGroup::collectOwners(Owners& owners) const {
    Tween::collectOwners(owners);
    for (const TweenPtr& step : _steps) step->collectOwners(owners);
}

bool TweenGroup::anyMoves(const Owner& object, std::size_t from) const {
    for (std::size_t i = from; i < _steps.size(); ++i) {
        if (_steps[i]->moves(object)) return true;
    }
    return false;
}

void TweenGroup::stopSeries(const Owner& object, std::size_t from) {
    // One step that still moves the object cuts the whole series, unless a callback from inside it
    // is running.
    if (anyMoves(object, from) && !isCalling()) {
        _isCut = true;
        return;
    }
    // Groups among the steps lose their branches; motions beside a step that is calling stay.
    for (std::size_t i = from; i < _steps.size(); ++i) {
        if (!_steps[i]->moves(object)) _steps[i]->stopTarget(object);
    }
}

void TweenGroup::stopBranches(const Owner& object) {
    for (const TweenPtr& step : _steps) step->stopTarget(object);
}
