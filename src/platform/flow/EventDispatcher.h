#pragma once

#include <array>
#include <cstddef>
#include <cstring>
#include <functional>
#include <vector>

#include "platform/flow/Event.h"

// Sends events to listeners, in the order in which they were added. A dispatch calls the listeners that were there when
// it began, except those whose owner has been released meanwhile.
class EventDispatcher : public Owner {
public:
    using Listener = std::function<void(const Event&)>;

    EventDispatcher();
    ~EventDispatcher() override;

    // The usual form: a member function of the listening object. Added twice for one type it counts once.
    template <class T, class E>
    void addEventListener(EventType type, T& owner, void (T::*method)(const E&)) {
        add(type, owner, methodKey(owner, method),
            [&owner, method](const Event& event) { (owner.*method)(dynamic_cast<const E&>(event)); });
    }
    template <class T>
    void addEventListener(EventType type, T& owner, void (T::*method)()) {
        add(type, owner, methodKey(owner, method), [&owner, method](const Event&) { (owner.*method)(); });
    }
    template <class T, class Method>
    void removeEventListener(EventType type, T& owner, Method T::* method) {
        remove(type, methodKey(owner, method));
    }

    // For a function without a name; the number removes it.
    int addEventListener(EventType type, Owner& owner, Listener listener);
    void removeEventListener(int listener);

    // Hears one event: the first of any of these types.
    void hearFirst(const std::vector<EventType>& types, Owner& owner, Listener listener);

    void removeEventListeners(EventType type = {});  // of one type, or all
    bool hasEventListener(EventType type) const;

    void dispatchEvent(Event& event);
    void dispatchEvent(Event&& event) { dispatchEvent(event); }
    void dispatchEventWith(EventType type, bool bubbles = false, std::any data = {});

    // Who hears a bubbling event after the sender, in this order.
    using Path = std::vector<Ref<EventDispatcher>>;
    Path bubblePath() const;
    void dispatchAlong(const Path& path, Event& event);

protected:
    void onRelease() override { removeEventListeners(); }
    virtual EventDispatcher* bubbleParent() const { return nullptr; }

private:
    // The object and the bytes of the member pointer.
    struct Key {
        const void* owner = nullptr;
        std::array<std::byte, 2 * sizeof(void*)> method{};
        int number = 0;
        bool operator==(const Key&) const = default;
    };
    struct Entry {
        EventType type;
        Key key;
        OwnerHandle owner;
        std::shared_ptr<Listener> listener;  // shared with running dispatches
    };

    template <class T, class Method>
    static Key methodKey(const T& owner, Method T::* method) {
        static_assert(sizeof(method) <= sizeof(Key::method));
        Key key{&owner};
        std::memcpy(key.method.data(), &method, sizeof(method));
        return key;
    }

    void add(EventType type, Owner& owner, Key key, Listener listener);
    void remove(EventType type, const Key& key);
    void callListeners(Event& event);

    std::vector<Entry> _entries;
    int _lastNumber = 0;
};
