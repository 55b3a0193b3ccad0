/*
 * Keeps one entry for each finger that is down on something and sends its events along the path
 * found when it landed. began() looks for the object, first in the native layer and then below the
 * root, and stores the path; moved() and ended() only look the finger up, so one without an entry
 * is ignored. Phases are set in change(), which also copies the list into the event, before
 * dispatch() lets listeners run, as these may call back in here and alter the list.
 */
#include "platform/window/TouchInput.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/drawing/Sprite.h"
#include "platform/flow/Clock.h"

namespace {

bool isLocked(const Touch& touch) {
    return std::ranges::any_of(touch.path, [](const Ref<EventDispatcher>& one) {
        const auto* const object = dynamic_cast<const DisplayObject*>(one.get());
        return object && !object->isTouchable();
    });
}

// The object may be gone by now; its parents hear the rest all the same.
void dispatch(EventDispatcher::Path path, TouchEvent event) {
    std::erase_if(path, [](const Ref<EventDispatcher>& one) { return !one; });
    if (path.empty()) return;
    // The first one left becomes the sender. With a path of button, panel and root whose button is
    // gone, the panel sends and only the root stays in the path.
    const Ref<EventDispatcher> sender = path.front();
    path.erase(path.begin());
    sender->dispatchAlong(path, event);
}

}  // namespace

TouchInput& TouchInput::instance() {
    static TouchInput input;
    return input;
}

void TouchInput::began(int finger, Point stage) {
    cancelEach([finger](const Touch& touch) { return touch.id == finger; });  // its end never came
    if (isSecondClick(stage)) return;
    _lastBegan = Clock::instance().sinceStart();
    _lastPlace = stage;
    // Cleared before anybody hears of this touch, so that a noteChange() made by a listener counts
    // for the next click.
    _hasChanged = false;
    dispatchEventWith(ANYWHERE);
    DisplayObject* hit = nativeHit(stage);
    if (!hit) {
        if (!_root || !_root->isTouchable()) return;
        hit = _root->hitTest(_root->fromStage(stage));
    }
    DisplayObject& target = hit ? *hit : *_root;
    EventDispatcher::Path path = target.bubblePath();
    // The object itself has to be in front: dispatch() takes the sender from there, and claim()
    // cuts the path from there upwards.
    path.insert(path.begin(), Ref<EventDispatcher>(target));
    _touches.push_back({finger, TouchPhase::BEGAN, stage, std::move(path)});
    report(finger, stage, TouchPhase::BEGAN);
}

// It is measured from the first one that reached something, so that nobody who taps on is kept out for longer.
bool TouchInput::isSecondClick(Point stage) const {
    // If the first click began at 1000 and something changed since, one with earliest() at 1400 is
    // dropped when it lies within the slop; at 1500 it goes through.
    return _hasChanged && earliest() - _lastBegan < DOUBLE_CLICK_MS &&
           std::hypot(stage.x - _lastPlace.x, stage.y - _lastPlace.y) <= slop;
}

DisplayObject* TouchInput::nativeHit(Point stage) const {
    DisplayObject* const hit = _nativeLayer ? _nativeLayer->hitTest(stage) : nullptr;
    // A parent that is faded out hides the object, too, so a single alpha of 0 up the chain lets
    // the touch through to the root.
    for (const DisplayObject* seen = hit; seen; seen = seen->parent()) {
        if (seen->alpha() <= 0) return nullptr;
    }
    return hit;
}

void TouchInput::moved(int finger, Point stage) {
    report(finger, stage, TouchPhase::MOVED);
}

void TouchInput::ended(int finger, Point stage) {
    report(finger, stage, TouchPhase::ENDED);
}

void TouchInput::claim(int finger, const DisplayObject& object) {
    const auto touch = std::ranges::find(_touches, finger, &Touch::id);
    if (touch == _touches.end()) return;
    EventDispatcher::Path& path = touch->path;
    const auto own = std::ranges::find_if(path, [&](const auto& one) { return one.get() == &object; });
    if (own == path.begin() || own == path.end()) return;
    // The event is made while the path is whole, since the inner objects find their touch by it.
    // The path is cut before the dispatch, so they hear nothing more of this finger.
    const TouchEvent event = change(*touch, touch->stage, TouchPhase::CANCELLED);
    const EventDispatcher::Path inside(path.begin(), own);
    path.erase(path.begin(), own);
    dispatch(inside, event);
}

void TouchInput::cancelCovered() {
    noteChange();
    cancelEach([this](const Touch& touch) { return !_dialogLayer || !touch.beganIn(*_dialogLayer); });
}

void TouchInput::beginFrame() {
    _frameBefore = std::exchange(_frame, Clock::instance().sinceStart());
    cancelEach(isLocked);
}

void TouchInput::cancelAll() {
    cancelEach([](const Touch&) { return true; });
}

void TouchInput::cancelEach(const std::function<bool(const Touch&)>& isOver) {
    for (;;) {
        // Searches from the start each time, because listeners called by end() may have changed
        // the list and made its iterators invalid.
        const auto touch = std::ranges::find_if(_touches, isOver);
        if (touch == _touches.end()) return;
        end(*touch, touch->stage, TouchPhase::CANCELLED);
    }
}

void TouchInput::report(int finger, Point stage, TouchPhase phase) {
    const auto touch = std::ranges::find(_touches, finger, &Touch::id);
    if (touch == _touches.end()) return;
    // Even a finger that was just lifted ends as cancelled here, so a locked object gets no tap.
    if (isLocked(*touch)) return end(*touch, stage, TouchPhase::CANCELLED);
    if (phase == TouchPhase::ENDED) return end(*touch, stage, phase);
    const TouchEvent event = change(*touch, stage, phase);
    dispatch(touch->path, event);
}

TouchEvent TouchInput::change(Touch& touch, Point stage, TouchPhase phase) {
    for (Touch& other : _touches) other.phase = TouchPhase::STATIONARY;
    touch.phase = phase;
    touch.stage = stage;
    return TouchEvent(_touches);
}

// It is over before anybody hears of it: who then covers everything has no say in it any more.
void TouchInput::end(Touch& touch, Point stage, TouchPhase phase) {
    const TouchEvent event = change(touch, stage, phase);
    const EventDispatcher::Path path = touch.path;
    // The touch is an element of this vector, so event and path had to be copied before it goes.
    _touches.erase(_touches.begin() + (&touch - _touches.data()));
    dispatch(path, event);
}
