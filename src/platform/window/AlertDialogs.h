#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "platform/window/AlertView.h"

struct AlertDialog {
    int id = 0;
    std::string title;
    std::string message;
    std::string cancelLabel;
    std::vector<std::string> otherLabels = {};
};

struct AlertAnswer {
    int id = 0;
    std::optional<std::string> button;  // "0" is the cancel label, the others follow; nothing when it was dismissed
};

// The dialogs of the system. They work before anything of the game is loaded. The game goes on beneath them, but a play
// waits. One is open at a time; the others wait for their turn.
class AlertDialogs {
public:
    using Answered = std::function<void(const AlertAnswer&)>;

    static AlertDialogs& instance();

    void show(Owner& owner, AlertDialog dialog, Answered answered);
    const AlertDialog* current() const { return _waiting.empty() ? nullptr : &_waiting.front().dialog; }

    // What the player, or a test in his place, does with the open one.
    void press(int button);
    void dismiss();

    bool takeKey(int code);  // while one is open, all keys go to it

private:
    struct Waiting {
        Ref<Owner> owner;
        AlertDialog dialog;
        Answered answered;
    };

    void answer(std::optional<std::string> button);
    void open();

    std::deque<Waiting> _waiting;  // the open one in front
    Owned<AlertView> _view;
};
