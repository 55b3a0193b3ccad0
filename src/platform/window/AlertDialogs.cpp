/*
 * Queues dialogs and shows the front one in a view until a press, a dismissal or the back key
 * answers it.
 */
#include "platform/window/AlertDialogs.h"

#include <utility>

#include "platform/drawing/Stage.h"
#include "platform/flow/Lasting.h"
#include "platform/window/KeyEvent.h"
#include "platform/window/TouchInput.h"

AlertDialogs& AlertDialogs::instance() {
    static auto& dialogs = makeLasting<AlertDialogs>();
    return dialogs;
}

void AlertDialogs::show(Owner& owner, AlertDialog dialog, Answered answered) {
    _waiting.push_back({owner, std::move(dialog), std::move(answered)});
    open();
}

void AlertDialogs::open() {
    if (_view || _waiting.empty()) return;
    _view = make<AlertView>(_waiting.front().dialog);
    Stage::instance().dialogLayer().addChild(*_view);
    TouchInput::instance().cancelCovered();
}

void AlertDialogs::press(int button) {
    const AlertDialog* dialog = current();
    // The cancel button counts too: with two other labels, 0, 1 and 2 are taken.
    if (dialog && button >= 0 && button <= static_cast<int>(dialog->otherLabels.size())) answer(std::to_string(button));
}

void AlertDialogs::dismiss() {
    if (current()) answer(std::nullopt);
}

bool AlertDialogs::takeKey(int code) {
    // Read before dismiss(), which may empty the queue.
    const bool isOpen = current() != nullptr;
    if (code == KeyEvent::BACK) dismiss();
    return isOpen;
}

void AlertDialogs::answer(std::optional<std::string> button) {
    // Taken off first: what it calls may open another one.
    const Waiting closed = std::move(_waiting.front());
    _waiting.pop_front();
    _view.reset();
    TouchInput::instance().noteChange();
    // The next in the queue opens before the callback runs, so a dialog shown from there waits
    // behind it.
    open();
    // Without an owner left, nobody is told.
    if (closed.owner) closed.answered({closed.dialog.id, std::move(button)});
}
