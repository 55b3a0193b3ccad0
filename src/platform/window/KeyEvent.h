#pragma once

#include "platform/flow/Event.h"

// A key was pressed. The run loop sends it.
class KeyEvent : public Event {
public:
    static inline const EventType KEY_DOWN{"keyDown"};
    static constexpr int BACK = 16777238;  // Escape on the desktop

    explicit KeyEvent(int code) : Event(KEY_DOWN), _code(code) {}

    int code() const { return _code; }

    // Keeps the system from doing what it does with the key: the back key ends the program.
    void preventDefault() const { _isPrevented = true; }
    bool isPrevented() const { return _isPrevented; }

private:
    int _code;
    mutable bool _isPrevented = false;
};
