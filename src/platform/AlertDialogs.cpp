/*
 * Queues dialogs and answers them from the front, one press or dismissal at a time.
 */
#include "platform/AlertDialogs.h"

#include <utility>

AlertDialogs& AlertDialogs::instance() {
    static AlertDialogs dialogs;
    return dialogs;
}

void AlertDialogs::show(Owner& owner, AlertDialog dialog, Answered answered) {
    _waiting.push_back({owner, std::move(dialog), std::move(answered)});
}

void AlertDialogs::press(int button) {
    const AlertDialog* dialog = current();
    // Button 0 stands apart from otherLabels, so two other labels allow 0, 1 and 2.
    if (dialog && button >= 0 && button <= static_cast<int>(dialog->otherLabels.size())) answer(std::to_string(button));
}

void AlertDialogs::dismiss() {
    if (current()) answer(std::nullopt);
}

void AlertDialogs::answer(std::optional<std::string> button) {
    // Taken off first: what it calls may open another one.
    const Waiting closed = std::move(_waiting.front());
    _waiting.pop_front();
    // The answer is dropped when the owner is gone.
    if (closed.owner) closed.answered({closed.dialog.id, std::move(button)});
}
