#pragma once

#include <functional>
#include <string>

#include "platform/flow/Owner.h"
#include "ui/Loading.h"

class WindowManager;

// What is said and asked while an account is linked: in windows of the game, or, while it starts, in dialogs of the
// system.
class LinkDialogs {
public:
    using Function = std::function<void()>;

    // Nothing more is heard of an earlier link. Null while the game starts.
    void begin(WindowManager* windows);
    bool isAtStart() const { return !_windows; }
    Owner& link() const { return *_link; }  // for what it asks the server

    void showLoading();
    void hideLoading() { _wait.end(); }

    // The titles are only those of the system's dialogs. Each takes the loading overlay off first.
    void tell(const std::string& title, const std::string& message, Function then);
    void fail(const std::string& title, const std::string& message, Function then);
    void ask(const std::string& title, const std::string& message, std::function<void(bool isYes)> answered);

private:
    void open(std::function<void(WindowManager&)> window);

    Ref<WindowManager> _windows;
    Owned<Owner> _link = make<Owner>();
    Loading::Wait _wait;
};
