#pragma once

#include <memory>
#include <utility>

// Whatever can receive a callback. Whoever registers a listener, timer, tween, delayed call or command step names the
// owner of the function; from the moment the owner is released, the function is never called again.
class Owner {
public:
    Owner() = default;
    Owner(const Owner&) = delete;
    Owner& operator=(const Owner&) = delete;
    virtual ~Owner();

    bool isReleased() const { return _released; }

    // Cuts every callback off at once. The memory stays valid until the current turn of the run loop is over, so an
    // object may release itself, its window or its play inside its own callback.
    void release();

protected:
    virtual void onRelease() {}

private:
    friend class OwnerHandle;
    std::shared_ptr<bool> aliveFlag() const;

    bool _released = false;
    mutable std::shared_ptr<bool> _alive;  // made when the first handle asks for it
};

// Tells, at any later time, whether an owner is still there.
class OwnerHandle {
public:
    OwnerHandle() = default;
    explicit OwnerHandle(const Owner& owner) : _alive(owner.aliveFlag()) {}

    bool isAlive() const { return _alive && *_alive; }

private:
    std::shared_ptr<bool> _alive;
};

// A reference that reads as null once its object has been released.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T& object) : _object(&object), _handle(object) {}
    Ref(T* object) : _object(object), _handle(object ? OwnerHandle(*object) : OwnerHandle()) {}

    T* get() const { return _handle.isAlive() ? _object : nullptr; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    explicit operator bool() const { return get() != nullptr; }

private:
    T* _object = nullptr;
    OwnerHandle _handle;
};

struct ReleaseLater {
    void operator()(Owner* object) const;
};

// The one owner of an object that may end inside its own callback: letting go releases it now and frees it when the
// current turn of the run loop is over.
template <class T>
using Owned = std::unique_ptr<T, ReleaseLater>;

template <class T, class... Arguments>
Owned<T> make(Arguments&&... arguments) {
    return Owned<T>(new T(std::forward<Arguments>(arguments)...));
}

// Frees what was let go of. The run loop calls it between turns, when no callback is running.
void freeReleased();
