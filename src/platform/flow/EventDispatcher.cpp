#include "platform/flow/EventDispatcher.h"

#include <algorithm>
#include <utility>

namespace {

struct Call {
    OwnerHandle owner;
    std::shared_ptr<EventDispatcher::Listener> listener;
};

// What the running dispatches still have to call, the innermost one last. One list for all of them saves an allocation
// for each event.
std::vector<Call>& calls() {
    static std::vector<Call> all;
    return all;
}

constexpr auto ownerHasGone = [](const auto& entry) { return !entry.owner.isAlive(); };

}  // namespace

EventDispatcher::EventDispatcher() = default;
EventDispatcher::~EventDispatcher() = default;

void EventDispatcher::add(EventType type, Owner& owner, Key key, Listener listener) {
    std::erase_if(_entries, ownerHasGone);  // some events are seldom sent, but heard again and again
    const auto isSame = [&](const Entry& entry) { return entry.type == type && entry.key == key; };
    if (std::ranges::any_of(_entries, isSame)) return;
    _entries.push_back({type, key, OwnerHandle(owner), std::make_shared<Listener>(std::move(listener))});
}

int EventDispatcher::addEventListener(EventType type, Owner& owner, Listener listener) {
    add(type, owner, Key{&owner, {}, ++_lastNumber}, std::move(listener));
    return _lastNumber;
}

void EventDispatcher::remove(EventType type, const Key& key) {
    std::erase_if(_entries, [&](const Entry& entry) { return entry.type == type && entry.key == key; });
}

void EventDispatcher::removeEventListener(int listener) {
    if (listener > 0) std::erase_if(_entries, [&](const Entry& entry) { return entry.key.number == listener; });
}

void EventDispatcher::hearFirst(const std::vector<EventType>& types, Owner& owner, Listener listener) {
    const auto numbers = std::make_shared<std::vector<int>>();
    const auto first = [this, numbers, listener = std::move(listener)](const Event& event) {
        // One that is being sent already still reaches who was there when it began.
        const std::vector<int> all = std::exchange(*numbers, {});
        for (const int number : all) removeEventListener(number);
        if (!all.empty()) listener(event);
    };
    for (const EventType& type : types) numbers->push_back(addEventListener(type, owner, first));
}

void EventDispatcher::removeEventListeners(EventType type) {
    std::erase_if(_entries, [&](const Entry& entry) { return type.isEmpty() || entry.type == type; });
}

bool EventDispatcher::hasEventListener(EventType type) const {
    return std::ranges::any_of(_entries,
                               [&](const Entry& entry) { return entry.type == type && entry.owner.isAlive(); });
}

EventDispatcher::Path EventDispatcher::bubblePath() const {
    Path path;
    for (EventDispatcher* next = bubbleParent(); next; next = next->bubbleParent()) path.emplace_back(*next);
    return path;
}

void EventDispatcher::dispatchEvent(Event& event) {
    dispatchAlong(event.bubbles() ? bubblePath() : Path(), event);
}

void EventDispatcher::dispatchEventWith(EventType type, bool bubbles, std::any data) {
    if (!bubbles && !hasEventListener(type)) return;
    dispatchEvent(Event(type, bubbles, std::move(data)));
}

void EventDispatcher::dispatchAlong(const Path& path, Event& event) {
    // An event that is sent on while it is being received goes back to its first sender afterwards.
    const Ref<EventDispatcher> outerTarget = event._target;
    event._target = *this;
    ++event._dispatches;
    callListeners(event);
    for (const Ref<EventDispatcher>& next : path) {
        if (next) next->callListeners(event);
    }
    if (--event._dispatches > 0) event._target = outerTarget;
}

// Those that are there now, whatever they add or remove; one whose owner goes away meanwhile is left out.
void EventDispatcher::callListeners(Event& event) {
    const std::size_t first = calls().size();
    for (const Entry& entry : _entries) {
        if (entry.type == event.type()) calls().push_back({entry.owner, entry.listener});
    }
    const std::size_t end = calls().size();
    for (std::size_t i = first; i < end; ++i) {
        const Call call = calls()[i];
        if (call.owner.isAlive()) (*call.listener)(event);
    }
    calls().resize(first);
    std::erase_if(_entries, ownerHasGone);
}
